// The HUD of an expedition. It runs the clock that eats the supplies, and has the buttons; its figures, the
// battles, the treasure and the effects are parts of their own.
#include "core/app_helper.h"
#include "core/doors/maze_scene.h"
#include "core/doors/social.h"
#include "game/maze/events.h"
#include "game/maze/expedition_clock.h"
#include "game/maze/scene_mgr.h"
#include "net/chat/strip.h"
#include "net/requests/maze.h"
#include "ui/common/chat/chat_ticker.h"
#include "ui/framework/clocks.h"
#include "ui/framework/replies.h"
#include "ui/screens/maze/hud/battles.h"
#include "ui/screens/maze/hud/effects.h"
#include "ui/screens/maze/hud/status.h"
#include "ui/screens/maze/hud/treasure.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"

namespace {

class UILandWarriorHUD : public MazeWindow {
    static const ButtonTable<UILandWarriorHUD> buttons;
    static const ReplyTable<UILandWarriorHUD> replies;
    static const EventTable<UILandWarriorHUD> events;

    // The parts are made in OnShow and not with the window, because several of their constructors
    // already look up and fill widgets.
    std::optional<MazeStatus> status;
    std::optional<MazeBattles> battles;
    std::optional<TreasureOverlay> treasure;
    std::optional<TreasureKeyDrop> keyDrop;
    std::optional<MazeEffects> effects;
    std::optional<ChatTicker> chatTicker;

    ExpeditionClock clock;
    std::optional<ChestInReach>
        chestInReach;  // until its window opens: that of the last one may still be closing
    Hold awaitsBag;    // the maze waits too

    void OnShow() override {
        use(buttons, replies, events);
        status.emplace(*this);
        battles.emplace(*this);
        treasure.emplace(*this);
        keyDrop.emplace(*this);
        effects.emplace(*this);
        chatTicker.emplace(*this, m_mainWidget).flushMainChat();
        // The clock writes its text only when a new second begins, so the first one is written
        // here.
        showTime();
        UIManager::PushUI(_UI_LW_TIP);
    }

    void OnUpdate() override {
        // Neither a battle nor a hold on the maze lets time pass, so no supplies are eaten while a
        // menu or notice is up.
        if (!battles->isInBattle() && !maze().IsPause()) runClock();
        ui::show(m_mainWidget, "button_tishi", ChatData::getInstance().GetHasNewMsg());
        stopOverloadedHero();
        effects->CheckMainCharacterBuff();
        // A chest reached while the last window is still closing waits here from frame to frame.
        // It is taken out as it is offered, so one arrival opens one window.
        if (chestInReach && !UIManager::GetUIInst(_UI_LW_OPEN_CHEST))
            offerChest(*std::exchange(chestInReach, {}),
                whileOpen([this](ChestContent content) { chestOpened(content); }));
    }

    void showTime() { ui::setText(m_mainWidget, "text_time", ui::clockText(clock.seconds())); }

    // One tick can raise several of the three flags, and each is handled by itself.
    void runClock() {
        const ExpeditionClock::Tick tick = clock.tick(AppHelper::frameTime(), party().supplyIntervalSeconds);
        if (tick.isNewSecond) showTime();
        if (tick.eats) party().SetDropOrUseItem(LandWarriorData::SUPPLY_ITEM, 1);
        if (tick.reports) request::SendReportMazeStatus();
    }

    static void stopOverloadedHero() {
        // A bag that is exactly full is no burden: 100 of 100 may walk, 101 may not. The hero is
        // looked up only when it is too heavy.
        LWEntityCharacter* hero = party().bagLoad > party().bagCapacity ? maze().GetHero() : nullptr;
        // An overloaded hero who stands still brings no notice; it comes when he tries to walk.
        if (!hero || hero->state() != E_CHARACTER_STATE::walk) return;
        hero->DoBusy();
        UIManager::PushUI(_UI_LW_OVERWEIGHT);
    }

    // The hold keeps the maze still until the bag's contents arrive. Both answers, success and
    // failure, go through bagCame, or the maze would stay held.
    void askForBag() {
        awaitsBag = maze().hold();
        request::SendListMazeBag(this);
    }

    void bagCame() { awaitsBag.reset(); }

    void openBag() {
        bagCame();
        // The bag calls back while the HUD is open, and the healing then shows what the team has
        // gained.
        openMazeBag(whileOpen([this] { effects->MemberRecoverHp(); }));
    }

    void PlayShowChestAnim(const ChestInReach& chest) { chestInReach = chest; }

    // Ordinary loot changes only the count of chests. For a treasure the flag must be set before
    // UpdateFindTreasure, which reads it. One that held something is shown first, and its overlay
    // offers to leave when tapped away; an empty one leads to that question at once.
    void chestOpened(ChestContent content) {
        status->UpdateSecretCnt();
        if (content == ChestContent::loot) return;
        party().chestJustOpened = true;
        status->UpdateFindTreasure();
        if (content == ChestContent::treasure) return treasure->PlayShowTreasureAnim();
        offerToLeave(false);
    }

    // The reply's own content is not used: what to settle is read from the request that it
    // answers.
    void OnNpcExchangeItem(const wire::ExchangeItemInMazeResult&, const wire::ExchangeItemInMaze& exchange) {
        settleNpcExchange(exchange.exchange_id, exchange.option_id);
    }
};

const ButtonTable<UILandWarriorHUD> UILandWarriorHUD::buttons = {
    {"button_stop", [](UILandWarriorHUD&) { UIManager::PushUI(_UI_LANDWARRIOR_PAUSE); }},
    {"button_bag", &UILandWarriorHUD::askForBag},
    {"button_chat", [](UILandWarriorHUD& hud) { doors::openChat(hud, ""); }},
};

const ReplyTable<UILandWarriorHUD> UILandWarriorHUD::replies = {
    on<wire::ListMazeBagResult>(&UILandWarriorHUD::openBag, &UILandWarriorHUD::bagCame),
    onAny<wire::ExchangeItemInMazeResult>(&UILandWarriorHUD::OnNpcExchangeItem),  // a figure's command asks
};

// Hiding forgets a chest that has not been offered yet. A chest window that is already open
// listens for the same event itself.
const EventTable<UILandWarriorHUD> UILandWarriorHUD::events = {
    {EVT_MAZE_CHEST_SHOW, &UILandWarriorHUD::PlayShowChestAnim},
    {EVT_MAZE_CHEST_HIDE, [](UILandWarriorHUD& hud) { hud.chestInReach.reset(); }},
};

const Window<UILandWarriorHUD> hudWindow(_UI_LANDWARRIOR);

}  // namespace
