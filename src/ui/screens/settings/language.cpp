// The language picker: every language on offer that has texts, the chosen one checked. A choice holds from
// the next start.
#include "data/static/language.h"

#include "core/doors/login.h"
#include "core/doors/settings.h"
#include "core/platform/utils.h"
#include "data/static/records/start.h"
#include "engine/files/settings.h"
#include "ui/common/translations.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr float INVITATION_BAR_MARGIN = 11;

class UISettingLanguage : public IUIBase {
    static const ButtonTable<UISettingLanguage> buttons;

    void OnShow() override {
        use(buttons);
        showLanguage(Utils::getLanguage());
    }

    void showLanguage(int language);
    void describe(const SDMorelanguage& language);
    void choose(Widget& row);
};

const ButtonTable<UISettingLanguage> UISettingLanguage::buttons = {
    {"panel_language", &UISettingLanguage::choose},
    {"button_close", &UISettingLanguage::CloseMe},
    {"button_apply", [](UISettingLanguage&) { openTranslationPage(); }},
};

// Fills the whole list anew, both when the window shows and after a choice, and that is how the
// check mark moves. The language comes in as a parameter, so the caller decides which row is
// checked.
void UISettingLanguage::showLanguage(int language) {
    std::vector<SDMorelanguage> readable;
    // A language without a code is listed unconditionally; one with a code must have texts of its
    // own.
    for (const SDMorelanguage& offered : SDMorelanguage::GetIntTable())
        if (GetLangCodeStr(offered.type).empty() || hasTextsOfItsOwn(offered.type))
            readable.push_back(offered);
    ui::fillList(m_mainWidget, "listview_language", "panel_language1", readable,
        [&](Widget* row, const SDMorelanguage& offered) {
            // The tag is how choose learns which language a row stands for.
            row->setTag(offered.type);
            SetCallbackForWidget(row);
            ui::setPhrase(row, "label_Language1", offered.name);
            // The box only displays the state. With its touch off, the row takes the tap.
            ui::setTouchable(row, "checkbox_1", false);
            ui::setSelected(row, "checkbox_1", offered.type == language);
            // The description follows the checked row. If the language is not in the list, no row
            // is checked and the texts beside it stay as they were.
            if (offered.type == language) describe(offered);
        });
    ui::addListViewBar(m_mainWidget, "listview_language");
    ui::addListViewBar(m_mainWidget, "image_myrank_bg/listview_1", "image_pulldown_0", INVITATION_BAR_MARGIN);
}

void UISettingLanguage::describe(const SDMorelanguage& language) {
    ui::setPhrase(m_mainWidget, "label_1_2", language.name);
    ui::setPhrase(m_mainWidget, "label_1_2_0", language.content);
    ui::SetTextContentSize(m_mainWidget, "label_1_2_0");

    Widget* invitation = ui::find(m_mainWidget, "image_myrank_bg");
    ui::setPhrase(invitation, "label_you_rank", language.translation_title);
    ui::setPhrase(invitation, "button_apply", language.translation_button);

    ui::setItemParagraph(
        invitation, "listview_1/Panel_1/label_you_rank_num", ui::phrase(language.translation_content));
}

void UISettingLanguage::choose(Widget& row) {
    // Read first, because showLanguage refills the list that this row belongs to.
    const int language = row.tag();
    settings().setInt(Utils::LANGUAGE_KEY, language);
    // Written out at once, since the choice is needed at the next start.
    settings().flush();
    showLanguage(language);
    // Languages without texts of their own are saved and checked like the others, but nothing is
    // told of a translation.
    if (hasTextsOfItsOwn(language)) doors::tellOfTranslation(language);
}

// Ties the class to the id under which the settings push this window.
const Window<UISettingLanguage> window(_UI_SETTING_LANGUAGE);

}  // namespace
