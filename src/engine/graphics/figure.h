// Animated characters. A figure keeps time, skin and attachments as its skeleton file allows, and draws as a
// labelled box that stands on its position. The file is json:
// {"animations": {"walk": 1.0}, "slots": {"hand": ["torch"]}, "skins": [], "bones": {"head": [0, 90]}}.
// When it is missing, every animation, skin, slot and attachment exists, and animations last a second.
#pragma once
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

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
        double mixTime = 0;            // how long the animation before it still shows through
    };

    explicit Figure(std::shared_ptr<const FigureData> data);

    // An unknown name changes nothing and gives false.
    bool setSkin(const std::string& name);
    bool setAttachment(const std::string& slot, const std::string& attachment);  // "" empties the slot
    bool play(const std::string& animation, bool loop);

    const std::string& skin() const { return skinName; }

    Slot* slot(const std::string& name);  // null when there is none
    void mix(const std::string& from, const std::string& to, double seconds);

    const std::optional<Track>& track() const { return playing; }  // none once a single play is over

    std::optional<Point> bone(const std::string& name) const;

    void onEnter() override;
    void update(double frameTime) override;
    void draw(Canvas& canvas) const override;

    bool drawsOutsideBox() const override { return true; }

private:
    std::shared_ptr<const FigureData> data;
    std::string skinName;
    std::map<std::string, Slot> slots;
    std::map<std::pair<std::string, std::string>, double> mixes;
    std::optional<Track> playing;
};
