// The layer of the pop-ups that many screens share. Each owner has its own, a child that is made on first use
// and ends with it:
//
//     UICommon::openCommonView(*this).flushGoodsDetail(goodsId);
//
// This header is the table of contents. Every view has its own source file, wires its own buttons and keeps
// its own state, in its handlers or in a ViewKeeper. What it reports to its screen is a function given with
// the call, which runs after the view has closed. Main thread only.
#pragma once
#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <vector>

#include "app/events.h"
#include "net/proto/message.h"
#include "ui/common/details/arguments.h"
#include "ui/common/notices/warning_level.h"
#include "ui/common/players/card.h"
#include "ui/framework/screen.h"

inline constexpr Event<> EVT_OPEN_TRADE_OR_BATTLE_VIEW{"EVT_OPEN_TRADE_OR_BATTLE_VIEW"};

enum class ForceView { cities, topInvestors };

class UICommon : public UIBasicLayer {
public:
    using Answer = std::function<void()>;

    static UICommon& openCommonView(Node& owner, bool closeOthers = true);
    static UICommon* of(const Node& owner);  // null before its first pop-up

    // What a thing is (details/). `own` is the server's record of one piece, or null for the table's values;
    // it is copied. A drop button shows only when there is a function for it.
    void flushGoodsDetail(int goodsId, Answer drop = nullptr);
    void flushItemsDetail(int itemId, Answer drop = nullptr);
    void flushDrawingDetail(int itemId, Answer drop = nullptr);
    void flushSpecialDetail(int specialId, Answer drop = nullptr);
    void flushEquipsDetail(
        const wire::EquipmentDefine* own, int itemId, const EquipmentActions& actions = {});
    void flushShipDetail(const wire::ShipDefine* own, int shipClassId, const Disposal& disposal = {});
    void flushSkillView(const SKILL_DEFINE& skill, bool showLevel = true);

    // What an icon means (details/legend.h).
    void flushImageDetail(const Widget& icon);  // the icon's tag is a legendTag()
    void explainOnTouch(Widget* icon, int tag);
    void closeLegend();

    // Questions that cost something (notices/costs.cpp).
    void flushSilverConfirmView(const CostQuestion& question, Answer yes, Answer no = nullptr);
    void flushNConfirmView(const CostQuestion& question, Answer yes, Answer no = nullptr);
    void showYourCost(const wire::NTicketMarketItemDefine* offer, Answer yes);  // of the premium market

    // A ship's fittings (ships/).
    void flushShipPartsView(const ShipFittings& fittings);
    void flushShipCabinsView(int shipClassId);

    // Help, warnings and notices (notices/). Titles and texts are keys: of the description table for the
    // help, else of the tips table. With a job, the help tells of that job's cabin instead.
    void flushInfoBtnView(const std::string& title, const std::string& text, int jobId = -1);
    void flushWarning(WARNING_LV level);
    void flushWarningLongText(const std::string& title, const std::string& text);
    // One after the other, and after those that are still to be told.
    void flushEquipBrokenView(std::span<wire::OutOfDurableItemDefine* const> pieces);
    void flushCostOnlyCoin(int64_t cost, const std::string& title, const std::string& text,
        const std::string& costCaption, Answer then = nullptr);

    // Types an amount into a label of the owner, from nothing on. The function is not called once the label
    // has gone.
    void showNumpad(Widget* target, std::function<void(int64_t amount)> typed = nullptr);
    void closeNumpad();

    // Gains and levels (progress/), beside what the hero now has. The first stays until its screen closes it.
    // A tap closes each of the others.
    void flushPlayerAddExpOrFrame(int64_t addedExp, int64_t addedFame);
    static void closeGainPanel(const Node& owner);
    void flushPlayerLevelUp(const wire::ReachCityResult* arrival = nullptr, Answer closed = nullptr);
    void flushPrestigeLevelUp(Answer closed = nullptr);
    void flushPrestigeLevelDown(Answer closed = nullptr);

    // The captains' gains: the first opens the panel, the second plays in it if it is open.
    // EVT_OPEN_TRADE_OR_BATTLE_VIEW follows; a result without captains raises that by pushEvent.
    UICommon& getCaptainAddexp(Answer closed = nullptr);
    void flushCaptainLevelUp(std::span<wire::CaptainInfo* const> captains);
    static void pushEvent(Node& screen, double delay = 0.1);

    // Other players (players/). The card leads on to their fleet and their hero's equipment.
    void askForPlayerCard(int cid, const CardHandlers& handlers = {});  // and shows it, or says why not
    // The label shows the name as a link, and a tap on it asks for the card.
    void textEvent(Widget* label, const std::string& name, int cid, const CardHandlers& handlers = {});
    void showNationFlag(Widget* image, int nation);  // which explains itself when touched
    void flushFriendDetail(
        const wire::GetUserInfoByIdResult& player, bool isSelf, const CardHandlers& handlers = {});
    static void markFriendshipAsked(const Node& owner);  // on its card, once the request has gone out
    static void closePlayerCard(const Node& owner);
    void flushShipListView(const wire::GetPlayerShipListResult* fleet);  // null shows that there is none
    void flushCharacterModelView(const wire::GetHeroEquipResult& worn, int icon);
    void flushBossDamageRank(const wire::GetAttackPirateRankInfoResult& ranking, bool withCloseButton,
        const CardHandlers& handlers = {});

    // Cities (cities/). The first shows the nation that holds the hero's city, and asks by itself for its
    // investors and for any other nation that the player picks.
    void openCestatusView(const wire::GetForceCityResult& force, ForceView mode = ForceView::cities,
        const CardHandlers& handlers = {});
    void openManufactureView(const wire::GetForceCityResult& force);
    void OpenViewAllPopularGoods();

    // For the views themselves.

    // Opens the file afresh and above the other views. Null without such a file.
    Widget* showView(const std::string& file, Level::Name level = Level::page);
    void closeViewOf(const Node& part);  // the view that this widget or keeper lies in

    // The button closes its view, and then the function runs.
    void onAnswer(Widget* view, std::string_view button, Answer then = nullptr, Sound sound = Sound::click);

    // A button that no view has wired: a close button closes its view, any other goes to the owning screen.
    void menuCall_func(Widget& touched) override;

    UICommon();

private:
    struct WornPiece {
        int itemId;
        int position;  // of its ship in the fleet, from 0
    };

    std::vector<WornPiece> m_wornItemQueue;  // the last comes first
    WeakPtr<Widget> legend;

    void closeEverything();
    Node* viewAround(const Node& part) const;  // null for what lies in none of this layer's views
    void showNextWornPiece();
};

// The part of a view that has state, asks the server or hears events. It lives as long as the view is open:
//
//     getView(FILE)->add(make<FleetKeeper>(*this, view));
//
// Its onExit() is the place for what must happen however the view closes.
class ViewKeeper : public UIBasicLayer {
public:
    ViewKeeper(UICommon& layer, Widget* view) : layer(layer), view(view) {}

protected:
    UICommon& layer;
    Widget* const view;
};
