// What lies above what within a screen, from the ground up. Within a level, what opens later lies above.
// Nodes that a screen adds by itself take these levels too: add(hint, Level::bar).
#pragma once

struct Level {
    enum Name : int {
        ground = -10,  // a backdrop that all pages share
        page = 0,      // what the screen is about
        bar = 10,      // its own buttons and the chat's, which stay while pages come and go
        dialog = 11,   // what waits for an answer or is to be read: a question, a picker, a receipt, a reward
        popUp = 20,    // the shared pop-ups (common/common.h)
        overWindows = 200,  // a dialog of a screen on which a window hangs
        guide = 10000,      // the tutorial's hand and words, and the loading indicator
        notice = 10010,     // what the screen tells and asks (inform.h)
    };
};
