// The windows that lead from the splash to the first role.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_EULA{103};
inline constexpr _E_WINDOWS _UI_START{104};
inline constexpr _E_WINDOWS _UI_LOGIN{106};
inline constexpr _E_WINDOWS _UI_CREATEROLE_HOMETOWN{110};
inline constexpr _E_WINDOWS _UI_CREATEROLE_FIRSTMATE{111};
inline constexpr _E_WINDOWS _UI_SERVER_MAINTAIN{122};
inline constexpr _E_WINDOWS _UI_UPDATE_GAME{124};

struct NewCharacter;

namespace login {

void askToAcceptTerms();                             // by its number the window only shows them
void returnToCharacter(const NewCharacter& chosen);  // the first step of a new one, as the player left it

}  // namespace login
