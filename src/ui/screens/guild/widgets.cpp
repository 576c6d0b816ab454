/*
 * Supplies the guild screen's views with shared pieces: rows for guilds, page buttons, checked
 * text entry and the card of a player. The page buttons change a Pages object and leave showing it
 * again to the caller. The card remembers which actions have been sent, so that a second press on
 * one of the listed buttons brings a notice instead of another request.
 */
#include "ui/screens/guild/widgets.h"

#include <memory>
#include <set>

#include "ui/common/players/card.h"
#include "ui/common/players/relations.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace guild {

namespace {

// The buttons of a player's card that work once, and what they say from then on.
struct SpentButton {
    CardAction action;
    const char* name;
    const char* notice;
};

// Blocking has two buttons under one action with the same notice, so a search by action may stop
// at the first, whereas dimming has to go through them all.
constexpr SpentButton SPENT_BUTTONS[] = {
    {CardAction::deleteFriend, "button_friend_delete", "TIP_SOCAIL_ADDDELETE_FRIEND_ED"},
    {CardAction::block, "button_friend_block", "TIP_SOCAIL_ADD_BLOCK_LIST_ED"},
    {CardAction::block, "button_stranger_block", "TIP_SOCAIL_ADD_BLOCK_LIST_ED"},
    {CardAction::unblock, "button_stranger_remove", "TIP_REMOVE_BLOCK_SUCCESS"},
};

void dimOnCard(UIBasicLayer& screen, CardAction action) {
    // Asking for friendship is not in the table above and has its own way of being marked.
    if (action == CardAction::addFriend) return ui::markFriendshipAsked(screen);
    const UICommon* popUps = UICommon::of(screen);
    Widget* card = popUps ? popUps->getViewRoot("common/navrelUI_common_viewplayer.csb") : nullptr;
    for (const SpentButton& button : SPENT_BUTTONS)
        if (button.action == action) ui::setBright(card, button.name, false);
}

}  // namespace

std::string headCount(int members, int capacity) {
    return "(" + ui::fraction(members, capacity) + ")";
}

void showSummary(Widget* row, const Summary& guild) {
    ui::setIcon(row, "image_guild_head", getGuildIconPath(guild.emblem));
    ui::setFlag(row, "image_flag", guild.nation);
    ui::setOneLine(row, "label_guild_name", guild.name);
    ui::setOneLine(row, "label_plauer_name", guild.player);
    ui::setText(row, "label_guild_num", headCount(guild.members, guild.capacity));
    // Placed last, because its position follows the name, which differs in length from row to row.
    ui::placeAfter(row, "label_guild_num", "label_plauer_name", 10);
}

void showPages(Widget* view, Pages& pages, const std::function<void()>& turned,
    const std::function<void(Widget*, int)>& complete) {
    const auto offer = [&](const char* button, int step, bool exists) {
        // The tap keeps a reference to pages but a copy of turned, so pages must outlive the
        // buttons, while the caller's function object need not.
        ui::onTap(view, button, [&pages, step, turned] {
            pages.turn(step);
            turned();
        });
        // Worked out for the page shown now, which is why turned has to lead back here after each
        // turn.
        ui::setActive(view, button, exists);
    };
    offer("button_pageup", -1, pages.hasPrevious());
    offer("button_pagedown", 1, pages.hasNext());
    ui::setNumber(view, "label_page", pages.number());
    ui::fillList(
        view, "listview_friend", "panel_guild", pages.shown(), [&](Widget* row, const Summary& guild) {
            showSummary(row, guild);
            complete(row, guild.id);
        });
}

void addCheckedBox(UIBasicLayer& screen, Widget* view, std::string_view field, std::string_view name) {
    ui::refuseMarkup(ui::replaceByEditBox(view, field, name), screen);
}

std::string typedInto(Widget* view, std::string_view box) {
    const EditBox* entry = ui::find<EditBox>(view, box);
    // A box that is not there reads as empty text, just like one left blank.
    return entry ? entry->text() : "";
}

void openPlayerCard(UIBasicLayer& screen, int cid) {
    // Shared by the callbacks, which run after this function has returned. Every opening of a card
    // starts with an empty set, so the memory lasts no longer than that card's callbacks.
    const auto spent = std::make_shared<std::set<CardAction>>();
    const auto pressed = [&screen, spent](const CardPress& press) {
        const auto* button = std::ranges::find(SPENT_BUTTONS, press.action, &SpentButton::action);
        // Both conditions are needed: a sent friendship request is in the set too, but has no
        // entry in the table and so goes on to askAboutPlayer.
        if (button != std::end(SPENT_BUTTONS) && spent->contains(press.action))
            return UIInform::openConfirmYes(screen, button->notice);
        // The action is marked as spent in the sent callback, not on the press itself, so a press
        // that never gets that far can be repeated.
        ui::askAboutPlayer(screen, press, {.sent = [&screen, spent, action = press.action] {
            spent->insert(action);
            dimOnCard(screen, action);
        }});
    };
    ui::askForPlayerCard(screen, cid, {.pressed = pressed});
}

}  // namespace guild
