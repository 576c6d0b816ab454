// Opens, stacks and closes the windows (window.h) by their numbers, and keeps the loading window and the
// prompts. This header is all that models and receivers know of the interface. Main thread only.
//
// The PopType of a window's row says how it stands to the others. A full-screen one (0) closes the last
// full-screen one and all that was stacked on that. A popup (2) stands beside the stack: neither that nor
// PopUI closes it. An overlay (4) hangs on the scene itself, whichever reference root a screen has named.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "core/singleton.h"
#include "core/ticker.h"
#include "engine/core/object.h"

// The number of a window is the key of its row in SDUIList. It stands with the window: in its source file, or
// in a header when others name it too.
enum _E_WINDOWS : int;
inline constexpr _E_WINDOWS _UI_BEGIN{100}, _UI_MAINPORTAL{113};  // no windows
inline constexpr _E_WINDOWS _UI_LOADING{102};                     // while requests wait

class IUIBase;
struct PromptWords;

class UIManager : public SingletonPtr<UIManager>, public NRGlobalTicker {
public:
    using Answer = std::function<void()>;

    UIManager();
    ~UIManager() override;
    void Tick(float frameTime) override;

    // Opens in the next tick and returns null, or at once. A window that is open already only rises.
    static IUIBase* PushUI(_E_WINDOWS id, const std::string& parameter = "", bool immediate = false);
    // The same for a window that its caller has made, with all that it shows and whom it answers.
    static void OpenUI(_E_WINDOWS id, const RefPtr<IUIBase>& made);
    static void PopUI();                  // closes the top of the stack in the next tick
    static void CloseCmd(_E_WINDOWS id);  // in the next tick
    static void CloseCmd(IUIBase& window);
    static void CloseUI(IUIBase* window);      // at once; null does nothing
    static IUIBase* GetUIInst(_E_WINDOWS id);  // null when closed
    static void SendUIMessage(_E_WINDOWS id, const std::string& name, const std::string& parameter = "");

    // Both close at once, and spare the popups. The first does what a full-screen successor does.
    static void HideLastUI(const IUIBase* successor = nullptr);
    static void ClearUIStacks();

    // The loading window, while requests wait.
    static void OpenLoading(int number = 0);  // any other gives the full loading screen
    static void CloseLoading();
    // The same window for waits of the game's own. They are counted, and come in pairs.
    static void OpenIGLoading();
    static void CloseIGLoading();
    static void DismissLoading();  // ends all waits of both kinds
    static int getIGLoadingCnt();
    static void setIGLoadingCnt(int count);

    static void ShowItemInfo(int id, int kind);  // the detail window of equipment, an item or a drawing

    // Prompts. Texts and titles are text keys. A prompt of the same kind that is open gets the new question.
    static void ShowTips(const std::string& text, int number = -1);  // -1: the text has no number in it
    static void ShowTipsOneBtn(const std::string& text, Answer then = nullptr);
    static void ShowTipsOneBtnWithTitle(
        const std::string& title, const std::string& text, Answer then = nullptr);
    static void ShowTipsTwoBtn(const std::string& text, Answer no, Answer yes);
    static void ShowTipsTwoBtnWithTitle(
        const std::string& text, const std::string& title, Answer no, Answer yes);
    static void ShowRulesWithTitle(const std::string& title, const std::string& text);

    // Hears of every window that is asked for, also of one that is not built. A prompt's text counts as its
    // parameter. For tests.
    std::function<void(_E_WINDOWS, const std::string& parameter)> watcher;

private:
    std::vector<RefPtr<IUIBase>> windows;         // the open ones, the oldest first
    std::vector<std::function<void()>> commands;  // for the next tick
    bool waitsForServer = false;
    int gameWaits = 0;

    IUIBase* OpenUIIns(
        _E_WINDOWS id, const std::string& parameter = "", const RefPtr<IUIBase>& made = nullptr);
    static void prompt(_E_WINDOWS id, const PromptWords& words, Answer no = nullptr, Answer yes = nullptr);
};
