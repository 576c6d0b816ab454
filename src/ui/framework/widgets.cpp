/*
 * Reaches the widgets of a view by path and changes them. find resolves the path, and an empty one
 * means the view itself, so each helper also works on a widget already at hand. A missing widget
 * is passed over; those setters that would lose content for the player also log it. Texts go
 * through letteringOf, which hides where a button keeps its caption. Tabs marks the chosen button
 * with a child node and reads that mark at the next choice.
 */
#include "ui/framework/widgets.h"

#include <algorithm>

#include "core/doors/session.h"
#include "core/events.h"
#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "engine/core/log.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "ui/framework/audio.h"

namespace ui {

namespace {

Lettering* letteringOf(Widget* widget) {
    auto* button = as<Button>(widget);
    if (!button) return as<Text>(widget);
    // Some buttons carry their caption as a first child instead of a title. That child counts only
    // while the title is empty; otherwise a new text would stand beside the old title.
    Text* caption =
        button->childCount() && button->title().empty() ? as<Text>(button->children()[0]) : nullptr;
    return caption ? caption : &button->titleLettering();
}

// Tells setTouchabedForChildren where to stop going deeper.
bool isControl(const Node& node) {
    const std::string& name = node.name();
    return name.starts_with("button_") || name.starts_with("checkbox_") || name.starts_with("slider_");
}

// What was meant for a widget that the view lacks is lost to the player, so the log tells of it.
Widget* findToFill(Widget* view, std::string_view path) {
    Widget* widget = find(view, path);
    // A null view is not logged: there is no name to report, and the caller had nothing to fill.
    if (view && !widget)
        logOnce("Widget %s is missing in %s", std::string(path).c_str(), view->name().c_str());
    return widget;
}

// Part of a chosen tab.
class SecondTry : public Node, public NRBasicObject {
public:
    // chosenTab recognises the chosen tab by a child of this name.
    static constexpr const char* NAME = "second try";

    SecondTry() {
        setName(NAME);
        // A chosen tab takes no taps, so after a refused request the player could not ask again;
        // this opens it once more. The parent is looked up when the event comes, since in the
        // constructor there is none yet.
        NREventManager::RegEvent0(
            EVT_REQUEST_REFUSED, [this] { setTouchable(as<Widget>(parent()), "", true); }, this);
    }
};

const Node* chosenTab(const Node& bar) {
    for (const RefPtr<Node>& child : bar.children())
        if (child->child(SecondTry::NAME)) return child;
    return nullptr;
}

void scrollListsUp(const Node& view) {
    for (const RefPtr<Node>& child : view.children()) {
        // Such a child is a bar of tabs. It is left out with all below it, so a bar that scrolls
        // stays where the player moved it.
        if (chosenTab(*child)) continue;
        if (auto* list = as<ScrollView>(child)) list->jumpTo(Edge::top);
        scrollListsUp(*child);
    }
}

// Climbs as long as the parent is a widget, and so ends at the topmost one of an unbroken chain.
const Node& viewAround(const Node& part) {
    const Node* view = &part;
    while (as<Widget>(view->parent())) view = view->parent();
    return *view;
}

}  // namespace

Widget* find(Widget* view, std::string_view path) {
    // For "panel/button_ok" the first round looks up "panel" and drops six characters, the second
    // looks up "button_ok". No slash follows there, so the cut is limited to what is left and the
    // empty path ends the loop. A name not found ends it with null.
    while (view && !path.empty()) {
        const size_t end = std::min(path.find('/'), path.size());
        view = view->lookUp<Widget>(path.substr(0, end));
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return view;
}

void show(Widget* view, std::string_view path, bool visible) {
    if (Widget* widget = find(view, path)) widget->setVisible(visible);
}

void hide(Widget* view, std::string_view path) {
    show(view, path, false);
}

void show(Widget* view, std::initializer_list<std::string_view> paths, bool visible) {
    for (const std::string_view path : paths) show(view, path, visible);
}

void hide(Widget* view, std::initializer_list<std::string_view> paths) {
    show(view, paths, false);
}

void setPosition(Widget* view, std::string_view path, Point position) {
    if (Widget* widget = find(view, path)) widget->setPosition(position);
}

void setTag(Widget* view, std::string_view path, int tag) {
    if (Widget* widget = find(view, path)) widget->setTag(tag);
}

void setTouchable(Widget* view, std::string_view path, bool touchable) {
    if (Widget* widget = find(view, path)) widget->setTouchable(touchable);
}

void setBright(Widget* view, std::string_view path, bool bright) {
    if (Widget* widget = find(view, path)) widget->setBright(bright);
}

void setActive(Widget* view, std::string_view path, bool active) {
    Widget* widget = find(view, path);
    if (!widget) return;
    widget->setBright(active);
    widget->setTouchable(active);
}

void setLook(Widget* view, std::string_view path, Look look) {
    if (Widget* widget = find(view, path)) widget->setLook(look);
}

void run(Widget* view, std::string_view path, const RefPtr<Action>& action) {
    if (Widget* widget = find(view, path)) widget->run(action);
}

void onTap(Widget* view, std::string_view path, std::function<void()> then, Sound sound) {
    Widget* widget = find(view, path);
    if (!widget) return;
    widget->setTouchable(true);
    widget->onTouch([then = std::move(then), sound](Widget&, TouchPhase phase) {
        // Only a completed tap counts. The sound plays even if there is nothing to call.
        if (phase != TouchPhase::ended) return;
        audio().vplayButtonEffect(sound);
        if (then) then();
    });
}

void setTouchabedForChildren(Widget* view, std::string_view path, bool touchable) {
    Widget* widget = find(view, path);
    if (!widget) return;
    widget->setTouchable(touchable);
    for (Node* child : widget->childrenInPlace()) {
        // A control is switched itself, but its inner parts are left alone. Children that are not
        // widgets turn into null and end the branch.
        if (isControl(*child))
            setTouchable(as<Widget>(child), "", touchable);
        else
            setTouchabedForChildren(as<Widget>(child), "", touchable);
    }
}

// A name that no child bears hides them all, yet the parent stays visible and takes touches.
void setOnlyoneDialogVisibleFromParent(Widget* parent, std::string_view dialog) {
    if (!parent) return;
    parent->setVisible(true);
    parent->setTouchable(true);
    for (Node* child : parent->childrenInPlace()) {
        show(as<Widget>(child), "", child->name() == dialog);
        setTouchabedForChildren(as<Widget>(child), "", child->name() == dialog);
    }
}

// The kinds are tried in turn, and a widget that can show no text is left unchanged. textOf reads
// in the same order, so it returns what was set here.
void setText(Widget* view, std::string_view path, const std::string& text) {
    Widget* widget = findToFill(view, path);
    if (Lettering* lettering = letteringOf(widget)) return lettering->setString(text);
    if (auto* digits = as<NumberText>(widget)) return digits->setString(text);
    if (auto* entry = as<TextEntry>(widget)) entry->setText(text);
}

void setNumber(Widget* view, std::string_view path, int64_t number) {
    // A NumberText gets the bare digits, 1234567 as "1234567"; other widgets get the form that
    // numSegment makes.
    const bool hasOnlyDigits = as<NumberText>(find(view, path));
    const std::string text = hasOnlyDigits ? std::to_string(number) : numSegment(number);
    setText(view, path, text);
}

void setPhrase(Widget* view, std::string_view path, std::string_view key) {
    setText(view, path, phrase(key));
}

void setColour(Widget* view, std::string_view path, Colour colour) {
    if (Lettering* lettering = letteringOf(find(view, path))) lettering->setColour(colour);
}

void setOutline(Widget* view, std::string_view path, int width) {
    if (Lettering* lettering = letteringOf(find(view, path))) lettering->setOutline({0, 0, 0}, width);
}

std::string textOf(Widget* view, std::string_view path) {
    Widget* widget = find(view, path);
    if (const Lettering* lettering = letteringOf(widget)) return lettering->string();
    if (const auto* digits = as<NumberText>(widget)) return digits->string();
    const auto* entry = as<TextEntry>(widget);
    return entry ? entry->text() : "";
}

void shrinkToWidth(Widget* view, std::string_view path) {
    if (auto* label = find<Text>(view, path)) label->shrinkToWidth();
}

void shrinkToHeight(Widget* view, std::string_view path) {
    constexpr float SMALLEST_FONT = 12;
    auto* label = find<Text>(view, path);
    // The text is measured anew after each step, as a smaller font may also break into fewer
    // lines. At 12 it stops, even if the text is still too tall. The font is never raised again,
    // so a label used for a shorter text later keeps its small one.
    while (label && label->textSize().height > label->size().height && label->fontSize() > SMALLEST_FONT)
        label->setFontSize(label->fontSize() - 1);
}

void setPicture(Widget* view, std::string_view path, const std::string& picture) {
    Widget* widget = findToFill(view, path);
    // An empty name keeps the old picture. The widget is looked up before this, so a missing one
    // is logged all the same.
    if (picture.empty()) return;
    if (auto* image = as<Image>(widget)) return image->setPicture(picture);
    if (auto* button = as<Button>(widget)) return button->setPicture(picture);
    if (auto* panel = as<Panel>(widget)) return panel->setPicture(picture);
    if (auto* bar = as<Bar>(widget)) bar->setPicture(picture);
}

void setPercent(Widget* view, std::string_view path, float percent) {
    Widget* widget = findToFill(view, path);
    if (auto* bar = as<Bar>(widget)) bar->setPercent(percent);
    // A slider takes whole numbers from 0 to 100: 99.9 becomes 99, and 120 becomes 100. A bar gets
    // the value as it is.
    if (auto* slider = as<Slider>(widget)) slider->setPercent(int(std::clamp(percent, 0.f, 100.f)));
}

void setSelected(Widget* view, std::string_view path, bool selected) {
    if (auto* box = find<CheckBox>(view, path)) box->setSelected(selected);
}

void Tabs::choose(Widget* bar, std::string_view button) const {
    if (!bar) return;
    // Must run before the loop below moves the mark. The first choice and a repeated one scroll
    // nothing, so a list keeps its place when the same tab is set again.
    if (const Node* former = chosenTab(*bar); former && former->name() != button)
        scrollListsUp(viewAround(*bar));
    for (const RefPtr<Node>& child : bar->children()) {
        auto* tab = as<Button>(child);
        if (!tab) continue;
        const bool isChosen = tab->name() == button;
        setActive(tab, "", !isChosen);
        setColour(tab, "", isChosen ? chosen : other);
        // The old mark goes from every tab, even from one chosen again, so there is never more
        // than one. Choosing the same tab again also closes it to taps after a refusal had opened
        // it.
        if (Node* former = tab->child(SecondTry::NAME)) former->remove();
        if (isChosen) tab->add(make<SecondTry>());
    }
}

std::string phrase(std::string_view key) {
    return Localization::GetLocalDict(key);
}

// Goes through the text once from left to right and does not search the values put in. With A
// standing for "B" and B for "5", the text "A/B" takes "B" and goes on at "/B", so the first B is
// not replaced.
std::string fill(std::string_view text, Placeholders placeholders) {
    const auto beginsText = [&text](const Placeholder& place) {
        // An empty name would match everywhere without shortening the text, and the loop would
        // never end.
        return !place.name.empty() && text.starts_with(place.name);
    };
    std::string filled;
    while (!text.empty()) {
        // The first match in the list wins, so a longer name must stand before one that begins it:
        // with "%1" ahead of "%10", the text "%10" would be read as "%1" and a "0".
        const auto* place = std::ranges::find_if(placeholders, beginsText);
        const bool isPlace = place != placeholders.end();
        const std::string_view next = isPlace ? std::string_view(place->value) : text.substr(0, 1);
        text.remove_prefix(isPlace ? place->name.size() : 1);
        StrUtils::putIn(filled, next, text);
    }
    return filled;
}

void setPhrase(Widget* view, std::string_view path, std::string_view key, Placeholders placeholders) {
    // The phrase is looked up first and filled afterwards, so each language can put the places in
    // its own order.
    setText(view, path, fill(phrase(key), placeholders));
}

}  // namespace ui
