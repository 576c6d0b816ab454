/*
 * Runs the barmaid's page of the tavern: talk, drinks, gifts and gossip. Buttons send requests,
 * and the answers come back through the replies table to methods that update the shared visit and
 * let the bubble speak. A drink or a gift may also bring a story dialogue; its ids wait in
 * ui::pendingDialog, and while one waits the favour display is kept hidden.
 */
#include "ui/screens/tavern/bar_girl.h"

#include "data/legacy/shop_data.h"
#include "engine/core/random.h"
#include "net/requests/items.h"
#include "net/requests/tavern.h"
#include "ui/common/details/good_info.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "wire/items.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

constexpr const char* GIFT_VIEW = "tarven/navrelUI_tarven_chat_gift.csb";

const ui::SlidingButtons MINOR_BUTTONS = {
    .buttons = {{"button_drink"}, {"button_gift", 0.05}, {"button_gossip", 0.1}, {"button_chat", 0.1},
        {"button_back", 0.15}},
    .margin = 10,
    .overshoot = 20};

std::vector<ThingAmount> presentsAmong(const wire::GetPersonalItemResult& items) {
    constexpr int PRESENT = 4;
    std::vector<ThingAmount> presents;
    for (const wire::EquipmentDefine& item : wire::list(items.equipments, items.n_equipments))
        if (tables().m_items[item.equipmentId].sub_type == PRESENT)
            presents.push_back({ThingKind::item, item.equipmentId, item.amount});
    return presents;
}

}  // namespace

// The first handler takes a successful answer. The second argument is either a method of its own
// for refusals, as for the drink, or just the key of a phrase.
const ReplyTable<BarGirl> BarGirl::replies = {
    on<wire::TreatBargirlResult>(&BarGirl::treated, &BarGirl::treatRefused),
    on<wire::GetPersonalItemResult>(&BarGirl::openGiftView, "TIP_CENTER_GET_ROLL_EQUIP_FAIL"),
    on<wire::GiveBargirlGiftResult>(&BarGirl::giftTaken, "TIP_PUP_SEND_GIFT_FAIL"),
};

BarGirl::BarGirl(
    UIBasicLayer& tavern, Visit& visit, SpeechBubble& bubble, StoryJobs& story, std::function<void()> goBack)
    : Page(tavern, visit, CHAT_VIEW),
      bubble(bubble),
      story(story),
      goBack(std::move(goBack)),
      intelligence(tavern, visit, [this](const std::string& speech) {
          // Gossip may arrive when the page is no longer open, and is then dropped. The member
          // needs this-> because the constructor's parameter of the same name hides it and is not
          // captured.
          if (view()) this->bubble.say(speech);
      }) {
    use(replies);
}

void BarGirl::open() {
    // The view has to be open first, as the buttons are looked up and wired in its root.
    screen.openView(CHAT_VIEW);
    initBarGirlChat();
}

void BarGirl::initBarGirlChat() {
    minorButtonMoveToLeft();
    showBarGirlChat(ChatKind::smallTalk);
}

void BarGirl::minorButtonMoveToLeft() {
    Widget* root = view();
    ui::onTap(root, "button_drink", [this] { offerDrink(); });
    // The gift view does not open on the tap itself but in openGiftView, once the list of items
    // has come back.
    ui::onTap(root, "button_gift", [this] { request::getPersonalItems(int(ThingKind::item), 0, &screen); });
    ui::onTap(root, "button_gossip", [this] { intelligence.open(); });
    ui::onTap(root, "button_chat", [this] { intelligence.askForGossip(); });
    ui::onTap(root, "button_back", goBack);
    ui::onTap(
        root, "button_bargirl_info", [this] { explainFavour(screen, visit.favour); }, Sound::none);
    MINOR_BUTTONS.slideIn(root);
    tarvenShowOrHide(screen, 0, true);
}

void BarGirl::goodCall_func(const ThingAmount& thing) {
    audio().vplayButtonEffect(Sound::click);
    ui::openGoodInfo(screen, thing.kind, thing.id);
}

void BarGirl::close() {
    ui::hide(view(), "button_bargirl_info");
    MINOR_BUTTONS.slideOut(view());
    closeAfterSlide();
}

void BarGirl::showBarGirlChat(ChatKind kind, std::optional<FavourGain> gain) {
    const std::string speech = ui::phrase(speechKey(kind, visit, randomInt(1, 2)));
    if (kind == ChatKind::greeting)
        bubble.greet(speech);
    else if (view())
        bubble.say(speech, [this, gain] {
            // Runs after the speech, so the pending dialogue is looked at again: if one is waiting
            // by then, the gain is not played. Small talk and refusals pass no gain and stop here
            // as well.
            if (!gain || ui::pendingDialog().dialogId != 0) return;
            showFavorDegreeAction(bubble.portrait(), *gain);
            showFavour();
        });
    showFavour();
}

void BarGirl::showFavour() {
    // An id of 0 means that no story dialogue is waiting; any other id hides the favour so that it
    // does not stand beside the story.
    if (ui::pendingDialog().dialogId == 0)
        showFavorStatus(bubble.portrait(), visit.favour);
    else
        hideFavorStatus(bubble.portrait());
}

void BarGirl::offerDrink() {
    constexpr int DRINKS_A_DAY = 5;
    // The fifth drink is still offered, when four have been counted; with five counted she
    // declines without a request being sent.
    if (visit.drinkTimes >= DRINKS_A_DAY) return showBarGirlChat(ChatKind::drinkRefused);
    askForSilver("TIP_PUP_DRINK_CONFIRM_TITLE", "TIP_PUP_DRINK_CONFIRM_CONTENT",
        visit.barInfo->bargirlDrinkCost, [this] { request::treatBargirl(&screen); });
}

void BarGirl::treated(const wire::TreatBargirlResult& reply) {
    visit.setFavour(reply.prestige);
    // Counted only when the server has accepted, so a cancelled or refused drink does not use up
    // the day's share.
    ++visit.drinkTimes;
    thank(ChatKind::drinkAccepted, FavourGain::drink, {reply.triggerDialogId, reply.dialogId});
}

void BarGirl::treatRefused(int code) {
    constexpr int HAS_HAD_ENOUGH = 13;
    // The server's own limit gets the same spoken answer as the local one in offerDrink; other
    // codes go on to the general refusal.
    if (code == HAS_HAD_ENOUGH) return showBarGirlChat(ChatKind::drinkRefused);
    tellRefusal(code, "TIP_PUP_DRINK_GIRL_FAIL", SILVER_IS_SHORT);
}

void BarGirl::openGiftView(const wire::GetPersonalItemResult& items) {
    Widget* root = screen.openView(GIFT_VIEW);
    const std::vector<ThingAmount> presents = presentsAmong(items);
    // 0 stands for no choice, and give refuses it. Reset before the table is filled, or a choice
    // from an earlier opening would still be marked.
    chosenGift = 0;
    const auto fillCell = [this](Widget* cell, const ThingAmount& present) {
        ui::setIcon(cell, "image_item", getItemIconPath(present.id, IMAGE_ICON_BIG));
        ui::setText(cell, "label_item_name", getItemName(present.id));
        ui::shrinkToHeight(cell, "label_item_name");
        ui::setNumber(cell, "label_item_num", present.amount);
        ui::setOutline(cell, "label_item_num", 2);
        ui::setBright(cell, "", present.id != chosenGift);
        ui::show(cell, "image_press", present.id == chosenGift);
        ui::onTap(cell, "", [this, id = present.id] {
            // The marks in fillCell come from comparing each present with chosenGift, so the
            // choice is changed first and the table refreshed after it.
            chosenGift = id;
            ui::refreshTable(screen.getViewRoot(GIFT_VIEW), "listview_food");
        });
    };
    ui::fillTable(root, "listview_food", "button_item", presents, fillCell, {.columns = 4, .gap = 8});
    ui::show(root, "panel_no", presents.empty());
    ui::onTap(root, "button_fire_yes", [this, type = items.itemType] { give(type); });
    ui::onTap(root, "button_fire_no", [this] { screen.closeView(GIFT_VIEW); });
}

void BarGirl::give(int itemType) {
    if (chosenGift == 0) return UIInform::openViewAutoClose(screen, "TIP_PUP_GIFT_CHOOSE");
    request::giveBargirlGift(chosenGift, itemType, &screen);
}

void BarGirl::giftTaken(const wire::GiveBargirlGiftResult& reply) {
    constexpr int BEST_GIFT = 10;
    screen.closeView(GIFT_VIEW);
    visit.setFavour(reply.prestige);
    // The gain must be exactly 10 to play the best gift's effect; 9 counts as an ordinary gift.
    thank(ChatKind::giftAccepted, reply.addPrestige == BEST_GIFT ? FavourGain::bestGift : FavourGain::gift,
        {reply.triggerDialogId, reply.dialogId});
}

void BarGirl::thank(ChatKind kind, FavourGain gain, const PendingDialog& dialog) {
    // Stored before she speaks, because showBarGirlChat and showFavour read it to decide whether
    // favour may be shown. The callers set the new favour before this for the same reason, and the
    // story is started last.
    ui::pendingDialog() = dialog;
    showBarGirlChat(kind, gain);
    story.playPendingDialog();
}

}  // namespace tavern
