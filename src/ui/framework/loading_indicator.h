// What the player sees while waiting. It takes every touch. A screen that waits for its first data shows one
// over itself; requests need none, since the loading window shows by itself while a screen's request waits.
#pragma once
#include <string>

#include "engine/scene/scene.h"

class Image;
class Text;

class UILoadingIndicator : public Layer {
public:
    enum class Kind {
        light,  // a veil with a spinner
        full,   // the loading picture with a tip
    };

    // An owner has one at most. It also takes it away when its first request fails, so the player can leave.
    static void showSelf(Node& owner, Kind kind = Kind::light);
    static void removeSelf(Node& owner);

    explicit UILoadingIndicator(Kind kind, std::string tip = "");  // without a tip, one is drawn by lot
    bool init() override;

    // For the loading screen, which chooses picture and tip of a full one itself.
    static std::string randomTip();
    Image* picture() const;
    void setTip(const std::string& text);
    void showTip(bool shown);

private:
    Kind kind;
    std::string tip;

    void buildLight();
    void buildFull();
    Node* addPicture(const std::string& path, Size size, Point position);
    Text* addText(const std::string& text, float fontSize, Size size, Point position);
    void addSpinner(float diameter, Point position);
};
