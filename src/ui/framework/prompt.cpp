#include "ui/framework/prompt.h"

#include <charconv>

#include "core/app_helper.h"
#include "core/util/strings.h"
#include "data/static/localization.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

void PromptWindow::OnInit() {
    ui::setCameraMask(*this, ui::frontMask());
}

// A plain notice gives way to one whose answer somebody waits for.
void PromptWindow::ask(const std::string& parameter, Answer, Answer yes) {
    if (onYes && !yes) return;
    OnParam(parameter);
    onYes = std::move(yes);
}

void PromptWindow::OnMenuCallback(Widget&) {
    closeWith(onYes);
}

void PromptWindow::closeWith(Answer answer) {
    CloseNow();
    if (answer) answer();
}

namespace {

struct TextAndNumber {
    std::string text;
    int number = 0;
};

// Of "text,5", whose text may hold commas itself. Without a number at its end all is text.
TextAndNumber splitOffNumber(std::string_view parameter) {
    const size_t comma = parameter.rfind(',');
    const std::string tail = comma == parameter.npos ? "" : StrUtils::trim(parameter.substr(comma + 1));
    int number = 0;
    const auto [end, error] = std::from_chars(tail.data(), tail.data() + tail.size(), number);
    if (error != std::errc() || end != tail.data() + tail.size()) return {StrUtils::trim(parameter)};
    return {StrUtils::trim(parameter.substr(0, comma)), number};
}

// "text,number": seen for one second, gone after two.
class UICommonTip : public PromptWindow {
    static constexpr float SEEN_SECONDS = 1, OPEN_SECONDS = 2;
    float elapsed = 0;

    void OnParam(const std::string& parameter) override {
        const auto [key, number] = splitOffNumber(parameter);
        std::string text = Localization::GetLocalDesc(key);
        if (number > 0) text = ui::fill(text, {{"[addScore]", number}});
        ui::setText(m_mainWidget, "label_dropitem_tiptext", text);
        elapsed = 0;
        m_mainWidget->setVisible(true);
    }

    void OnUpdate() override {
        elapsed += AppHelper::frameTime();
        m_mainWidget->setVisible(elapsed <= SEEN_SECONDS);
        if (elapsed >= OPEN_SECONDS) CloseNow();
    }
};

class UICommonTipOneBtn : public PromptWindow {
    void OnParam(const std::string& key) override {
        ui::setDesc(m_mainWidget, "label_dropitem_tiptext", key);
    }
};

// "text" or "text|title".
class UICommonTipTwoBtn : public PromptWindow {
    void ask(const std::string& parameter, Answer no, Answer yes) override {
        OnParam(parameter);
        onNo = std::move(no);
        onYes = std::move(yes);
    }

    void OnParam(const std::string& parameter) override {
        const auto pieces = StrUtils::SplitString(parameter, '|');
        const bool hasTitle = pieces.size() == 2;
        ui::show(m_mainWidget, {"image_bg_title", "label_title"}, hasTitle);
        ui::show(m_mainWidget, "image_bell", !hasTitle);
        if (!hasTitle) return ui::setDesc(m_mainWidget, "label_content", parameter);
        ui::setDict(m_mainWidget, "label_content", pieces[0]);
        ui::setDict(m_mainWidget, "label_title", pieces[1]);
    }

    void OnMenuCallback(Widget& touched) override {
        if (touched.name().starts_with("button_two_no")) return closeWith(onNo);
        closeWith(touched.name().starts_with("button_two_yes") ? onYes : nullptr);
    }
};

// "title,text". The text may hold commas.
void showTitled(Widget* view, const std::string& parameter, const char* titleLabel, const char* textLabel) {
    const size_t comma = parameter.find(',');
    ui::setDesc(view, titleLabel, StrUtils::trim(parameter.substr(0, comma)));
    ui::setDesc(view, textLabel, comma == parameter.npos ? "" : StrUtils::trim(parameter.substr(comma + 1)));
}

class UICommonResultWithTitle : public PromptWindow {
    void OnParam(const std::string& parameter) override {
        showTitled(m_mainWidget, parameter, "label_result", "label_content");
    }
};

class UICommonRules : public PromptWindow {
    void OnParam(const std::string& parameter) override {
        showTitled(m_mainWidget, parameter, "label_repair", "text_explanation_1");
    }
};

const Window<UICommonTip> tip(_UI_TIP);
const Window<UICommonTipOneBtn> notice(_UI_TIP_ONE);
const Window<UICommonTipTwoBtn> question(_UI_TIP_TWO);
const Window<UICommonResultWithTitle> result(_UI_COMMON_RESULT);
const Window<UICommonRules> rules(_UI_COMMON_RULES);

}  // namespace
