/*
 * Decides whether a purchase goes on at once, after a warning, or not at all. At sea it ends
 * without a word, before any city is looked at.
 */
#include "ui/common/ships/ship_delivery.h"

#include "core/scene_tags.h"
#include "data/legacy/city_kinds.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "ui/framework/inform.h"
#include "ui/framework/screen.h"

void ui::checkShipDelivery(Node& owner, const std::function<void()>& goOn) {
    constexpr int HOSTILE_TO_ALL = 1;  // a type of force
    if (currentPlace() == SCENE_TAG::sea) return;
    if (isVillage(hero().lastCityId)) return UIInform::openViewAutoClose(owner, "TIP_NO_DOCK");
    // Either sign is enough: the area's force, or a friendship below zero. Exactly 0 still passes
    // without a warning.
    const bool isUnfriendly = tables().m_forces[hero().curCityAreaId].type == HOSTILE_TO_ALL ||
                              AccountData::getInstance().curCityFriendValue < 0;
    isUnfriendly ? UIInform::openConfirmYes(owner, "TIP_UNFRIENDLY_PORT", goOn) : goOn();
}
