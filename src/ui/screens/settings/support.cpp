#include "app/platform/utils.h"
#include "data/models/hero.h"
#include "data/static/records/start.h"
#include "engine/files/settings.h"
#include "engine/ui/editbox.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/lists.h"
#include "ui/framework/texts.h"
#include "ui/screens/settings/settings.h"

namespace {

constexpr const char* NOTIFICATION_PAGE = "settings/navrelUI_settings_notification.csb";
constexpr const char* CATEGORY_PAGE = "settings/navrelUI_settings_help_customservice.csb";
constexpr const char* WRITING_PAGE = "settings/navrelUI_settings_help_customservice_write.csb";
constexpr const char* FEEDBACK = "textfield_content";

// The server counts the categories from 1.
constexpr const char* CATEGORY_BUTTONS[] = {
    "button_account", "button_billing", "button_bug", "button_feedback"};

// The Java side shows the notifications, and keeps its own copy of the switches.
void showNotificationSwitch(Widget* row, const SDPushNotification& kind) {
    const bool on = settings().getBool(kind.Key, true);
    Utils::SaveBoolSetting(kind.Key, on);
    ui::setDict(row, "label_content", kind.IDStr);
    auto* box = ui::find<CheckBox>(row, "checkbox");
    if (!box) return;
    box->setSelected(on);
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

const ReplyTable<UISetting> UISetting::supportReplies = {
    on<wire::SendCustomServiceInfoResult>(&UISetting::feedbackTaken),
};

void UISetting::openPushNotification() {
    ui::fillList(openView(NOTIFICATION_PAGE), "listview_content", "panel_content",
        SDPushNotification::GetIntTable(), showNotificationSwitch);
}

void UISetting::openCustomService() {
    Widget* page = openView(CATEGORY_PAGE);
    int category = 1;
    for (const char* button : CATEGORY_BUTTONS) {
        ui::onTap(page, button, [this, category] { customServiceFeedBack(category); });
        ++category;
    }
    ui::setLook(page, "button_notification", Look::grey);
}

void UISetting::customServiceFeedBack(int category) {
    Widget* page = openView(WRITING_PAGE);
    ui::onTap(page, "button_send", [this, category] { sendFeedback(category); });
    ui::hide(page, "image_pulldown");
    if (auto* field = ui::find<TextEntry>(page, FEEDBACK)) {
        field->setPlaceholder(ui::tip("TIP_SETTING_CUSTOMSERVICE_FEEDBACK_CONTENT"));
        field->placeholderLettering().setColour({46, 29, 14, 128});
    }
}

void UISetting::sendFeedback(int category) {
    Widget* page = getViewRoot(WRITING_PAGE);
    const std::string text = ui::textOf(page, FEEDBACK);
    if (ui::illegal_character_check(text)) {
        ui::setText(page, FEEDBACK, "");
        return UIInform::openConfirmYes(*this, "TIP_INPUT_ILLEGAL_CHARACTER");
    }
    if (text.empty()) return UIInform::openConfirmYes(*this, "TIP_SETTING_CUSTOMSERVICE_CONTENT_EMPTY");
    protocol().sendCustomServiceInfo(category, text, "", this);  // no address goes with it
    closeView(WRITING_PAGE);
}

void UISetting::feedbackTaken() {
    UIInform::openViewAutoClose(*this, "TIP_SETTING_FEEDBACK_ANSWER");
}
