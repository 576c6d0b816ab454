// Opening a chest or the treasure.
#include "core/app_helper.h"
#include "game/maze/elements.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/framework/replies.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"

namespace {

// Tapping the mark on an ordinary chest opens this window, and UILWOpenChest closes it again when
// it goes itself.
constexpr _E_WINDOWS _UI_LW_OPEN_CHEST_CONFIRM{167};
constexpr int NO_KEY = 11;  // a refusal, and the maze says so

// Whether to spend a key.
class UILWOpenChestConfirm : public MazeWindow {
public:
    explicit UILWOpenChestConfirm(std::function<void()> yes = nullptr) : yes(std::move(yes)) {}

private:
    const std::function<void()> yes;
    // Set by the first touch. The window stays up while its closing animation plays, and a second
    // touch in that time must not run yes again.
    bool isAnswered = false;

    void OnShow() override {
        for (const char* answer : {"btn_text_yes", "btn_text_no", "panel_mask"})
            SetCallbackForWidget(ui::find(m_mainWidget, answer));
    }

    void OnMenuCallback(Widget& touched) override {
        constexpr int CLOSES = 2006;
        if (std::exchange(isAnswered, true)) return;
        // The closing starts before yes is called, and yes does not wait for its end. The no
        // button and the mask get this far too, and merely close.
        playThen(CLOSES, &UILWOpenChestConfirm::CloseUI);
        if (yes && touched.name().starts_with("btn_text_yes")) yes();
    }

    void CloseUI() { CloseMe(); }
};

// A mark to tap that sits on the chest, and a bar that fills once the server has opened it. While the server
// is asked, it stays also when the hero walks on: only it can take the opened chest away.
class UILWOpenChest : public MazeWindow {
public:
    explicit UILWOpenChest(ChestInReach chest = {}, std::function<void(ChestContent)> opened = nullptr)
        : inReach(chest), opened(std::move(opened)) {}

private:
    static const ButtonTable<UILWOpenChest> buttons;
    static const ReplyTable<UILWOpenChest> replies;
    static const EventTable<UILWOpenChest> events;
    static constexpr int MARK_GOES = 2008;
    static constexpr const char* BAR = "loadingbar_salvage";

    // A tap counts only in waiting. Asking lasts until the reply: a refusal leads back to waiting,
    // a success to opening. Closing is for a mark that goes with its chest unopened. While the
    // question is on screen the phase is still waiting.
    enum class Phase { waiting, asking, opening, closing };

    const ChestInReach inReach;
    const std::function<void(ChestContent)> opened;
    Phase phase = Phase::waiting;
    bool hasHeroLeft = false;
    std::optional<ChestContent> content;   // once the server has opened it
    std::optional<float> progressSeconds;  // while the bar fills

    // Looked up anew at each use, since the entity can be gone by the next frame; callers check
    // for null.
    const LWEntityChest* chest() const {
        return as<LWEntityChest>(maze().GetEntityByInsID(inReach.entityId));
    }

    void OnShow() override {
        constexpr int EFFECT = 502;
        use(buttons, replies, events);
        SetCallbackForWidget(ui::find(m_mainWidget, "image_qte_bg"));
        PlayEffectWithID(EFFECT);
    }

    void OnUpdate() override {
        constexpr double FILLING_SECONDS = 2.4;
        // Done in each update, so that the mark keeps to the chest when the view moves.
        if (chest()) ui::setPosition(m_mainWidget, "node_1", maze().GetMapPosToScreen(chest()->position()));
        if (!progressSeconds) return;
        *progressSeconds += AppHelper::frameTime();
        // After 1.2 of the 2.4 seconds the bar stands at 50. Once the time is up the counter is
        // emptied, and later frames leave the bar alone.
        ui::setPercent(m_mainWidget, BAR, float(*progressSeconds * 100 / FILLING_SECONDS));
        if (*progressSeconds >= FILLING_SECONDS) progressSeconds.reset();
    }

    void OnHide() override { UIManager::CloseCmd(_UI_LW_OPEN_CHEST_CONFIRM); }

    void tapped() {
        if (phase != Phase::waiting) return;
        // A treasure needs no question: it is either asked for at once or answered with a tip.
        // When the entity is gone, the tap is handled as for an ordinary chest.
        if (!chest() || chest()->getEleData().eleType != _E_LW_CHARACTER_TYPE::treasure) {
            UIManager::OpenUI(
                _UI_LW_OPEN_CHEST_CONFIRM, make<UILWOpenChestConfirm>(whileOpen([this] { askForChest(); })));
        } else if (party().treasureOpenable) {
            phase = Phase::asking;
            request::SendMazeOpenTreasure(this);
        } else {
            party().tipQueue.push_back("TIP_TREASURE_CHEST");
        }
    }

    void askForChest() {
        // Checked again because the question leaves the phase at waiting: the hero may have walked
        // off meanwhile, and the mark be closing, when the yes arrives.
        if (phase != Phase::waiting) return;
        phase = Phase::asking;
        request::SendMazeOpenChest(inReach.row, this);
    }

    // Back to waiting, so that the player can tap again. If the hero left during the request, that
    // was only noted then, and the mark has to go now.
    void refused() {
        phase = Phase::waiting;
        if (hasHeroLeft) giveUp();
    }

    // While the server is asked this just sets the flag, which refused() reads. Once the chest is
    // opening it changes nothing.
    void PlayHideChestAnim() {
        hasHeroLeft = true;
        if (phase == Phase::waiting) giveUp();
    }

    // Leaves content empty, and so CloseUI reports nothing to the opener.
    void giveUp() {
        phase = Phase::closing;
        playThen(MARK_GOES, &UILWOpenChest::CloseUI);
    }

    void chestOpened() { PlayStandbyChestAnim(ChestContent::loot); }

    void treasureOpened(const wire::MazeOpenTreasureResult& reply) {
        PlayStandbyChestAnim(reply.has_treasure ? ChestContent::treasure : ChestContent::emptyTreasure);
    }

    // Starts the chain that ends in CloseUI: the mark goes, the bar appears, fills and goes, each
    // step begun by the end of the one before. The content is kept from here on, to be reported at
    // the end.
    void PlayStandbyChestAnim(ChestContent found) {
        content = found;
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
        // Giving it a value is what makes OnUpdate move the bar. The next step waits for the
        // animation, not for this counter.
        progressSeconds = 0;
        PlayEffectWithID(EFFECT);
        playThen(BAR_FILLS, &UILWOpenChest::PlayHideOpenChestAnim);
    }

    void PlayHideOpenChestAnim() {
        constexpr int BAR_GOES = 2015;
        playThen(BAR_GOES, &UILWOpenChest::CloseUI);
        // The entity goes while the bar is still leaving. OnUpdate then finds no chest and leaves
        // the mark's position as it was.
        if (LWEntity* chest = maze().GetEntityByInsID(inReach.entityId)) chest->RemoveMe();
    }

    void CloseUI() {
        CloseMe();
        // Told after closing, as the receiver may open windows of its own.
        if (content && opened) opened(*content);
    }
};

const ButtonTable<UILWOpenChest> UILWOpenChest::buttons = {{"image_qte_bg", &UILWOpenChest::tapped}};

const ReplyTable<UILWOpenChest> UILWOpenChest::replies = {
    on<wire::MazeOpenChestResult>(&UILWOpenChest::chestOpened, {&UILWOpenChest::refused, Told{NO_KEY}}),
    on<wire::MazeOpenTreasureResult>(&UILWOpenChest::treasureOpened, &UILWOpenChest::refused),
};

const EventTable<UILWOpenChest> UILWOpenChest::events = {
    {EVT_MAZE_CHEST_HIDE, &UILWOpenChest::PlayHideChestAnim},
};

const Window<UILWOpenChest> chestWindow(_UI_LW_OPEN_CHEST);
const Window<UILWOpenChestConfirm> chestQuestionWindow(_UI_LW_OPEN_CHEST_CONFIRM);

}  // namespace

void offerChest(const ChestInReach& chest, std::function<void(ChestContent)> opened) {
    UIManager::OpenUI(_UI_LW_OPEN_CHEST, make<UILWOpenChest>(chest, std::move(opened)));
}
