#pragma once

namespace wire {
struct GetHeroEquipResult;
}

class Node;

namespace ui {

// What another player's hero wears. The icon tells whether that is a man.
void flushCharacterModelView(Node& owner, const wire::GetHeroEquipResult& worn, int icon);

}  // namespace ui
