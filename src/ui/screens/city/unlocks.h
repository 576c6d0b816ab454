// Buttons that open with the player's level. SDButtonunlock names each with its lock, by scene file; the rows
// of the file on show (AccountData::curCsbStr) count.
#pragma once
#include <string>

class UIBasicLayer;
class Widget;

// Locks and opens them all, and announces the one that this level has opened. Locks are the screen's to hear.
void InitUnlockButtonStatus(UIBasicLayer& screen, Widget* root);
void ShowUnlockButtonAnimation(Widget* root);  // after a level that was gained while the screen was on show
void HideUnlockButtonHint(Widget* root);       // a locked button has no red mark

std::string unlockTip(const std::string& lockName);  // "" when there is nothing to tell
