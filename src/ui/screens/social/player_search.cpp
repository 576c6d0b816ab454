/*
 * Searches for players by name in one view and lists the matches in a second. The reply replaces
 * found, and the rows read from it by index, so markAsked can change an entry and have the table
 * drawn again without a new search. Friendship requests and player cards are passed on to
 * UISocial.
 */
#include "ui/screens/social/player_search.h"

#include "net/requests/players.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/social/social.h"
#include "wire/players.h"

namespace {

constexpr const char* SEARCH_VIEW = "social/navrelUI_social_search.csb";
constexpr const char* FOUND_VIEW = "social/navrelUI_social_search_result.csb";
constexpr const char *SOUGHT_NAME = "editbox_friend_name", *FOUND_LIST = "listview_friend";

}  // namespace

const ButtonTable<PlayerSearch> PlayerSearch::buttons = {
    {"button_search", &PlayerSearch::open},
    {"button_ok", &PlayerSearch::search},
    {"button_cancel", [](PlayerSearch& self) { self.screen.closeView(SEARCH_VIEW); }},
    {"button_close", [](PlayerSearch& self) { self.screen.closeView(FOUND_VIEW); }},
};

const ReplyTable<PlayerSearch> PlayerSearch::replies = {
    on<wire::SearchUserByNameResult>(&PlayerSearch::showSearchUserList, "TIP_SOCIAL_HEATCHINPUT_FAIL"),
};

PlayerSearch::PlayerSearch(UISocial& social) : ScreenPart(social), social(social) {
    use(buttons, replies);
}

void PlayerSearch::open() {
    // A second tap while the view is open must not open it again or replace its box twice.
    if (screen.getViewRoot(SEARCH_VIEW)) return;
    Widget* view = screen.openView(SEARCH_VIEW);
    ui::refuseMarkup(ui::replaceByEditBox(view, "textfield_friend_name", SOUGHT_NAME), screen);
}

void PlayerSearch::search() {
    constexpr size_t FEWEST_BYTES = 4;
    const std::string name = ui::textOf(screen.getViewRoot(SEARCH_VIEW), SOUGHT_NAME);
    // Bytes are counted, not characters: "abc" is too short with 3, while two letters of two bytes
    // each pass with 4.
    if (name.size() < FEWEST_BYTES) return UIManager::ShowTipsOneBtn("TIP_TOOSHORT");
    request::searchUserByName(name, &screen);
}

void PlayerSearch::showSearchUserList(const wire::SearchUserByNameResult& result) {
    // found must be set before the table is filled, as the rows index into it. The search view
    // closes only now, so a failed search leaves the typed name in place.
    found = PlayerRow::allOf({result.friends, result.n_friends});
    screen.closeView(SEARCH_VIEW);
    Widget* view = screen.openView(FOUND_VIEW);
    ui::show(view, "panel_search_no", found.empty());
    ui::fillTable(view, FOUND_LIST, "panel_friend", int(found.size()),
        [this](Widget* row, int index) { showFound(row, found[index]); }, {.gap = 6});
}

void PlayerSearch::showFound(Widget* row, const PlayerRow& player) {
    const bool canBeAsked = player.relation != Relation::asked && player.relation != Relation::friends;
    // The request is copied into the tap, with the relation as it was when the row was filled.
    const CardPress request = {CardAction::addFriend, player.cid, player.relation};
    player.show(row);
    // A player already asked or befriended has a dimmed button, but its tap still reaches
    // askAbout, which is given the relation.
    ui::setBright(row, "button_add_friend", canBeAsked);
    ui::setLook(row, "image_add", canBeAsked ? Look::normal : Look::grey);
    ui::onTap(row, "button_add_friend", [this, request] { social.askAbout(request); });
    ui::onTap(row, "", [this, cid = player.cid] { social.showCard(cid); });
}

void PlayerSearch::markAsked(int cid) {
    // A cid that is not among those found changes no entry, so this may be called for a player met
    // elsewhere.
    for (PlayerRow& player : found)
        if (player.cid == cid) player.relation = Relation::asked;
    ui::refreshTable(screen.getViewRoot(FOUND_VIEW), FOUND_LIST);
}
