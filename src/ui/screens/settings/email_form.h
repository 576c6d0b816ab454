// The form in which a player gives the address that is to be verified. The settings and the city's reward for
// a verified account both have it.
#pragma once
#include <functional>

#include "ui/framework/screen.h"

// Its yes sends the address as typed, in the owner's name, and then calls `sent`. The account's receiver
// tells the player the answer.
void openEmailForm(UIBasicLayer& owner, std::function<void()> sent);
