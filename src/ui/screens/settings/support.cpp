/*
 * Offers the notification switches, the help desks, the feedback form and a plain list of the
 * built-in languages. Feedback passes through several methods: openCustomService notes the
 * category, customServiceFeedBack opens the writing page, sendFeedback checks and sends the text,
 * and feedbackTaken thanks the player when the reply comes. They share m_feedbackCategory, which
 * has to be set before anything is sent. The layer may have no page left while it waits for that
 * reply, so both outcomes end in leaveWhenEmpty.
 */
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "data/static/records/start.h"
#include "engine/files/settings.h"
#include "engine/ui/editbox.h"
#include "net/protocol.h"
#include "net/requests/service.h"
#include "ui/framework/lists.h"
#include "ui/framework/texts.h"
#include "ui/screens/settings/settings.h"
#include "wire/service.h"

namespace {

constexpr const char* NOTIFICATION_PAGE = "settings/navrelUI_settings_notification.csb";
constexpr const char* CATEGORY_PAGE = "settings/navrelUI_settings_help_customservice.csb";
constexpr const char* WRITING_PAGE = "settings/navrelUI_settings_help_customservice_write.csb";
constexpr const char* LANGUAGE_PAGE = "settings/navrelUI_settings_language.csb";
constexpr const char* FEEDBACK = "textfield_content";

// The server counts the categories from 1.
constexpr const char* CATEGORY_BUTTONS[] = {
    "button_account", "button_billing", "button_bug", "button_feedback"};
// The position of button_feedback in the list above, for a form that is opened without a choice of
// category.
constexpr int GENERAL_FEEDBACK = 4;

struct BuiltInLanguage {
    int number;
    const char* name;
};

constexpr BuiltInLanguage BUILT_IN_LANGUAGES[] = {
    {LANGUAGE_ENGLISH, "TIP_CHANGE_LANG_EN"},
    {LANGUAGE_SIMPLIFIED_CHINESE, "TIP_CHANGE_LANG_CN"},
    {LANGUAGE_TRADITIONAL_CHINESE, "TIP_CHANGE_LANG_HK"},
};

// The Java side shows the notifications, and keeps its own copy of the switches.
void showNotificationSwitch(Widget* row, const SDPushNotification& kind) {
    // A kind that was never switched counts as on.
    const bool on = settings().getBool(kind.Key, true);
    // Saved on every showing, so the Java side also learns of a default that the player has never
    // touched.
    Utils::SaveBoolSetting(kind.Key, on);
    ui::setPhrase(row, "label_content", kind.IDStr);
    auto* box = ui::find<CheckBox>(row, "checkbox");
    if (!box) return;
    box->setSelected(on);
    // The key is copied into the handler, which runs long after this call has ended.
    box->onChange([key = kind.Key](CheckBox& changed) {
        settings().setBool(key, changed.selected());
        settings().flush();
        Utils::SaveBoolSetting(key, changed.selected());
    });
}

}  // namespace

const ButtonTable<UISetting> UISetting::supportButtons = {
    {"button_notification", &UISetting::openPushNotification},
    {"button_support", [](UISetting&) { Utils::ShowFreshDesk(protocol().loginEmail(), hero().heroName); }},
    {"button_cutomer_service",
        [](UISetting&) { Utils::showCustomerService(protocol().loginEmail(), hero().heroName); }},
};

// The writing page is closed at sending, so a form that stood alone leaves an empty layer behind.
// That is why a refusal needs leaveWhenEmpty too.
const ReplyTable<UISetting> UISetting::supportReplies = {
    on<wire::SendCustomServiceInfoResult>(&UISetting::feedbackTaken, &UISetting::leaveWhenEmpty),
};

void UISetting::openPushNotification() {
    ui::fillList(openView(NOTIFICATION_PAGE), "listview_content", "panel_content",
        SDPushNotification::GetIntTable(), showNotificationSwitch);
}

void UISetting::openCustomService() {
    Widget* page = openView(CATEGORY_PAGE);
    int category = 1;
    for (const char* button : CATEGORY_BUTTONS) {
        // The number is captured by value: button_bug keeps 3 although the counter runs on to 5.
        ui::onTap(page, button, [this, category] {
            m_feedbackCategory = category;
            customServiceFeedBack(false);
        });
        ++category;
    }
    ui::setLook(page, "button_notification", Look::grey);
}

void UISetting::customServiceFeedBack(bool alone) {
    if (alone) {
        // With the main view gone the writing page is the only one, so closing it also ends the
        // settings. When not alone, the caller must have set the category already.
        closeMainView();
        m_feedbackCategory = GENERAL_FEEDBACK;
    }
    Widget* page = openView(WRITING_PAGE);
    ui::onTap(page, "button_send", [this] { sendFeedback(); });
    ui::hide(page, "image_pulldown");
    if (auto* field = ui::find<TextEntry>(page, FEEDBACK)) {
        field->setPlaceholder(ui::phrase("TIP_SETTING_CUSTOMSERVICE_FEEDBACK_CONTENT"));
        field->placeholderLettering().setColour({46, 29, 14, 128});
    }
}

void UISetting::sendFeedback() {
    Widget* page = getViewRoot(WRITING_PAGE);
    const std::string text = ui::textOf(page, FEEDBACK);
    // Both checks leave the page open for another try. Illegal text is also wiped from the field,
    // so pressing send again straight away brings the message for an empty text.
    if (ui::illegal_character_check(text)) {
        ui::setText(page, FEEDBACK, "");
        return UIInform::openConfirmYes(*this, "TIP_INPUT_ILLEGAL_CHARACTER");
    }
    if (text.empty()) return UIInform::openConfirmYes(*this, "TIP_SETTING_CUSTOMSERVICE_CONTENT_EMPTY");
    request::sendCustomServiceInfo(m_feedbackCategory, text, "", this);  // the address stays empty
    // The page closes without waiting for the answer. This is closeView and not closePage, because
    // the layer has to stay to receive the reply even when no view is left.
    closeView(WRITING_PAGE);
}

void UISetting::feedbackTaken() {
    // An empty layer is removed in the next step and would take the message with it, so the
    // message then goes to the parent. It must be opened before leaving, while there still is a
    // parent.
    UIInform::openViewAutoClose(viewCount() > 0 ? *this : *parent(), "TIP_SETTING_FEEDBACK_ANSWER");
    leaveWhenEmpty();
}

void UISetting::showLanguage(int language) {
    // An unknown number falls back to English, so there is a row to check and a name to show.
    if (std::ranges::count(BUILT_IN_LANGUAGES, language, &BuiltInLanguage::number) == 0)
        language = LANGUAGE_ENGLISH;
    Widget* page = openView(LANGUAGE_PAGE);
    ui::hide(page, {"image_myrank_bg", "image_pulldown"});  // the language window shares the file
    ui::fillList(page, "listview_language", "panel_language1", BUILT_IN_LANGUAGES,
        [&](Widget* row, const BuiltInLanguage& offered) {
            row->setTag(offered.number);
            listenTo(row);
            ui::setPhrase(row, "label_Language1", offered.name);
            ui::setTouchable(row, "checkbox_1", false);
            ui::setSelected(row, "checkbox_1", offered.number == language);
            if (offered.number == language) ui::setPhrase(page, "label_1_2", offered.name);
        });
}
