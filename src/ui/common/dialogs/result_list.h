// The two views in which a screen tells how something turned out: a list of amounts, or a title and a text.
// Their button closes them, and then the function runs.
#pragma once
#include <functional>
#include <span>
#include <string>

class UIBasicLayer;
class Widget;

namespace ui {

struct ResultRow {
    std::string caption, amount, icon;
};

// Titles and texts are finished ones. The list's view is null without its file.
Widget* openResultList(UIBasicLayer& owner, const std::string& title, std::span<const ResultRow> rows,
    std::function<void()> then = nullptr);
void openResultText(UIBasicLayer& owner, const std::string& title, const std::string& text);

// A row of money below those of the list: silver, or with its icon gold.
void appendReward(Widget* view, int64_t amount, const std::string& icon = "");

}  // namespace ui
