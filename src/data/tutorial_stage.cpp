#include "data/tutorial_stage.h"

#include "data/data_utils.h"

namespace tutorial {

constexpr const char* STAGE_KEY = "STAGELEVEL";

Stage stage() {
    return Stage(DataUtils::GetIntForKey(STAGE_KEY, 0, Scope::player));
}

void setStage(Stage reached) {
    DataUtils::SetIntForKey(STAGE_KEY, int(reached), Scope::player);
}

}  // namespace tutorial
