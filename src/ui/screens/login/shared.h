// What several of the login windows use.
#pragma once
#include <string_view>

class Widget;

namespace login {

inline constexpr const char* TERMS_ACCEPTED_KEY = "have_accpet_eula";  // so spelt on players' devices

// How far a new player has come: track ids of SDNewGuideTrack.
enum class Progress {
    emailChosen = 1,
    registered = 2,
    googleChosen = 3,
    characterShown = 4,
    characterDone = 5,
    hometownShown = 6,
    hometownDone = 7,
    firstMateShown = 8,
    roleShown = 9,
    playPressed = 10,
    storyBegun = 30,
};

void report(Progress progress);

// The tick on what is chosen: a check box that is only ever shown or hidden.
void showMark(Widget* view, std::string_view path, bool chosen);

// The view's "panel_bg" drifts to and fro; on a festival with that festival's picture.
void driftBackground(Widget* view);

}  // namespace login
