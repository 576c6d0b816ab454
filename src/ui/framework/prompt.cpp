/*
 * Shows short texts and questions in five windows that share one flow. ask() stores the answers
 * and has say() fill the window's own view; a tap goes through OnMenuCallback() to closeWith(),
 * which closes the window and runs the chosen answer. The tip also closes by its own clock. The
 * constants at the end tie each class to its window number.
 */
#include "ui/framework/prompt.h"

#include "core/app_helper.h"
#include "ui/framework/toast.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

void PromptWindow::OnInit() {
    ui::setCameraMask(*this, ui::frontMask());
    if (windowId() != _UI_TIP) ui::haltWhileOpen(*this);  // that one goes by itself
}

// A plain notice gives way to one whose answer somebody waits for.
void PromptWindow::ask(const PromptWords& words, Answer, Answer yes) {
    // Leaving before say() keeps the words on show together with the answer that is stored for
    // them.
    if (onYes && !yes) return;
    say(words);
    onYes = std::move(yes);
}

void PromptWindow::OnMenuCallback(Widget&) {
    closeWith(onYes);
}

// `answer` is a copy on purpose: it may call ask() on this same prompt, which overwrites onYes and
// onNo while the answer is still running.
void PromptWindow::closeWith(Answer answer) {
    CloseNow();
    if (answer) answer();
}

namespace {

// Open for as long as it takes to read a sentence.
class UICommonTip : public PromptWindow {
    static constexpr float OPEN_SECONDS = 2;
    float elapsed = 0;

    void say(const PromptWords& words) override {
        std::string text = ui::phrase(words.text);
        if (words.number > 0) text = ui::fill(text, {{"[addScore]", words.number}});
        ui::setText(m_mainWidget, "label_dropitem_tiptext", text);
        ui::fitToast(m_mainWidget);
        // New words in an open tip start the clock anew: after 1.5 seconds it stays another 2, not
        // half a second.
        elapsed = 0;
    }

    void OnUpdate() override {
        elapsed += AppHelper::frameTime();
        if (elapsed >= OPEN_SECONDS) CloseNow();
    }
};

class UICommonTipOneBtn : public PromptWindow {
    void say(const PromptWords& words) override {
        ui::setPhrase(m_mainWidget, "label_dropitem_tiptext", words.text);
    }
};

class UICommonTipTwoBtn : public PromptWindow {
    // Unlike the base this keeps `no` as well, and it gives way to any newer question, even one
    // without a yes.
    void ask(const PromptWords& words, Answer no, Answer yes) override {
        say(words);
        onNo = std::move(no);
        onYes = std::move(yes);
    }

    void say(const PromptWords& words) override {
        // Title and bell exclude each other. Both are set on each call, as an open prompt may be
        // filled again with words of the other kind.
        const bool hasTitle = !words.title.empty();
        ui::show(m_mainWidget, {"image_bg_title", "label_title"}, hasTitle);
        ui::show(m_mainWidget, "image_bell", !hasTitle);
        ui::setPhrase(m_mainWidget, "label_content", words.text);
        if (hasTitle) ui::setPhrase(m_mainWidget, "label_title", words.title);
    }

    void OnMenuCallback(Widget& touched) override {
        if (touched.name().starts_with("button_two_no")) return closeWith(onNo);
        // A button with any other name closes the window, and neither answer runs.
        closeWith(touched.name().starts_with("button_two_yes") ? onYes : nullptr);
    }
};

class UICommonResultWithTitle : public PromptWindow {
    void say(const PromptWords& words) override {
        ui::setPhrase(m_mainWidget, "label_result", words.title);
        ui::setPhrase(m_mainWidget, "label_content", words.text);
    }
};

class UICommonRules : public PromptWindow {
    void say(const PromptWords& words) override {
        ui::setPhrase(m_mainWidget, "label_repair", words.title);
        ui::setPhrase(m_mainWidget, "text_explanation_1", words.text);
    }
};

const Window<UICommonTip> tip(_UI_TIP);
const Window<UICommonTipOneBtn> notice(_UI_TIP_ONE);
const Window<UICommonTipTwoBtn> question(_UI_TIP_TWO);
const Window<UICommonResultWithTitle> result(_UI_COMMON_RESULT);
const Window<UICommonRules> rules(_UI_COMMON_RULES);

}  // namespace
