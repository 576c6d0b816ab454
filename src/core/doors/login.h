// The windows before the game that others lead to.
#pragma once
#include <optional>

#include "core/doors/door.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_SPLASH{101};
inline constexpr _E_WINDOWS _UI_CREATEROLE_CHARACTOR{109};
inline constexpr _E_WINDOWS _UI_MANAGEROLE{112};

namespace doors {

// Says that the game's language was translated by players; of a language just chosen also which that is.
inline Door<void(std::optional<int> chosen)> tellOfTranslation{"notice of a translation"};

}  // namespace doors
