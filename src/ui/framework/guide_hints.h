// How a guided step points the player at a widget. All hints are drawn in one view of the screen, where they
// stay until closeGuideHints(), and let every touch through. Texts are given by key. A missing target shows
// nothing.
#pragma once
#include <string>

class UIBasicLayer;
class Widget;

namespace ui {

inline constexpr const char* GUIDE_VIEW = "tutorial/navrelUI_tutorial.csb";

enum class Highlight { frame, spot };

// The corner of the target that a speech bubble points at. Above and below it lies along the target's edge.
enum class Bubble { none, aboveLeft, aboveRight, belowLeft, belowRight, left, right };

struct TextHint {
    Bubble bubble = Bubble::aboveLeft;
    Highlight highlight = Highlight::frame;
    bool showGotIt = false;  // what a touch of "panel_btn_gotit" does is up to the screen
};

struct GuideHand {
    bool showFocus = false;
    bool useOwnPosition = false;  // the target's position in its parent is taken for that on the screen
    bool pointAtCentre = false;
};

void GuideBlinkHint(UIBasicLayer& screen, const Widget* target, Highlight highlight = Highlight::frame);
void GuideTextHint(UIBasicLayer& screen, const Widget* target, const std::string& key, TextHint hint = {});
void ShowAideGuide(UIBasicLayer& screen, const std::string& key, bool onLeft = true);

// Takes the place of all other hints, and makes the target touchable.
void ShowGuideHand(UIBasicLayer& screen, Widget* target, GuideHand hand = {});

void closeGuideHints(UIBasicLayer& screen);

// For a frame of the screen's own: puts it at the target, moved outward where that is anchored at an edge.
void SetGuideBlinkPosByAnchorPos(const Widget& target, Widget& image);

}  // namespace ui
