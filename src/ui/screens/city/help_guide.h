#pragma once

class Widget;

// Points the player to the switch of the help texts, with a glow and a bubble, until the bubble has been
// touched once.
void CheckHelpTextButtonGuide(Widget* root);
