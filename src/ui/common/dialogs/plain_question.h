// The small dialog with a title, a text, yes and no. Both texts are finished ones.
#pragma once
#include "ui/framework/dialog.h"
#include "ui/framework/widgets.h"

namespace ui {

inline Widget* askPlainly(
    Node& owner, const std::string& title, const std::string& text, std::function<void()> yes) {
    Widget* dialog = openDialog(owner, "common/navrelUI_common_confirm.csb");
    setText(dialog, "label_repair", title);
    setText(dialog, "label_content", text);
    onAnswer(dialog, "button_s_no");
    onAnswer(dialog, "button_s_yes", std::move(yes));
    return dialog;
}

}  // namespace ui
