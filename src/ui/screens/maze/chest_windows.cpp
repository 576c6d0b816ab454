// Opening a chest or the treasure.
#include "app/app_helper.h"
#include "app/util/strings.h"
#include "engine/core/log.h"
#include "game/maze/elements.h"
#include "game/maze/scene_mgr.h"
#include "net/proto/wire.h"
#include "net/requests/senders.h"
#include "ui/framework/parameters.h"
#include "ui/framework/replies.h"
#include "ui/screens/maze/maze_window.h"

namespace {

// The parameter is the row of the chest and its instance id.
// A mark to tap that sits on the chest, and a bar that fills once the server has opened it. While the server
// is asked, it stays also when the hero walks on: only it can take the opened chest away.
class UILWOpenChest : public MazeWindow {
    static const ButtonTable<UILWOpenChest> buttons;
    static const ReplyTable<UILWOpenChest> replies;
    static const EventTable<UILWOpenChest> events;
    static constexpr int MARK_GOES = 2008;
    static constexpr const char* BAR = "loadingbar_salvage";

    enum class Phase { waiting, asking, opening, closing };

    std::string parameter;
    int chestId = 0;  // of its entity
    Phase phase = Phase::waiting;
    bool hasHeroLeft = false;
    std::optional<bool> treasureYields;    // once the treasure is open: whether anything was in it
    std::optional<float> progressSeconds;  // while the bar fills

    const LWEntityChest* chest() const { return as<LWEntityChest>(maze().GetEntityByInsID(chestId)); }

    void OnParam(const std::string& given) override {
        parameter = given;
        chestId = ui::Parameters(given).number(1);
    }

    void OnShow() override {
        constexpr int EFFECT = 502;
        use(buttons, replies, events);
        SetCallbackForWidget(ui::find(m_mainWidget, "image_qte_bg"));
        PlayEffectWithID(EFFECT);
        RegUIMessage("OpenChest", [this] { askForChest(); });
    }

    void OnUpdate() override {
        constexpr double FILLING_SECONDS = 2.4;
        if (chest()) ui::setPosition(m_mainWidget, "node_1", maze().GetMapPosToScreen(chest()->position()));
        if (!progressSeconds) return;
        *progressSeconds += AppHelper::frameTime();
        ui::setPercent(m_mainWidget, BAR, float(*progressSeconds * 100 / FILLING_SECONDS));
        if (*progressSeconds >= FILLING_SECONDS) progressSeconds.reset();
    }

    void OnHide() override { UIManager::CloseCmd(_UI_LW_OPEN_CHEST_CONFIRM); }

    void tapped() {
        if (phase != Phase::waiting) return;
        if (!chest() || chest()->getEleData().eleType != _E_LW_CHARACTER_TYPE::treasure) {
            UIManager::PushUI(_UI_LW_OPEN_CHEST_CONFIRM, parameter);
        } else if (party().treasureOpenable) {
            phase = Phase::asking;
            NRMsgFunc1::SendMazeOpenTreasure(this);
        } else {
            party().tipQueue.push_back("TIP_TREASURE_CHEST");
        }
    }

    void askForChest() {
        if (phase != Phase::waiting) return;
        phase = Phase::asking;
        NRMsgFunc1::SendMazeOpenChest(ui::Parameters(parameter).number(0), this);
    }

    void refused() {
        phase = Phase::waiting;
        if (hasHeroLeft) giveUp();
    }

    void PlayHideChestAnim(const std::string& elementId) {
        logLine("chest id:%d", StrUtils::toInt(elementId));
        hasHeroLeft = true;
        if (phase == Phase::waiting) giveUp();
    }

    void giveUp() {
        phase = Phase::closing;
        playThen(MARK_GOES, &UILWOpenChest::CloseUI);
    }

    void PlayStandbyTreasureAnim(const wire::MazeOpenTreasureResult& treasure) {
        treasureYields = treasure.has_treasure != 0;
        PlayStandbyChestAnim();
    }

    void PlayStandbyChestAnim() {
        phase = Phase::opening;
        ui::show(m_mainWidget, "panel_mask");
        playThen(MARK_GOES, &UILWOpenChest::PlayShowOpenChestAnim);
    }

    void PlayShowOpenChestAnim() {
        constexpr int BAR_APPEARS = 2020;
        ui::setPercent(m_mainWidget, BAR, 0);
        playThen(BAR_APPEARS, &UILWOpenChest::PlayOpenChestAnim);
    }

    void PlayOpenChestAnim() {
        constexpr int EFFECT = 503, BAR_FILLS = 2014;
        progressSeconds = 0;
        PlayEffectWithID(EFFECT);
        playThen(BAR_FILLS, &UILWOpenChest::PlayHideOpenChestAnim);
    }

    void PlayHideOpenChestAnim() {
        constexpr int BAR_GOES = 2015;
        playThen(BAR_GOES, &UILWOpenChest::CloseUI);
        if (LWEntity* opened = maze().GetEntityByInsID(chestId)) opened->RemoveMe();
        NREventManager::PushEvent(EVT_MAZE_SECRET_COUNT_CHANGED);
    }

    void CloseUI() {
        CloseMe();
        if (!treasureYields) return;
        party().chestJustOpened = true;
        NREventManager::PushEvent(EVT_MAZE_TREASURE_COUNT_CHANGED);
        if (*treasureYields) return NREventManager::PushEvent(EVT_MAZE_SHOW_TREASURE);
        UIManager::PushUI(_UI_LW_GAME_WIN, "0");
    }
};

const ButtonTable<UILWOpenChest> UILWOpenChest::buttons = {{"image_qte_bg", &UILWOpenChest::tapped}};

const ReplyTable<UILWOpenChest> UILWOpenChest::replies = {
    on<wire::MazeOpenChestResult>(&UILWOpenChest::PlayStandbyChestAnim, &UILWOpenChest::refused),
    on<wire::MazeOpenTreasureResult>(&UILWOpenChest::PlayStandbyTreasureAnim, &UILWOpenChest::refused),
};

const EventTable<UILWOpenChest> UILWOpenChest::events = {
    {EVT_MAZE_CHEST_HIDE, &UILWOpenChest::PlayHideChestAnim},
};

// Whether to spend a key. The chest's window does the asking, since the answer is for it.
class UILWOpenChestConfirm : public MazeWindow {
    bool isAnswered = false;

    void OnShow() override {
        for (const char* answer : {"btn_text_yes", "btn_text_no", "panel_mask"})
            SetCallbackForWidget(ui::find(m_mainWidget, answer));
    }

    void OnMenuCallback(Widget& touched) override {
        constexpr int CLOSES = 2006;
        if (std::exchange(isAnswered, true)) return;
        playThen(CLOSES, &UILWOpenChestConfirm::CloseUI);
        if (touched.name().starts_with("btn_text_yes"))
            UIManager::SendUIMessage(_UI_LW_OPEN_CHEST, "OpenChest");
    }

    void CloseUI() { CloseMe(); }
};

const Window<UILWOpenChest> chestWindow(_UI_LW_OPEN_CHEST);
const Window<UILWOpenChestConfirm> chestQuestionWindow(_UI_LW_OPEN_CHEST_CONFIRM);

}  // namespace
