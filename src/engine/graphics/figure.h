// Animated characters. A figure keeps time, skin and attachments as its skeleton file allows, and shows the
// pictures of its animation in turn, with the middle of their lower edge on its position. The file is json:
//
//     {"animations": {"standby": "1.2 %s_stand.svg", "walk": "0.6 %s_left.svg %s_right.svg", "hited": 0.3},
//      "skins": ["man", "woman"], "slots": {"hand": ["torch"]}, "bones": {"head": [0, 90]}, "feet": 6}
//
// An animation is its seconds and its pictures. "%s" is the skin, at first the first one; "feet" is how far
// the pictures reach below the position. An animation without pictures shows the first picture of the file,
// and a single play leaves its last one. A figure without any is a labelled box. When the file is missing,
// every animation, skin, slot and attachment exists, and animations last a second.
#pragma once
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

// Shared by any number of figures.
struct FigureData {
    static std::shared_ptr<const FigureData> load(
        const std::string& skeleton, const std::string& atlas, float scale = 1);

    std::string name;
    bool missing = false;
    float scale = 1;
    std::map<std::string, double> animations;  // seconds
    std::map<std::string, std::set<std::string>> slots;
    std::set<std::string> skins;
    std::map<std::string, Point> bones;

    using Poses = std::map<std::string, std::vector<std::string>>;  // by animation; "" is the figure at rest
    std::map<std::string, Poses> poses;                             // paths, by skin; "" before one is set
    float feet = 0;

    // Read when it is first shown: most figures never get to most of their poses, let alone skins.
    const Picture& pose(const std::string& path) const;

    mutable std::map<std::string, Picture> shownPoses = {};
};

class Figure : public Node {
public:
    struct Slot {
        std::string attachment;  // "" is empty
        float alpha = 1;
    };

    struct Track {
        std::string animation;
        bool loops = false;
        double time = 0, endTime = 0;  // the time of a loop runs on past its end
    };

    explicit Figure(std::shared_ptr<const FigureData> data);

    // An unknown name changes nothing and gives false.
    bool setSkin(const std::string& name);
    bool setAttachment(const std::string& slot, const std::string& attachment);  // "" empties the slot
    bool play(const std::string& animation, bool loop);

    const std::string& skin() const { return skinName; }

    Slot* slot(const std::string& name);  // null when there is none

    const std::optional<Track>& track() const { return playing; }  // none once a single play is over

    std::optional<Point> bone(const std::string& name) const;
    Picture picture() const;  // the one on show

    void onEnter() override;
    void update(double frameTime) override;
    void draw(Canvas& canvas) const override;

    bool drawsOutsideBox() const override { return true; }

private:
    std::shared_ptr<const FigureData> data;
    std::string skinName;
    std::map<std::string, Slot> slots;
    std::optional<Track> playing;
    Track ended;  // the last single play
};
