/*
 * Saves the newcomer's stage and four amounts as settings of the player, one key for each value.
 */
#include "data/tutorial_stage.h"

#include <utility>

#include "data/data_utils.h"

namespace tutorial {

constexpr const char* STAGE_KEY = "STAGELEVEL";
// Loading and saving both walk this list, so a key cannot end up with different fields.
constexpr std::pair<const char*, int64_t Amounts::*> SAVED_AMOUNTS[] = {{"LUAEXPNUM", &Amounts::exp},
    {"LUAREPNUM", &Amounts::fame}, {"LUASILVERNUM", &Amounts::silver}, {"LUAGOLDNUM", &Amounts::gold}};

Stage stage() {
    // Nothing stored reads as 0, notBegun. The number itself is stored, so reordering the stages
    // would change what saved ones mean.
    return Stage(DataUtils::GetIntForKey(STAGE_KEY, 0, Scope::player));
}

void setStage(Stage reached) {
    DataUtils::SetIntForKey(STAGE_KEY, int(reached), Scope::player);
}

Amounts savedAmounts() {
    Amounts saved;
    for (const auto& [key, amount] : SAVED_AMOUNTS)
        saved.*amount = DataUtils::GetIntForKey(key, 0, Scope::player);
    return saved;
}

void saveUserData(const Amounts& now) {
    for (const auto& [key, amount] : SAVED_AMOUNTS)
        DataUtils::SetIntForKey(key, int(now.*amount), Scope::player);
}

}  // namespace tutorial
