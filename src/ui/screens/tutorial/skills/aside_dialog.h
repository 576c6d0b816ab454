// Out of reach: no lesson opens it. A narrator's lines, typed over a picture that covers the screen. It is
// built from the city's speech panel.
#pragma once
#include <optional>

#include "game/story/dialogue/dialogue_lines.h"
#include "ui/common/story/typewriter.h"

class UIBasicLayer;

class AsideDialog {
public:
    explicit AsideDialog(UIBasicLayer& screen) : screen(screen) {}

    // A tap after the last line closes it, and then the function runs.
    void openAsideLayer(std::vector<std::string> lines, std::function<void()> closed);
    void closeAsideLayer();

private:
    UIBasicLayer& screen;
    std::vector<std::string> m_dialogLines;
    size_t m_lineIndex = 0;  // of the next one
    std::optional<Typewriter> writer;
    std::function<void()> whenClosed;

    static void layOut(Widget& panel);
    void textShow();
    void asideTouchEvent();
};

std::string confirmCityJson();  // the scene dialog file of the hero's city, without language and ending
