/*
 * Shows one of three player lists or the invitation in a single view, by the tab in chosenTab.
 * open() clears the page and asks the server; the reply comes back through the replies table to a
 * flush method, which hands its players to showList. That drops a list whose tab has been left
 * meanwhile and otherwise fills the rows, each finished by the filler of its tab. Gifts, blocks
 * and requests are sent from the rows, the latter two by way of UISocial.
 */
#include "ui/screens/social/friend_lists.h"

#include <algorithm>

#include "core/doors/mail.h"
#include "core/platform/utils.h"
#include "net/protocol.h"
#include "net/requests/players.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/notices/help.h"
#include "ui/common/players/card.h"
#include "ui/common/players/gifts.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/screens/social/social.h"
#include "wire/players.h"

namespace {

constexpr const char* FRIENDS_VIEW = "social/navrelUI_social.csb";
constexpr const char* FRIENDS_LIST = "listview_friend";

// By FriendsTab.
constexpr struct FriendsTabLook {
    const char *button, *row;
    const char *title = "", *nothing = "", *advice = "";  // keys
} FRIENDS_TABS[] = {
    {"button_firends", "panel_friend", "TIP_SOCIAL_FIREND_TITLE", "TIP_SOCIAL_FIRENDLIST_NO1",
        "TIP_SOCIAL_FIRENDLIST_NO2"},
    {"button_blacklist", "panel_block", "TIP_SOCIAL_BLACK_TITLE", "TIP_SOCIAL_BLACKLIST_NO"},
    {"button_request", "panel_request", "TIP_SOCIAL_REQUEST_TITLE", "TIP_SOCIAL_REQUESTLIST_NO"},
    {"button_addfacebook_Friend", "panel_friend", "IDS_SOCIAL_INVITE"},
};

ButtonRow<FriendLists> tabButton(FriendsTab tab) {
    return {FRIENDS_TABS[int(tab)].button, [tab](FriendLists& page) { page.open(tab); }};
}

void explainGifts(FriendLists& page) {
    ui::flushInfoBtnView(page.screen, "TIP_SOCIAL_GIVE_GIFT_TITLE", "TIP_SOCIAL_GIVE_GIFT_CONTENT");
}

}  // namespace

const ButtonTable<FriendLists> FriendLists::buttons = {
    tabButton(FriendsTab::friends),
    tabButton(FriendsTab::blackList),
    tabButton(FriendsTab::requests),
    tabButton(FriendsTab::invitation),
    {"button_addfacebook_invite",
        [](FriendLists&) { Utils::ShowFacebookInviteDialog(protocol().getInviteCode()); }},
    {"button_gift_info", explainGifts},
};

// The reply type alone picks the method. Replies do not say which tab asked, so showList has to
// compare.
const ReplyTable<FriendLists> FriendLists::replies = {
    on<wire::GetFriendsListResult>(&FriendLists::flushFirendList, "TIP_SOCIAL_FRIEND_LIST_FAIL"),
    on<wire::GetBlackListResult>(&FriendLists::flushBlackList, "TIP_SOCIAL_BLACK_LIST_FAIL"),
    on<wire::GetFriendsReqListResult>(&FriendLists::flushApplication, "TIP_SOCIAL_FRIENDREQ_LIST_FAIL"),
};

FriendLists::FriendLists(UISocial& social) : ScreenPart(social), social(social) {
    use(buttons, replies);
}

// The view is looked up at each use and is null while it is not open; open() and askAgain rely on
// that.
Widget* FriendLists::view() const {
    return screen.getViewRoot(FRIENDS_VIEW);
}

// The rows of the former tab go at once, so that none of them stands under another's title.
void FriendLists::open(FriendsTab tab) {
    const FriendsTabLook& look = FRIENDS_TABS[int(tab)];
    // The tab is set before anything is asked, as askForList picks the request by it and showList
    // judges replies by it.
    chosenTab = tab;
    if (!view()) screen.openView(FRIENDS_VIEW);
    TAB_CAPTIONS.choose(ui::find(view(), "panel_tabs"), look.button);
    ui::setPhrase(view(), "panel_1/label_title", look.title);
    // These panels start hidden on every tab. The reply or openFaceBookInvite brings back those
    // that belong to it.
    ui::hide(view(), {"panel_centent_no", "panel_gift", "button_search", "panel_invited_content"});
    ui::fillTable(view(), FRIENDS_LIST, look.row, 0, nullptr);
    tab == FriendsTab::invitation ? openFaceBookInvite() : askForList(&screen);
}

void FriendLists::askAgain() {
    // Unlike open(), this leaves the rows standing until the reply replaces them. With the view
    // closed nothing is asked.
    if (view()) askForList(&screen);
}

// The invitation matches none of the three and so asks for nothing.
void FriendLists::askForList(Asker asker) {
    if (chosenTab == FriendsTab::friends) request::getFriendsList(asker);
    if (chosenTab == FriendsTab::blackList) request::getBlackList(asker);
    if (chosenTab == FriendsTab::requests) request::getFriendsReqList(asker);
}

void FriendLists::openFaceBookInvite() {
    Widget* panel = ui::find(view(), "panel_invited_content");
    ui::show(panel, "");
    ui::setCount(panel, "text_1", 5);
    ui::setPhrase(panel, "text_2", "TIP_SOCIAL_FACEBOOK_CONTENT_2");
    ui::setPhrase(panel, "text_3", "TIP_SOCIAL_FACEBOOK_CONTENT_3");
}

void FriendLists::flushApplicationNum(size_t count) {
    ui::show(view(), "button_request/image_unread", count != 0);
}

// The lists.

void FriendLists::flushFirendList(const wire::GetFriendsListResult& list) {
    // The reply's array is copied, for served is consulted long after the reply has been handled.
    // It is replaced as a whole, so a friend missing from the new list can be given a gift again.
    served.assign(list.can_not_send_cid, list.can_not_send_cid + list.n_can_not_send_cid);
    flushApplicationNum(list.friendsRequestNum);
    ui::setNumber(view(), "label_gift_num", list.can_send_gift_count);
    // This reply can come after another tab was chosen, for giving a gift asks for it too. The
    // gift data and the mark for requests are still taken over, but the panels stay hidden unless
    // the friends are on show.
    ui::show(view(), {"panel_gift", "button_search"}, chosenTab == FriendsTab::friends);
    showList(FriendsTab::friends, PlayerRow::allOf({list.friends, list.n_friends}), &FriendLists::showFriend);
}

void FriendLists::flushBlackList(const wire::GetBlackListResult& list) {
    showList(
        FriendsTab::blackList, PlayerRow::allOf({list.friends, list.n_friends}), &FriendLists::showBlocked);
}

void FriendLists::flushApplication(const wire::GetFriendsReqListResult& list) {
    // Here the length of the list is itself the number of requests, so the mark goes out once none
    // are left.
    flushApplicationNum(list.n_friends);
    showList(
        FriendsTab::requests, PlayerRow::allOf({list.friends, list.n_friends}), &FriendLists::showApplicant);
}

void FriendLists::showList(FriendsTab tab, std::vector<PlayerRow> players, RowFiller complete) {
    // If friends is tapped and then the black list, the friends' reply may arrive first: its tab
    // is not the chosen one, and it must not fill rows under the other title.
    if (tab != chosenTab) return;
    const FriendsTabLook& look = FRIENDS_TABS[int(tab)];
    ui::show(view(), "panel_centent_no", players.empty());
    ui::setPhrase(view(), "label_no_found_1_1", look.nothing);
    ui::setPhrase(view(), "label_no_found_2_1", look.advice);
    // The common part of the row comes first, then the tab's own filler. The filler is a pointer
    // to a member, hence the call on this.
    const auto fillRow = [this, complete](Widget* row, const PlayerRow& player) {
        player.show(row);
        for (const char* way : {"button_more", "image_head_bg_1", "image_head_bg"})
            ui::onTap(row, way, [this, cid = player.cid] { social.showCard(cid); });
        (this->*complete)(row, player);
    };
    ui::fillTable(view(), FRIENDS_LIST, look.row, std::move(players), fillRow, {.gap = 6});
}

void FriendLists::showFriend(Widget* row, const PlayerRow& player) {
    ui::setBright(row, "button_line", player.isOnline);
    ui::setPhrase(row, "label_line", player.isOnline ? "IDS_SOCIAL_ONLINE" : "IDS_SOCIAL_OFFLINE");
    // The dimmed button still takes a tap; giveGift checks again and answers with a notice.
    ui::setBright(row, "button_gift", !hadGift(player.cid));
    ui::onTap(row, "button_gift", [this, cid = player.cid] { giveGift(cid); });
    ui::onTap(row, "button_mail", [name = player.name] { doors::sendEmailToPlayer(name); });
    // The whole player is copied, so the tap judges by whether he was online when the list came,
    // not at the moment of the tap.
    ui::onTap(row, "button_chat", [this, player] {
        if (!player.isOnline) return UIInform::openConfirmYes(screen, "TIP_SOCIAL_FRIEND_NOT_ONLINE");
        social.setChatCall(player.name);
    });
}

void FriendLists::showBlocked(Widget* row, const PlayerRow& player) {
    ui::onTap(row, "button_accept_0", [this, cid = player.cid] {
        // The relation is given outright, since whoever stands in this list is blocked.
        social.askAbout({CardAction::unblock, cid, Relation::blocked});
    });
}

void FriendLists::showApplicant(Widget* row, const PlayerRow& player) {
    // Accepting and refusing differ in the texts and the action alone. Neither takes the row away
    // here; it goes when a newer list is shown.
    ui::onTap(row, "button_accept", [this, cid = player.cid] {
        social.ask(
            {"TIP_SOCIAL_REQUEST_ACCEPT_TITLE", "TIP_SOCIAL_REQUEST_ACCEPT"}, cid, FriendAction::accept);
    });
    ui::onTap(row, "button_delete_0", [this, cid = player.cid] {
        social.ask(
            {"TIP_SOCIAL_REQUEST_REFUSAL_TITLE", "TIP_SOCIAL_REQUEST_REFUSAL"}, cid, FriendAction::refuse);
    });
}

// Gifts. How many may be given in a day is for the server to say.

bool FriendLists::hadGift(int cid) const {
    return std::ranges::count(served, cid) > 0;
}

void FriendLists::giveGift(int cid) {
    if (hadGift(cid)) return UIInform::openConfirmYes(screen, "TIP_SOCIAL_GIVE_GIFT_FAIL");
    // A gift does not touch served here. The friends are asked for again, and their reply brings
    // the new list of those served and the number of gifts left.
    ui::giveGift(screen, cid, [this] { request::getFriendsList(&screen); });
}
