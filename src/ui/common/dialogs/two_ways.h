// The small dialog that offers two ways out of a trouble. All texts are keys of the tips table.
#pragma once
#include "ui/framework/dialog.h"
#include "ui/framework/widgets.h"

namespace ui {

struct Way {
    const char* title;
    std::function<void()> go;
};

inline Widget* offerWays(Node& owner, const char* text, const Way& left, const Way& right) {
    Widget* dialog = openDialog(owner, "common/navrelUI_common_confirm_textbtn.csb");
    setPhrase(dialog, "label_content", text);
    setPhrase(dialog, "button_game_reconn", left.title);
    setPhrase(dialog, "button_game_exit", right.title);
    show(dialog, "button_close");
    onAnswer(dialog, "button_close");
    onAnswer(dialog, "button_game_reconn", left.go);
    onAnswer(dialog, "button_game_exit", right.go);
    return dialog;
}

}  // namespace ui
