// The small windows that put a text in front of the player. Screens open them by UIManager::ShowTips and its
// siblings. A prompt is closed before its answer runs, so the answer may ask the next question.
#pragma once
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_TIP{105};
inline constexpr _E_WINDOWS _UI_TIP_ONE{107};
inline constexpr _E_WINDOWS _UI_TIP_TWO{108};
inline constexpr _E_WINDOWS _UI_COMMON_RESULT{224};
inline constexpr _E_WINDOWS _UI_COMMON_RULES{225};

// Text and title are text keys. A text without a key is shown as it is.
struct PromptWords {
    std::string text, title = "";
    int number = -1;  // from 1 on, it stands where the text has "[addScore]"
};

class PromptWindow : public IUIBase {
public:
    using Answer = std::function<void()>;

    // Words and answers change together, also in an open prompt. The one button of a notice is its yes.
    virtual void ask(const PromptWords& words, Answer no, Answer yes);

protected:
    Answer onNo, onYes;

    void OnInit() override;
    virtual void say(const PromptWords& words) = 0;  // fills the view
    void OnMenuCallback(Widget& touched) override;
    void closeWith(Answer answer);
};
