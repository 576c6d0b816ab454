// A scene file as it was parsed: counts and templates are unfolded, nothing is measured or placed yet.
// For this folder only.
#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/text/lettering.h"

// One widget.
struct Sketch {
    enum class Kind {
        button,
        image,
        text,
        textField,
        panel,
        list,
        scrollArea,
        checkBox,
        slider,
        bar,
        numberText,
        sprite,
        node
    };

    // So many units plus a share of the parent's size.
    struct Place {
        Point units, share;
    };

    std::string name, key, picture, dimPicture, plays;
    std::optional<std::string> text, title;
    std::optional<Kind> kind;  // always there once the file is read
    std::optional<int> tag, z, opacity;
    std::optional<Size> size;
    std::optional<Place> place;
    std::optional<Point> anchor;
    std::optional<float> scale, fontSize, percent, gap, pad;
    std::optional<Colour> fill, border, colour;
    std::optional<Align> align;
    std::optional<VerticalAlign> verticalAlign;
    std::optional<bool> touchable;
    bool hidden = false, dim = false, clip = false, horizontal = false, column = false, serif = false,
         fits = false, slice = false;
    bool isCaption = false;  // stands in the middle of its button
    std::vector<Sketch> children;
};

// One property of one node, over time.
struct Track {
    enum class Property { visible, opacity, x, y, scale, rotation };

    std::string node;
    Property property;
    std::map<int, float> keys;  // by frame, never empty
};

// A range of frames and what changes in it.
struct Clip {
    int first = 0, last = 0;
    std::vector<Track> tracks;
};

struct Blueprint {
    std::vector<Sketch> widgets;  // none: the file is broken
    std::map<std::string, Clip, std::less<>> clips;
    std::vector<std::string> problems;

    // Parses a file once and logs its problems. Never null.
    static std::shared_ptr<const Blueprint> of(const std::string& path);
};
