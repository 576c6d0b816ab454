// The public profile of a player, and the way to it from a name.
#include "ui/common/players/card.h"

#include "data/models/hero.h"
#include "data/static/records/skills.h"
#include "engine/ui/raise.h"
#include "net/reply.h"
#include "net/requests/hero.h"
#include "net/requests/players.h"
#include "ui/common/details/legend.h"
#include "ui/common/players/equipment.h"
#include "ui/common/players/fleet.h"
#include "ui/common/players/profile.h"
#include "ui/common/players/relations.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/errand.h"
#include "ui/framework/links.h"
#include "ui/framework/replies.h"
#include "ui/framework/thing_cells.h"
#include "wire/hero.h"
#include "wire/players.h"

namespace {

// Also the key by which the open card is found again, to mark or to close it.
constexpr const char* FILE_NAME = "common/navrelUI_common_viewplayer.csb";

// Paths name the panel as well, because two panels have a button_add_friend. Which of the panels
// can be seen is up to showRelation.
constexpr std::pair<const char*, CardAction> ACTIONS[] = {
    {"panel_btn_friend/button_friend_delete", CardAction::deleteFriend},
    {"panel_btn_friend/button_friend_block", CardAction::block},
    {"panel_btn_block/button_stranger_remove", CardAction::unblock},
    {"panel_btn_block/button_add_friend", CardAction::addFriend},
    {"panel_btn_stranger/button_add_friend", CardAction::addFriend},
    {"panel_btn_stranger/button_stranger_block", CardAction::block},
    {"button_invite", CardAction::invite},
};

void showRelation(Widget* view, Relation relation, bool isSelf) {
    // Anything but friends and blocked counts as a stranger, including a request under way and
    // numbers that the enum does not list. So one of the three panels fits whatever the server
    // sends.
    const bool isStranger = relation != Relation::friends && relation != Relation::blocked;
    ui::show(view, "panel_btn_friend", !isSelf && relation == Relation::friends);
    ui::show(view, "panel_btn_block", !isSelf && relation == Relation::blocked);
    ui::show(view, "panel_btn_stranger", !isSelf && isStranger);
    if (isSelf) leaveOut(ui::find(view, "panel_btn_stranger"));
}

// Reports what is pressed, and fetches what the card leads on to and the title that the player wears.
class PlayerCard : public ViewKeeper {
public:
    // markFriendshipAsked finds the card among the view's children by this name.
    static constexpr const char* NAME = "PlayerCard";

    // Copies from the reply and the handlers what later taps will need, since both are only lent
    // for the call.
    PlayerCard(UICommon& layer, Widget* view, const wire::GetUserInfoByIdResult& player,
        const CardHandlers& handlers)
        : ViewKeeper(layer, view),
          cid(player.userCid),
          icon(player.icon),
          nation(player.nation),
          pressed(handlers.pressed),
          relation(Relation(player.relationStatus)) {
        setName(NAME);
        // Names the handlers for the requests that are made with this card as the receiver, the
        // one for the titles below among them.
        use(replies);
        for (const auto& [path, action] : ACTIONS)
            ui::onTap(view, path, [this, action = action] { press(action); });
        ui::onTap(view, "button_viewfleet", [this] { request::getPlayerShipList(cid, this); });
        ui::onTap(view, "button_viewequipment", [this] { request::getHeroEquip(cid, this); });
        layer.onAnswer(view, "button_close", handlers.closed);
        // A request sent earlier must show on a newly opened card too.
        if (relation == Relation::asked) markAsked();
        request::SendGetTitles(cid, this);
    }

    // Used for a card that opens with a request under way and for one whose request has just gone
    // out. The buttons turn grey but keep their tap function, and a press from now on reports
    // Relation::asked, by which the receiver can tell a repeated request.
    void markAsked() {
        relation = Relation::asked;
        for (const char* panel : {"panel_btn_stranger", "panel_btn_block"}) {
            // Searched within its panel, since the name occurs in both.
            Widget* button = ui::find(ui::find(view, panel), "button_add_friend");
            ui::setBright(button, "", false);
            ui::setLook(button, "image_add", Look::grey);
        }
    }

private:
    static const ReplyTable<PlayerCard> replies;

    // The icon is kept for the equipment view, which derives the figure's sex from it.
    const int cid, icon, nation;
    const std::function<void(const CardPress&)> pressed;
    Relation relation;

    void press(CardAction action) {
        const CardPress press = {action, cid, relation, nation};
        // A screen's own handler replaces the usual question altogether. Without one, the question
        // goes to the node that holds the layer.
        pressed ? pressed(press) : ui::askAboutPlayer(*layer.parent(), press);
    }

    void FlushPlayerTtitle(const wire::GetTitlesResult& reply) {
        // Numbers below 1 stand for no title. A number that the title table does not know leaves
        // the label as it was.
        if (reply.current_title < 1) return ui::setPhrase(view, "label_titlename", "IDS_TITLE_NO");
        if (const SDTitle* title = SDTitle::GetElementByIntId(reply.current_title))
            ui::setPhrase(view, "label_titlename", title->title_name);
    }

    void fleetTold(const wire::GetPlayerShipListResult& fleet) { ui::flushShipListView(layer, &fleet); }

    void fleetRefused(int code) {
        // A refusal opens the fleet view without ships, which then says that there are none. Other
        // failures open nothing.
        if (isRefusal(code)) ui::flushShipListView(layer, nullptr);
    }

    void equipmentTold(const wire::GetHeroEquipResult& worn) {
        ui::flushCharacterModelView(layer, worn, icon);
    }
};

const ReplyTable<PlayerCard> PlayerCard::replies = {
    on<wire::GetPlayerShipListResult>(&PlayerCard::fleetTold, &PlayerCard::fleetRefused),
    on<wire::GetHeroEquipResult>(&PlayerCard::equipmentTold),
    on<wire::GetTitlesResult>(&PlayerCard::FlushPlayerTtitle),
};

}  // namespace

// Fills the view from the reply first and then adds the PlayerCard, which takes over the buttons
// and fetches the title. The relation comes from the server, but whether the card is the hero's
// own must come from the caller.
void ui::flushFriendDetail(
    Node& owner, const wire::GetUserInfoByIdResult& player, bool isSelf, const CardHandlers& handlers) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView(FILE_NAME);
    if (!view) return;
    PlayerProfile::of(player).show(view);
    ui::showNationFlag(layer, ui::find(view, "image_flag"), player.nation);
    showRelation(view, Relation(player.relationStatus), isSelf);
    // The card hangs below the view's node, where markFriendshipAsked looks for it, and goes when
    // that node goes.
    layer.getView(FILE_NAME)->add(make<PlayerCard>(layer, view, player, handlers));
}

// Does nothing if the layer, the view or the card is not there, as when the player closed the card
// before the request went out. It never opens a layer for this.
void ui::markFriendshipAsked(const Node& owner) {
    const UICommon* layer = UICommon::of(owner);
    const Node* view = layer ? layer->getView(FILE_NAME) : nullptr;
    if (auto* card = view ? view->child<PlayerCard>(PlayerCard::NAME) : nullptr) card->markAsked();
}

void ui::closePlayerCard(const Node& owner) {
    if (UICommon* layer = UICommon::of(owner)) layer->closeView(FILE_NAME);
}

void ui::askForPlayerCard(Node& owner, int cid, const CardHandlers& handlers) {
    UICommon& layer = UICommon::openCommonView(owner);
    // Whether it is the hero is settled when the question is asked. The handlers are copied,
    // because the answer comes after this function has returned.
    const auto told = [&layer, isSelf = cid == hero().cid, handlers](
                          const wire::GetUserInfoByIdResult& player) {
        ui::flushFriendDetail(layer, player, isSelf, handlers);
    };
    const auto refused = [&layer](int) { UIInform::openConfirmYes(layer, "TIP_SOCIAL_PLAYER_INFO_FAIL"); };
    // The errand is put under the layer, which both callbacks hold by reference.
    request::getUserInfoById(cid, Errand::under<wire::GetUserInfoByIdResult>(layer, told, refused));
}

void ui::textEvent(
    Node& owner, Widget* label, const std::string& name, int cid, const CardHandlers& handlers) {
    UICommon& layer = UICommon::openCommonView(owner);
    // The label may belong to a screen that outlasts the layer, hence the weak pointer: a tap
    // after the layer has gone does nothing.
    ui::setLink(label, "", name, [self = WeakPtr(&layer), cid, handlers] {
        if (self) ui::askForPlayerCard(*self, cid, handlers);
    });
}

void ui::showNationFlag(Node& owner, Widget* image, int nation) {
    UICommon& layer = UICommon::openCommonView(owner);
    constexpr int LAST_WITH_LEGEND = 9;
    ui::setFlag(image, "", nation);
    // The flag is set for any number, but only nations 1 to 9 have a legend. Nation 0 or 10 gets
    // its flag without an explanation.
    if (nation >= 1 && nation <= LAST_WITH_LEGEND)
        ui::explainOnTouch(layer, image, legendTag(nationLegend(nation)));
}
