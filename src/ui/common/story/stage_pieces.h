// What cut-scenes and dialogues both put on their stage.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/actions/actions.h"
#include "engine/graphics/sprite.h"
#include "ui/common/story/typewriter.h"

enum class Side { left, right };

// A person, four fifths of the screen high, who begins just outside it and faces inwards.
class Portrait : public Sprite {
public:
    static constexpr double SECONDS = 0.5;  // of a slide, and of a change of light
    static constexpr Colour LIT = {255, 255, 255}, GREY = {164, 166, 182};

    Portrait(const std::string& path, Side side);

    int width() const { return int(bounds().width); }

    void standAside(Side side);
    void setLit(bool lit);
};

// A box with the speaker's name, the typed speech and the arrow that asks for a tap.
class SpeechBox : public Widget {
public:
    // Panels of the scene file.
    static constexpr const char *left = "panel_left", *right = "panel_right", *aside = "panel_aside",
                                *runningText = "panel_running_text", *dialogueLeft = "panel_dialogue_left",
                                *dialogueRight = "panel_dialogue_right",
                                *dialogueAside = "panel_dialogue_aside";

    SpeechBox(std::string_view kind, double letterSeconds);

    void say(const std::string& name, const std::string& text);
    void clear();

    bool tap() { return writer->tap(); }  // true when all has been read

    bool isTyping() const { return writer->isTyping(); }

private:
    std::optional<Typewriter> writer;
};

// The answers to choose from, in the middle of the screen. It takes one choice, and hides then.
class OptionPanel : public Widget {
public:
    OptionPanel(const std::vector<std::string>& titles, std::function<void(int chosen)> choose);
};

// Over the whole screen: it keeps every touch from what lies behind.
RefPtr<Widget> makeTapCatcher(std::function<void()> tapped);
