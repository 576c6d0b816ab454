// Sheets: many named frames in one texture, described by a property list. A json file may stand in for one,
// with frames that name pictures, or a size to draw as boxes. A range is shared evenly among its pictures:
// {"frames": {"water%04d.png": "0..119 calm.svg rough.svg", "oar.png": "oar.svg", "fog.png": "20x80"}}.
// What is on show keeps its frames, whatever is removed here.
#pragma once
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/graphics/picture.h"

class Sheets {
public:
    void add(const std::string& file);  // again is free
    void remove(const std::string& file);
    Picture frame(const std::string& name) const;  // false when no sheet has it
    std::vector<Picture> numberedFrames(const std::string& start, int count) const;  // START00.png and on
    void dropUnused();
    void dropAll();

private:
    struct Entry {
        Picture picture;
        std::string file;
    };

    std::unordered_map<std::string, Entry> frames;
    std::unordered_set<std::string> wholeFiles;  // those with all their frames here
};

Sheets& sheets();
