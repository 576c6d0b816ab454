// Says that a language was translated by players. The start window shows the short form once; with a
// language's number as its parameter it names that language and invites the player to help.
#include "core/doors/login.h"
#include "core/util/strings.h"
#include "data/static/localization.h"
#include "data/static/records/start.h"
#include "ui/common/translations.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/screens/login/shared.h"

namespace {

constexpr float SPACE_ABOVE_PARAGRAPH = 30;

std::string nameOfLanguage(int language) {
    std::string name;
    for (const SDMorelanguage& offered : SDMorelanguage::GetIntTable())
        if (offered.type == language) name = offered.name;
    return Localization::GetLocalDesc(name);
}

class UILanguageInform : public IUIBase {
    static const ButtonTable<UILanguageInform> buttons;
    int mode = 0;

    void OnParam(const std::string& parameter) override { mode = StrUtils::toInt(parameter); }

    void OnShow() override {
        use(buttons);
        const bool isAtStart = mode == login::START_NOTICE;
        ui::setDesc(m_mainWidget, "label_repair", "IDS_MORE_LANGUAGE_TITLE");
        ui::hide(m_mainWidget, "button_s_no");
        ui::show(m_mainWidget, "button_s_yes", isAtStart);
        ui::show(m_mainWidget, {"button_1", "button_2"}, !isAtStart);
        isAtStart ? showTipOne() : showTipTwo();
        ui::addListViewBar(m_mainWidget, "listview_2");
    }

    void showTipOne() {
        showParagraph("label_content_1", Localization::GetLocalDesc("TIP_MORE_LANGUAGE_START_CONTENT"));
        showParagraph("label_content_2", Localization::GetLocalDesc("TIP_MORE_LANGUAGE_START_REWARD"));
        const Widget* title = ui::find(m_mainWidget, "label_repair");
        if (Widget* yes = ui::find(m_mainWidget, "button_s_yes"); yes && title)
            yes->setX(title->position().x);
    }

    void showTipTwo() {
        const std::string content = Localization::GetLocalDict("TIP_MORE_LANGUAGE_CHOOSE_CONTENT");
        showParagraph("label_content_1", ui::fill(content, {{"[name1]", nameOfLanguage(mode)}}));
        showParagraph("label_content_2", Localization::GetLocalDesc("TIP_MORE_LANGUAGE_CHOOSE_REWARD"));
        ui::setDesc(m_mainWidget, "button_1", "IDS_MORELANGUAGE_BUTTON_SURE");
        ui::setDesc(m_mainWidget, "button_2", "IDS_MORELANGUAGE_BUTTON_HELP");
    }

    void showParagraph(const char* name, const std::string& text) {
        ui::setItemParagraph(m_mainWidget, name, text, SPACE_ABOVE_PARAGRAPH);
    }
};

const ButtonTable<UILanguageInform> UILanguageInform::buttons = {
    {"button_s_", &UILanguageInform::CloseMe},
    {"button_1", &UILanguageInform::CloseMe},
    {"button_2", [](UILanguageInform&) { openTranslationPage(); }},
};

const Window<UILanguageInform> window(_UI_LANGUAGE_INFORM);

}  // namespace
