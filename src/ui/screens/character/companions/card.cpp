#include "ui/screens/character/companions/card.h"

#include "core/doors/store.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "net/requests/companions.h"
#include "net/requests/ships.h"
#include "ui/common/details/skill.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/character/equipment/change_view.h"
#include "ui/screens/character/equipment/outfit_view.h"
#include "wire/companions.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

constexpr const char* VIEW = "companions/navrelUI_companions_details.csb";
constexpr const char* PORTRAIT_VIEW = "companions/navrelUI_companions_details_viewcard.csb";
constexpr const char* PORTRAIT = "image_companions";

// Three cells from that number on. A specialty is locked until it has a level.
void showSkillRow(Node& owner, Widget* view, int firstCell, std::span<wire::SkillDefine* const> skills,
    SkillKind kind, int ownerId) {
    constexpr int CELLS = 3;
    for (int index = 0; index < CELLS; ++index) {
        Widget* cell = ui::find(view, "panel_skill_" + std::to_string(firstCell + index));
        ui::show(cell, "", index < std::ssize(skills));
        if (index >= std::ssize(skills)) continue;
        const SKILL_DEFINE skill = {skills[index]->id, skills[index]->level, kind, ownerId};
        const bool isLocked = kind == SkillKind::specialty && skill.level < 1;
        Widget* icon = ui::find(cell, "button_equip_bg");
        ui::showSkill(icon, skill);
        ui::explainSkill(owner, icon, skill);
        ui::setBright(icon, "", !isLocked);
        ui::show(cell, "image_lock", isLocked);
        ui::setText(cell, "label_current_itemname", getSkillName(skill.id, kind));
    }
}

// Without them the wage follows right after the skills.
void makeRoomForSpecialties(Widget* card, bool hasAny) {
    constexpr float WITH_THEIR_ROW = 160, WAGE_ALONE = 50;
    ui::show(card, "text_title_sp_skill", hasAny);
    Widget *upper = ui::find(card, "Panel_1"), *content = upper ? as<Widget>(upper->parent()) : nullptr;
    if (!content) return;
    upper->setY(hasAny ? WITH_THEIR_ROW : WAGE_ALONE);
    content->setSize({content->size().width, upper->bounds().y + upper->size().height});
}

}  // namespace

const ButtonTable<CompanionCard> CompanionCard::buttons = {
    {"button_close", &CompanionCard::saveAndClose},
    {"button_reborn", &CompanionCard::offerRebirth},
};

const ReplyTable<CompanionCard> CompanionCard::replies = {
    on<wire::GetEquipableItemsResult>(&CompanionCard::candidatesTold, "TIP_CENTER_GET_ROLL_EQUIP_FAIL"),
    onDone<wire::EquipCompanyResult>(&CompanionCard::askForList, "TIP_CENTER_ROLL_EQUIP_SAVE_FAIL"),
    onDone<wire::CompanionRebirthResult>(&CompanionCard::reborn),
};

CompanionCard::CompanionCard(UIBasicLayer& screen) : ScreenPart(screen) {
    use(buttons, replies);
}

Widget* CompanionCard::view() const {
    return screen.getViewRoot(VIEW);
}

void CompanionCard::openCompanionDetails(const wire::CompanyDefine& companion) {
    constexpr int FIRST_LEVEL_OF_REBIRTH = 2;
    m_companion = wire::copy(companion);
    m_wardrobe = {.worn = Outfit::of(companion)};
    m_gender = getCompanionGender(companion.protoId, companion.isCaptain);

    Widget* card = screen.openView(VIEW);
    const int level = DataUtils::GetExpLevel(companion.exp);
    ui::setText(card, "label_item_name", getCompanionName(companion.protoId, companion.isCaptain));
    ui::setIcon(card, PORTRAIT, getCompanionCardPath(companion.protoId, companion.isCaptain));
    ui::onTap(card, PORTRAIT, [this] { enlargePortrait(); });
    ui::setLevel(card, "label_lv", level);
    ui::setFraction(card, "label_exp_num", companion.exp, DataUtils::GetLevelExp(level + 1));
    ui::placeAfter(card, "label_exp_num", "label_exp");
    ui::setText(card, "label_wage", ui::perDay(companion.salary));
    ui::setBright(card, "button_reborn", level >= FIRST_LEVEL_OF_REBIRTH);
    ui::setLook(card, "image_n", level >= FIRST_LEVEL_OF_REBIRTH ? Look::normal : Look::grey);
    showSkills();
    explainEquipValues(screen, card);
    onSlotTap(card, [this](const EquipSlot& slot) { openSlot(slot); });
    updataEquipDetails();
    ui::addListViewBar(card, "listview_content");
}

void CompanionCard::showSkills() {
    const wire::CompanyDefine& companion = *m_companion;
    showSkillRow(screen, view(), 1, {companion.normalSkill, companion.n_normalSkill},
        companion.isCaptain ? SkillKind::captain : SkillKind::companion, companion.protoId);
    showSkillRow(screen, view(), 4, {companion.specialSkill, companion.n_specialSkill}, SkillKind::specialty,
        companion.protoId);
    makeRoomForSpecialties(view(), companion.n_specialSkill > 0);
}

// The server's values include what the companion wore when the card opened.
void CompanionCard::updataEquipDetails() {
    const EquipValues told = {m_companion->attack, m_companion->defense, m_companion->hp};
    FlushHps(view(), told - Outfit::of(*m_companion).values() + m_wardrobe.worn.values());
    FlushEquipItem(view(), m_wardrobe.worn);
}

void CompanionCard::enlargePortrait() {
    constexpr double SECONDS = 0.1;
    Widget* viewer = screen.openView(PORTRAIT_VIEW);
    ui::onTap(viewer, "", [this] { screen.closeView(PORTRAIT_VIEW); });
    Widget *large = ui::find(viewer, PORTRAIT), *small = ui::find(view(), PORTRAIT);
    if (!large || !small) return;
    const Point place = large->position();
    ui::setIcon(large, "", getCompanionCardPath(m_companion->protoId, m_companion->isCaptain));
    large->setPosition(large->parent()->fromWorld(small->worldPosition()));
    large->setScale(0.95f);
    large->run(act::together(act::scaleTo(1.1f, SECONDS), act::moveTo(place, SECONDS)));
}

void CompanionCard::openSlot(const EquipSlot& slot) {
    if (m_wardrobe.knows(slot)) return flushEquipView(slot);
    request::getEquipableItems(int(slot.index), true, &screen);
}

void CompanionCard::candidatesTold(const wire::GetEquipableItemsResult& reply) {
    const EquipSlot* slot = findSlot(reply.type);
    if (!slot || !isOpen()) return;
    if (!m_wardrobe.knows(*slot)) {
        std::vector<EquipableItemData>& candidates = m_wardrobe.candidates[slot->index];
        for (const wire::EquipableItem& piece : wire::list(reply.items, reply.n_items)) {
            if (fitsSex(piece.iid, m_gender)) candidates.push_back({piece.id, piece.iid, piece.num});
        }
    }
    flushEquipView(*slot);
}

void CompanionCard::flushEquipView(const EquipSlot& slot) {
    const auto putOn = [this, &slot](int picked) {
        endChange(m_wardrobe.putOn(slot, picked) ? "TIP_EQUIPPED_INFOMATION" : nullptr);
    };
    const auto takeOff = [this, &slot] {
        m_wardrobe.takeOff(slot);
        endChange("TIP_DISMOUNT_INFOMATION");
    };
    showEquipChange(screen, screen.openView(EQUIP_CHANGE_VIEW),
        {.slot = slot,
            .wornItemId = m_wardrobe.worn[slot.place()].iid,
            .candidates = m_wardrobe.candidates[slot.index],
            .noForgetsPick = true,
            .putOn = putOn,
            .takeOff = takeOff,
            .cancel = [this] { endChange(nullptr); }});
}

void CompanionCard::endChange(const char* toast) {
    screen.closeView(EQUIP_CHANGE_VIEW);
    updataEquipDetails();
    if (toast) UIInform::openViewAutoClose(screen, toast);
}

void CompanionCard::saveAndClose() {
    const Outfit& worn = m_wardrobe.worn;
    if (m_wardrobe.mayHaveChanged()) {
        request::equipCompany(m_companion->id, m_companion->isCaptain, worn[0].id, worn[1].id, worn[2].id,
            worn[3].id, worn[4].id, &screen);
    }
    close();
}

void CompanionCard::close() {
    for (const char* file : {EQUIP_CHANGE_VIEW, PORTRAIT_VIEW, VIEW})
        if (screen.getViewRoot(file)) screen.closeView(file);
    m_wardrobe = {};
}

void CompanionCard::askForList() {
    request::getCompanies(&screen);
}

void CompanionCard::offerRebirth(Widget& button) {
    if (!button.bright()) return UIInform::openConfirmYes(screen, "TIP_COMPANION_NO_REBIRTH");
    const int cost = m_companion->rebirthGolds;
    ui::flushNConfirmView(screen,
        {.title = "TIP_COMPANION_REBORN_TITLE",
            .text = "TIP_COMPANION_REBORN_CONTENT",
            .cost = cost,
            .givesUp = true},
        [this, cost, id = m_companion->id, isCaptain = m_companion->isCaptain] {
            if (hero().golds() < cost) return doors::store(StorePage::gold);
            request::companionRebirth(id, isCaptain, &screen);
        });
}

void CompanionCard::reborn() {
    askForList();
    UIInform::openViewAutoClose(screen, "TIP_COMPANION_REBIRTH_SUCC");
}
