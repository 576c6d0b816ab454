/*
 * Keeps the open windows in the order of their opening and runs what opens, replaces and closes
 * them, with the loading window and the prompts built on top. Requests either act at once or wait
 * in a queue of commands that Tick empties. OpenUIIns is the path in, from row to shown window,
 * and CloseUI the path out; as hooks may close windows in between, m_open is tested again after
 * each group of them.
 */
#include "ui/framework/window_manager.h"

#include "core/app_helper.h"
#include "core/doors/details.h"
#include "data/static/records/windows.h"
#include "engine/core/cause.h"
#include "engine/core/log.h"
#include "net/worker.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_window.h"
#include "ui/framework/prompt.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"
#include "ui/scenes/scene.h"

namespace {

constexpr int FULL_SCREEN = 0, POPUP = 2, OVERLAY = 4;  // PopType

// A window that covers the screen also lies above what was open before. A new page does not: popups outlast
// it.
void layInPlace(Node& root, IUIBase& window, const Widget* view, const SDUIList& row) {
    if (view && view->touchable() && view->size() == DESIGN_SIZE && row.PopType != FULL_SCREEN)
        ui::layOver(root, &window, Level::Name(row.Zorder));
    else
        root.add(&window, row.Zorder);
}

}  // namespace

UIManager::UIManager() = default;

UIManager::~UIManager() = default;

// Hooks open and close windows, so both walks are over copies.
void UIManager::Tick(float) {
    // The queue is emptied before it runs, so a command that queues another leaves it for the next
    // tick.
    for (const auto& command : std::exchange(commands, {})) command();
    // The copy keeps each window alive during the walk; one that an earlier hook closed has
    // m_shown false and is skipped.
    for (const RefPtr<IUIBase>& window : std::vector(windows))
        if (window->m_shown) window->OnUpdate();
}

IUIBase* UIManager::PushUI(_E_WINDOWS id, const std::string& parameter, bool immediate) {
    UIManager& self = getInstance();
    // The watcher hears of the request, before it is known whether the window can open or is open
    // already.
    if (self.watcher) self.watcher(id, parameter);
    if (immediate) return self.OpenUIIns(id, parameter);
    self.commands.push_back([&self, id, parameter] { self.OpenUIIns(id, parameter); });
    return nullptr;
}

void UIManager::OpenUI(_E_WINDOWS id, const RefPtr<IUIBase>& made) {
    UIManager& self = getInstance();
    if (self.watcher) self.watcher(id, "");
    self.commands.push_back([&self, id, made] { self.OpenUIIns(id, "", made); });
}

IUIBase* UIManager::OpenUIIns(_E_WINDOWS id, const std::string& parameter, const RefPtr<IUIBase>& made) {
    const Because now(Cause::game);
    const SDUIList* row = SDUIList::GetElementByIntId(id);
    // Opening it again makes no second window: the open one is laid in place anew, no hook runs,
    // and the parameter and made are ignored.
    if (IUIBase* open = GetUIInst(id)) {
        if (row && open->parent()) layInPlace(*open->parent(), *open, open->m_mainWidget, *row);
        return open;
    }
    const RefPtr<IUIBase> window = !row ? nullptr : made ? made : WindowRegistry::create(id);
    if (!window) {
        logOnce(row ? "there is no window %d" : "window %d has no row in SDUIList", id);
        return nullptr;
    }
    window->setName(WindowRegistry::className(id));
    if (!NRScene::curSceneRootNode(true)) return nullptr;

    window->m_windowId = id;
    window->m_popType = row->PopType;
    window->OnPreInit();  // may have a screen name another root
    // Asked for again because OnPreInit may have changed the answer; the check above comes early
    // enough to spare the hook when there is no scene root.
    Node* root = NRScene::curSceneRootNode(row->PopType != OVERLAY && id != _UI_LOADING);
    // A failure up to here leaves the window unlisted and not open, so OnInit, OnHide and OnClean
    // do not run for it.
    if (!root || !window->LoadCsb(*row)) return nullptr;
    layInPlace(*root, *window, window->m_mainWidget, *row);
    ui::setCameraMask(*window, ui::maskWithin(*root));
    // Open and listed before OnInit, so that the hook can find the window by its id and CloseNow
    // works from it.
    window->m_open = true;
    windows.push_back(window);

    window->OnInit();
    if (!window->m_mainWidget) CloseUI(window);
    // The older page goes before show, so its OnHide runs ahead of the OnShow of its successor.
    if (window->m_open && row->PopType == FULL_SCREEN) HideLastUI(window);
    if (window->m_open) window->show(*row, parameter);
    return window->m_open ? window.get() : nullptr;
}

// Walks back from the successor, leaves popups, and stops after closing the nearest full-screen
// page. With page A, overlay B and popup C open, a new page D closes B and A and keeps C. A
// successor that is not listed makes all open windows count as older.
void UIManager::HideLastUI(const IUIBase* successor) {
    auto& windows = getInstance().windows;
    const std::vector older(windows.begin(), std::ranges::find(windows, successor, &RefPtr<IUIBase>::get));
    for (const RefPtr<IUIBase>& window : older | std::views::reverse) {
        if (window->m_popType == POPUP) continue;
        CloseUI(window);
        if (window->m_popType == FULL_SCREEN) return;
    }
}

void UIManager::ClearUIStacks() {
    for (const RefPtr<IUIBase>& window : std::vector(getInstance().windows))
        if (window->m_popType != POPUP) CloseUI(window);
}

// The window is chosen now but closed in the next tick, so a second call before then picks the
// same one.
void UIManager::PopUI() {
    for (const RefPtr<IUIBase>& window : getInstance().windows | std::views::reverse)
        if (window->m_popType != POPUP) return CloseCmd(*window);
}

// The id is looked up when the command runs, so this closes whichever window bears it by then.
void UIManager::CloseCmd(_E_WINDOWS id) {
    getInstance().commands.push_back([id] { CloseUI(GetUIInst(id)); });
}

// Bound to this one window: if it is gone by the next tick, a newer one with the same id stays
// open.
void UIManager::CloseCmd(IUIBase& window) {
    getInstance().commands.push_back([closing = WeakPtr(&window)] { CloseUI(closing); });
}

// Clearing m_open first makes a close happen once, even when hooks or onExit ask for it again. The
// window leaves the list before end, so its OnHide no longer finds it by id.
void UIManager::CloseUI(IUIBase* window) {
    if (!window || !std::exchange(window->m_open, false) || !exists()) return;
    std::erase_if(getInstance().windows, [window](IUIBase* open) { return open == window; });
    window->end();
}

IUIBase* UIManager::GetUIInst(_E_WINDOWS id) {
    for (IUIBase* window : getInstance().windows)
        if (window->m_windowId == id) return window;
    return nullptr;
}

void UIManager::SendUIMessage(_E_WINDOWS id, const std::string& name, const std::string& parameter) {
    if (IUIBase* window = GetUIInst(id)) window->SendUIMessage(name, parameter);
}

void UIManager::OpenLoading(int number) {
    constexpr double SCENE_SETTLES = 0.1;
    const E_SOCKET_STATE link = netWorker().curState();
    if (link == E_SOCKET_STATE::disconnecting || link == E_SOCKET_STATE::disconnected) return;
    // A scene that was alive 0.05 seconds ago gets no loading window yet; after 0.3 seconds it
    // does.
    if (AppHelper::time() - AppHelper::lastSceneAlive() <= SCENE_SETTLES) return;
    using Kind = UILoadingIndicator::Kind;
    const auto window = loadingWindow(number == 0 ? Kind::light : Kind::full);
    // If a loading window is open already, that one stays and the one just made is dropped; the
    // wait is noted either way, but not when opening fails.
    getInstance().waitsForServer = getInstance().OpenUIIns(_UI_LOADING, "", window);
}

void UIManager::CloseLoading() {
    if (getInstance().waitsForServer) DismissLoading();
}

void UIManager::OpenIGLoading() {
    logLine("open ig loading");
    ++getInstance().gameWaits;
    PushUI(_UI_LOADING, "", true);
}

void UIManager::CloseIGLoading() {
    logLine("close ig loading");
    int& waits = getInstance().gameWaits;
    // Waits are counted: after two openings the first close leaves 1 and the window stays, the
    // second dismisses it. A close with no wait left does nothing.
    if (waits > 0 && --waits == 0) DismissLoading();
}

// Both kinds of wait share one window, so taking it away resets both.
void UIManager::DismissLoading() {
    getInstance().waitsForServer = false;
    getInstance().gameWaits = 0;
    CloseUI(GetUIInst(_UI_LOADING));
}

int UIManager::getIGLoadingCnt() {
    return getInstance().gameWaits;
}

// Changes the count alone and neither opens nor closes the window.
void UIManager::setIGLoadingCnt(int count) {
    getInstance().gameWaits = count;
}

void UIManager::ShowItemInfo(int id, int kind) {
    doors::showItemInfo(ThingKind(kind), id);
}

// A prompt that nobody waits for opens in the next tick, like other windows.
void UIManager::prompt(_E_WINDOWS id, const PromptWords& words, Answer no, Answer yes) {
    UIManager& self = getInstance();
    netWorker().noteTold();
    if (self.watcher) self.watcher(id, words.text);
    // Captured by value, since it may run after this call has returned. If the prompt is already
    // open, OpenUIIns returns it and it is asked anew with these words; if it can't open, neither
    // answer is called.
    const auto ask = [&self, id, words, no, yes] {
        if (auto* window = as<PromptWindow>(self.OpenUIIns(id))) window->ask(words, no, yes);
    };
    if (no || yes)
        ask();
    else
        self.commands.push_back(ask);
}

void UIManager::ShowTips(const std::string& text, int number) {
    prompt(_UI_TIP, {.text = text, .number = number});
}

// The only button gives the "yes" answer. Without a handler the prompt waits for the next tick.
void UIManager::ShowTipsOneBtn(const std::string& text, Answer then) {
    prompt(_UI_TIP_ONE, {.text = text}, nullptr, std::move(then));
}

void UIManager::ShowTipsOneBtnWithTitle(const std::string& title, const std::string& text, Answer then) {
    prompt(_UI_COMMON_RESULT, {.text = text, .title = title}, nullptr, std::move(then));
}

void UIManager::ShowTipsTwoBtn(const std::string& text, Answer no, Answer yes) {
    prompt(_UI_TIP_TWO, {.text = text}, std::move(no), std::move(yes));
}

// Takes the text before the title, while ShowTipsOneBtnWithTitle and ShowRulesWithTitle take the
// title first; both are strings, so the compiler won't notice a swap.
void UIManager::ShowTipsTwoBtnWithTitle(
    const std::string& text, const std::string& title, Answer no, Answer yes) {
    prompt(_UI_TIP_TWO, {.text = text, .title = title}, std::move(no), std::move(yes));
}

void UIManager::ShowRulesWithTitle(const std::string& title, const std::string& text) {
    prompt(_UI_COMMON_RULES, {.text = text, .title = title});
}
