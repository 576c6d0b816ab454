// Says that a language was translated by players. The start window shows the short form once. Of a
// language just chosen it gives the name, and invites the player to help.
#include "core/doors/login.h"
#include "data/static/records/start.h"
#include "ui/common/translations.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"

namespace {

constexpr float SPACE_ABOVE_PARAGRAPH = 30;

std::string nameOfLanguage(int language) {
    std::string name;
    // The loop does not stop at the first match, so if several rows have the same type, the last
    // one gives the name.
    for (const SDMorelanguage& offered : SDMorelanguage::GetIntTable())
        if (offered.type == language) name = offered.name;
    return ui::phrase(name);
}

class UILanguageInform : public IUIBase {
public:
    explicit UILanguageInform(std::optional<int> chosen = std::nullopt) : chosen(chosen) {}

private:
    static const ButtonTable<UILanguageInform> buttons;

    // Its presence picks the form: without a value it is the short one of the start window, with
    // one the form for that language. The number itself is not tested, so a language 0 would count
    // as chosen too.
    const std::optional<int> chosen;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_repair", "IDS_MORE_LANGUAGE_TITLE");
        ui::hide(m_mainWidget, "button_s_no");
        // The two forms share one layout and have different buttons. The short form has only
        // button_s_yes, the other has button_1 and button_2, and button_s_no is hidden in both.
        ui::show(m_mainWidget, "button_s_yes", !chosen);
        ui::show(m_mainWidget, {"button_1", "button_2"}, chosen.has_value());
        chosen ? showTipTwo(*chosen) : showTipOne();
        ui::addListViewBar(m_mainWidget, "listview_2");
    }

    void showTipOne() {
        showParagraph("label_content_1", ui::phrase("TIP_MORE_LANGUAGE_START_CONTENT"));
        showParagraph("label_content_2", ui::phrase("TIP_MORE_LANGUAGE_START_REWARD"));
        const Widget* title = ui::find(m_mainWidget, "label_repair");
        // With button_s_no hidden, the remaining button would stand off to its side of the pair,
        // so it moves to the horizontal position of the title. If either widget is missing, it
        // stays where it is.
        if (Widget* yes = ui::find(m_mainWidget, "button_s_yes"); yes && title)
            yes->setX(title->position().x);
    }

    void showTipTwo(int language) {
        const std::string content = ui::phrase("TIP_MORE_LANGUAGE_CHOOSE_CONTENT");
        // The phrase has the mark [name1] where the name of the language goes, so a translation
        // can put it anywhere in the sentence.
        showParagraph("label_content_1", ui::fill(content, {{"[name1]", nameOfLanguage(language)}}));
        showParagraph("label_content_2", ui::phrase("TIP_MORE_LANGUAGE_CHOOSE_REWARD"));
        ui::setPhrase(m_mainWidget, "button_1", "IDS_MORELANGUAGE_BUTTON_SURE");
        ui::setPhrase(m_mainWidget, "button_2", "IDS_MORELANGUAGE_BUTTON_HELP");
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

constexpr _E_WINDOWS _UI_LANGUAGE_INFORM{198};
const Window<UILanguageInform> window(_UI_LANGUAGE_INFORM);

// Callers reach the notice through this door and choose the form by what they pass: nothing for
// the start window, or the number of the language just chosen.
const Hang notice(doors::tellOfTranslation, [](std::optional<int> chosen) {
    UIManager::OpenUI(_UI_LANGUAGE_INFORM, make<UILanguageInform>(chosen));
});

}  // namespace
