/*
 * Hosts one of two village parts, office or tavern, chosen at creation and built when the screen
 * enters.
 */
#include "ui/screens/village/village.h"

#include "ui/common/base_replies.h"
#include "ui/common/notices/help.h"

const ButtonTable<UIVillage> UIVillage::buttons = {
    {"button_info", &UIVillage::showHelp},
    {"button_village_close", &UIVillage::leave},
};

void UIVillage::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies);
    if (m_nVillageType == VillageHalf::office) office.emplace(*this);
    if (m_nVillageType == VillageHalf::tavern) tavern.emplace(*this);
}

void UIVillage::showHelp() {
    ui::flushInfoBtnView(*this, "TIP_BANK_MONENY_INFO_TITLE", "TIP_BANK_MONENY_INFO_CONTENT");
}

void UIVillage::leave() {
    // The tavern may hold back the first attempt; its warning clears itself, so the next one
    // leaves.
    if (tavern && tavern->warnsBeforeLeaving()) return;
    closeAllViews();
    remove();
}
