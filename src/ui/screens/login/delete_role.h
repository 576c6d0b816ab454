// Asks whether the character is really to be deleted, and tells how many deletions are left.
#pragma once
#include <functional>

void openDeleteRole(int deletionsLeft, std::function<void()> confirmed);
