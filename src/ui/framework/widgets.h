// Short ways to fill a view. A widget is given by its name, which is looked for among the children first and
// then anywhere below; "a/b" does so twice, and "" is the view itself. What is not there is left alone.
#pragma once
#include <concepts>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "engine/ui/controls.h"
#include "ui/framework/sounds.h"

namespace ui {

Widget* find(Widget* view, std::string_view path);

template <class T>
T* find(Widget* view, std::string_view path) {
    return as<T>(find(view, path));
}

// Any widget.
void show(Widget* view, std::string_view path, bool visible = true);
void hide(Widget* view, std::string_view path);
void show(Widget* view, std::initializer_list<std::string_view> paths, bool visible = true);
void hide(Widget* view, std::initializer_list<std::string_view> paths);
void setPosition(Widget* view, std::string_view path, Point position);
void setTag(Widget* view, std::string_view path, int tag);
void setTouchable(Widget* view, std::string_view path, bool touchable);
void setBright(Widget* view, std::string_view path, bool bright);  // the look alone
void setActive(Widget* view, std::string_view path, bool active);  // bright and touchable, or neither
void setLook(Widget* view, std::string_view path, Look look);
void run(Widget* view, std::string_view path, const RefPtr<Action>& action);
void onTap(Widget* view, std::string_view path, std::function<void()> then, Sound sound = Sound::click);

// A whole tree. What lies in a "button_...", "checkbox_..." or "slider_..." is left as it is.
void setTouchabedForChildren(Widget* view, std::string_view path, bool touchable);

// Of the children of `parent`, the one of that name shows and takes touches, and the others do neither.
void setOnlyoneDialogVisibleFromParent(Widget* parent, std::string_view dialog);

// Texts: of a label or a text field; of a button its caption, or else its title.
// Numbers have their thousands apart, here and in placeholders. numbers.h has the other notations.
void setText(Widget* view, std::string_view path, const std::string& text);
void setNumber(Widget* view, std::string_view path, int64_t number);
void setPhrase(Widget* view, std::string_view path, std::string_view key);  // the text of a key
void setColour(Widget* view, std::string_view path, Colour colour);
void setOutline(Widget* view, std::string_view path, int width);  // a black one
std::string textOf(Widget* view, std::string_view path);          // "" when there is none

// A smaller font for a text that its box can't hold: on one line, or wrapped.
void shrinkToWidth(Widget* view, std::string_view path);
void shrinkToHeight(Widget* view, std::string_view path);

void setPicture(
    Widget* view, std::string_view path, const std::string& picture);  // image, button, panel, bar
void setPercent(Widget* view, std::string_view path, float percent);   // bar, slider
void setSelected(Widget* view, std::string_view path, bool selected);

// Buttons of which one is chosen. That one is dark and has a text colour of its own. It can't be touched,
// unless the server has refused something meanwhile: its page may lack what it shows. With another choice the
// lists of the view begin at their top.
struct Tabs {
    Colour chosen, other;

    void choose(Widget* bar, std::string_view button) const;
};

// The text of a key, whichever table has it. A finished text comes back as it is.
std::string phrase(std::string_view key);

std::string numSegment(int64_t number);  // 1,234,567

struct Placeholder {
    std::string_view name;
    std::string value;

    Placeholder(std::string_view name, std::string value) : name(name), value(std::move(value)) {}

    Placeholder(std::string_view name, std::integral auto number)
        : name(name), value(numSegment(int64_t(number))) {}
};

// fill(phrase(key), {{"[player]", name}, {"[num]", 3}}). What is put in is not searched again.
using Placeholders = std::initializer_list<Placeholder>;
std::string fill(std::string_view text, Placeholders placeholders);

// The text of a key, filled in.
void setPhrase(Widget* view, std::string_view path, std::string_view key, Placeholders placeholders);

}  // namespace ui
