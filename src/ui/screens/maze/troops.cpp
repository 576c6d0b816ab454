// Before an expedition, still at sea: the team, what goes into the bag, and the start. The window shows once
// the server has told all that is in it. If it refuses a part of that, there is no window.

#include "core/doors/expedition.h"
#include "core/doors/sea.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "game/maze/preparation.h"
#include "net/reply.h"
#include "net/requests/companions.h"
#include "net/requests/items.h"
#include "net/requests/maze.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"
#include "wire/companions.h"
#include "wire/items.h"
#include "wire/maze.h"
#include "wire/store.h"

namespace {

// The buttons of a panel bear its number as their tag, from 1; those of the supplies 0.
constexpr const char* PACKING_PANELS[] = {"panel_21", "panel_21_0", "panel_21_1"};
// InitItem and ChangeBtnMinusOrPlus index the panels by an item's place without a check, so
// another preparation item needs another panel here.
static_assert(std::size(PACKING_PANELS) == std::size(LandWarriorData::PREPARATION_ITEMS));

std::string enduranceText(int64_t seconds) {
    return ui::phrase("IDS_MEMBER_EXHAUSTED") + ui::formatHourMinuteSecond(seconds);
}

// Opened without a known team, the window stays hidden while it asks for the companions, and then
// for the stock and the team. The team's answer shows it. From then on each change goes through
// Packing into party(), and ChangeBtnMinusOrPlus draws the result.
class UILandWarriorTroops : public MazeWindow {
public:
    explicit UILandWarriorTroops(bool isTeamKnown = false) : isTeamKnown(isTeamKnown) {}

private:
    static const ButtonTable<UILandWarriorTroops> buttons;
    static const ReplyTable<UILandWarriorTroops> replies;

    // Also tells whether the window is on show. The answers about the stock depend on it: before
    // that they only fill the model or end the preparation, afterwards they change the packing.
    bool isTeamKnown;
    int selectedItemId = 0;  // the one that was last found short

    void OnShow() override {
        use(buttons, replies);
        if (isTeamKnown) return showTeam();
        // Hidden but open, so that it can receive the answers it waits for.
        ui::hide(m_mainWidget, "");
        request::getCompanies(wished(this));
    }

    // Serves both the opening and a purchase in the store, so its answer may come before or after
    // the window is on show.
    void askForStock() {
        constexpr int IN_THE_BAG = 1;
        const auto& items = LandWarriorData::PREPARATION_ITEMS;
        request::queryItem(int(ThingKind::item), {std::begin(items), std::end(items)}, IN_THE_BAG, 0, this);
    }

    void stockTold(const wire::QueryItemResult& stock) {
        party().ParseQueryItemResult(stock);
        // Before the team is known there is nothing to redraw; showTeam will draw the counts that
        // have just been parsed.
        if (isTeamKnown) SetMaxCountForItem();
    }

    void stockRefused() {
        // Once the window is on show, a refusal only leaves the counts as they were. Before that,
        // the window would lack a part and the preparation is given up.
        if (!isTeamKnown) leave();
    }

    void askForTeam() {
        // The stock is asked for first, so that with answers in the same order the model has it
        // when teamTold draws.
        askForStock();
        request::SendGetExploreTeam(this);
    }

    void teamTold() {
        isTeamKnown = true;
        ui::show(m_mainWidget, "");
        showTeam();
    }

    void showTeam() {
        InitFirstMembers();
        // The leader's slot is left out: its row shows the hero and is filled by InitFirstMembers.
        for (int slot = LandWarriorData::LEADER_SLOT + 1; slot <= LandWarriorData::LAST_SLOT; ++slot)
            SetOtherMembers(slot);
        InitPackage();
        InitItem();
        ChangeBtnMinusOrPlus();
    }

    void InitFirstMembers() {
        Widget* row = ui::find(m_mainWidget, "button_huoban_1");
        ui::setText(row, "label_huoban_name", ui::literally(hero().heroName));
        ui::setPortrait(row, "image_head", hero().icon);
        // These are the figures of the whole team, while the rows below show those of a single
        // member.
        showMemberValues(row, party().teamAttack, party().teamDefense, party().teamHp);
        ui::setTouchable(row, "", false);
        ui::setTouchable(row, "button_head_player", false);
    }

    void SetOtherMembers(int slot) {
        Widget* row = ui::find(m_mainWidget, "button_huoban_" + std::to_string(slot));
        const bool isTaken = party().team.contains(slot);
        ui::setTouchable(row, "", false);
        // Both buttons carry the slot, but chooseMembers takes no button and opens the same window
        // for each slot.
        ui::setTag(row, "button_head_player", slot);
        ui::setTag(row, "button_change", slot);
        ui::show(row, "label_huoban_name", !isTaken);
        ui::show(row,
            {"label_huoban_name_0", "button_change", "image_head", "image_property_1", "image_property_2",
                "image_property_3"},
            isTaken);
        // An empty slot has no entry in the map, and at() would throw.
        if (!isTaken) return;
        const MemberData& member = *party().team.at(slot);
        ui::setText(row, "label_huoban_name_0", getCompanionName(member.protoId, member.isCaptain));
        ui::setIcon(row, "image_head", getCompanionIconPath(member.protoId, member.isCaptain));
        showMemberValues(row, member.attack, member.defense, member.hp);
    }

    // With the room for a full bag's figure, so that the bar stands still while the load changes.
    void InitPackage() {
        Widget* bag = ui::find(m_mainWidget, "image_81");
        ui::setFraction(bag, "label_package_num", party().bagCapacity, party().bagCapacity);
        ui::LayoutFormat(bag, {"label_package", "label_package_num", "image_progressbar_supply"}, 10);
    }

    // The scene file hides the last panel: that item is not on offer.
    void InitItem() {
        // The tag starts at 1 because 0 belongs to the supplies. It is raised only after its last
        // use, so that minus and plus of a panel agree: the first item has panel 0 and tag 1.
        // button_good_bg carries the item's id instead, which showItem needs.
        for (int tag = 1; const ItemConfig& item : party().prepItems) {
            Widget* panel = ui::find(m_mainWidget, PACKING_PANELS[tag - 1]);
            ui::setIcon(panel, "image_goods", getItemIconPath(item.id));
            ui::setText(panel, "label_package_0", getItemName(item.id));
            ui::setTag(panel, "button_good_bg", item.id);
            ui::setTag(panel, "button_minus_sailors_0", tag);
            ui::setTag(panel, "button_plus_sailors_0", tag++);
        }
    }

    void ChangeBtnMinusOrPlus() {
        const Packing packing(party());
        for (int index = 0; const ItemConfig& item : party().prepItems) {
            Widget* panel = ui::find(m_mainWidget, PACKING_PANELS[index++]);
            ui::setNumber(panel, "label_ship_supply_num_0", item.count);
            // More than looks: less ignores a dull button, and more answers a dull one with the
            // offer of the store.
            ui::setBright(panel, "button_minus_sailors_0", item.count > 0);
            ui::setBright(panel, "button_plus_sailors_0", packing.canAdd(item));
        }
        Widget* bag = ui::find(m_mainWidget, "image_81");
        ui::setNumber(bag, "label_ship_supply_num", party().supplyCount);
        ui::setText(bag, "label_supply_0", enduranceText(packing.secondsOfSupply()));
        ui::setBright(bag, "button_minus_sailors", party().supplyCount > 0);
        ui::setBright(bag, "button_plus_sailors", packing.canAddSupply());
        ui::setFraction(bag, "label_package_num", party().bagLoad, party().bagCapacity);
        ui::setProgress(bag, "progressbar_supply", party().bagLoad, party().bagCapacity);
    }

    // Turns a tag back into an item: 2 gives index 1, the second item. The supplies' 0 gives -1
    // and so null, which `change` and offerTheStore take to mean the supplies.
    static ItemConfig* itemOf(const Widget& button) {
        const int index = button.tag() - 1;
        return index >= 0 && index < std::ssize(party().prepItems) ? &party().prepItems[index] : nullptr;
    }

    void less(Widget& button) {
        if (button.bright()) change(itemOf(button), -1);
    }

    // A dull plus means that Packing has no room or stock for one more, or whatever else makes
    // canAdd or canAddSupply false; each of these leads to the store.
    void more(Widget& button) { button.bright() ? change(itemOf(button), 1) : offerTheStore(itemOf(button)); }

    void change(ItemConfig* item, int step) {
        Packing packing(party());
        // Without an item the step goes to the supplies. The count is changed through Packing and
        // not directly in the model.
        item ? packing.setCount(*item, item->count + step) : packing.setSupplies(party().supplyCount + step);
        bagChanged();
    }

    // Listeners are told first, then this window draws itself. Every change of the packing must
    // end here, or the figures and the brightness of the buttons would be out of date.
    void bagChanged() {
        NREventManager::PushEvent(EVT_MAZE_SUPPLY_CHANGED);
        NREventManager::PushEvent(EVT_MAZE_BAG_SIZE_CHANGED);
        ChangeBtnMinusOrPlus();
    }

    void offerTheStore(const ItemConfig* item) {
        // Remembered until the purchase, when SetMaxCountForItem fills up this item.
        if (item) selectedItemId = item->id;
        const std::string text =
            ui::fill(ui::phrase("TIP_ITEM_SHORT"), {{"[item]", item ? getItemName(item->id) : ""}});
        UIManager::ShowTipsTwoBtnWithTitle(text, "TIP_ITEM_SHORT_TITLE", nullptr, OnRightShortTip);
    }

    // Static, so the tip's callback holds no pointer to this window.
    static void OnRightShortTip() { doors::store(StorePage::sailorHouse); }

    // The store has sold something: as much as fits of what was short, and no more than there is of the rest.
    void SetMaxCountForItem() {
        Packing packing(party());
        // The item that was short is set to its maxCount, the others to the count they already
        // have. That second call is not idle: it puts the old count through Packing again after
        // the stock has changed.
        for (ItemConfig& item : party().prepItems)
            packing.setCount(item, item.id == selectedItemId ? item.maxCount : item.count);
        bagChanged();
    }

    void chooseMembers() {
        UIManager::PushUI(_UI_LANDWARRIOR_TROOPS_CONFIG);
        CloseMe();
    }

    void showItem(Widget& button) { UIManager::ShowItemInfo(button.tag(), int(ThingKind::item)); }

    // The way out for the button, and also for a refusal of the companions, the team or the start.
    void leave() {
        CloseMe();
        doors::cancelExpedition();
    }

    void start() {
        constexpr int FOUND = 1, BY_A_NOTE = 2;
        // Without supplies nothing is sent, and the window stays open for packing.
        if (party().supplyCount <= 0) return UIManager::ShowTipsOneBtn("IDS_TEAMFULL");
        // The bag's contents go out before the start, so that the request to explore follows them.
        request::SendMoveItemToMazeBag();
        // A nonzero extraId means that a note led here, and it is sent along with the stage.
        // Otherwise the stage goes alone, with nullopt in place of the id.
        if (party().extraId != 0)
            return request::SendStartMazeExplore(BY_A_NOTE, party().stageId, party().extraId, this);
        request::SendStartMazeExplore(FOUND, party().stageId, std::nullopt, this);
    }

    void started() { CloseMe(); }
};

// The panels' buttons have the names of the supplies' buttons with _0 added, and no entries of
// their own. less and more tell them apart by the tag.
const ButtonTable<UILandWarriorTroops> UILandWarriorTroops::buttons = {
    {"button_minus_sailors", &UILandWarriorTroops::less},
    {"button_plus_sailors", &UILandWarriorTroops::more},
    {"button_leave", &UILandWarriorTroops::leave},
    {"button_enter", &UILandWarriorTroops::start},
    {"button_head_player", &UILandWarriorTroops::chooseMembers},
    {"button_change", &UILandWarriorTroops::chooseMembers},
    {"button_good_bg", &UILandWarriorTroops::showItem},
};

// The second function of an entry handles a refusal. A purchase has none, and leads back to
// askForStock.
const ReplyTable<UILandWarriorTroops> UILandWarriorTroops::replies = {
    on<wire::GetCompaniesResult>(&UILandWarriorTroops::askForTeam, &UILandWarriorTroops::leave),
    on<wire::QueryItemResult>(&UILandWarriorTroops::stockTold, &UILandWarriorTroops::stockRefused),
    on<wire::GetExploreTeamResult>(&UILandWarriorTroops::teamTold, &UILandWarriorTroops::leave),
    on<wire::StartMazeExploreResult>(&UILandWarriorTroops::started, &UILandWarriorTroops::leave),
    // The store over this window may sell what can be packed.
    onAny<wire::BuyNTicketMarketActivitiesResult>(&UILandWarriorTroops::askForStock),
};

const Window<UILandWarriorTroops> troopsWindow(_UI_LANDWARRIOR_TROOPS);

}  // namespace

// Passing true skips the requests and draws at once, so party() must already hold the team, the
// items and the bag.
void openPreparedTeam() {
    UIManager::OpenUI(_UI_LANDWARRIOR_TROOPS, make<UILandWarriorTroops>(true));
}
