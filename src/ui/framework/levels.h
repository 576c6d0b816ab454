// What lies above what, from the ground up, in a screen as in the scene. Within a level, what opens later
// lies above. Windows begin where their rows of SDUIList say: from 100 up, and prompts from 15000.
#pragma once

class Node;

struct Level {
    enum Name : int {
        ground = -10,     // a backdrop that all pages share
        page = 0,         // what the screen is about; in the scene, the place
        bar = 10,         // its own buttons and the chat's, which stay while pages come and go
        hostedPage = 11,  // a page that is a screen by itself, so that its dialogs cover the bars
        dialog = 12,      // what waits for an answer or is to be read
        popUp = 20,       // the shared pop-ups (common/pop_ups.h)
        guide = 10000,    // the tutorial's hand and words, and the loading indicator
        story = 10001,    // dialogues and cut-scenes
        menu = 10002,     // the pause menu and the settings
        notice = 10010,   // what a screen tells and asks (inform.h), and the world's news
    };
};

namespace ui {

// Adds the node, or raises it. A dialog, pop-up or window also lies above the windows that are there by then.
void layOver(Node& owner, Node* opened, Level::Name level = Level::dialog);

}  // namespace ui
