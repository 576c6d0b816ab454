/*
 * Lets a text stand in its label when it fits, and otherwise runs a copy of it through a clipping
 * panel. The panel is added to the label's parent under a fixed name, by which later calls find or
 * remove it. That name allows one running text for each parent. scrollText measures against the
 * label's own box, setSignTitle against the parent's size.
 */
#include "ui/framework/marquee.h"

#include "engine/actions/actions.h"

namespace ui {

namespace {

constexpr const char *WINDOW = "ClippingNodeClone", *RUNNER = "label_running";
constexpr float UNITS_A_SECOND = 60;

void runThrough(const Rect& place, Text& label, const std::string& text) {
    Node& ground = *label.parent();
    label.setVisible(false);
    // The same text runs on undisturbed, so a screen that refreshes often does not throw it back
    // to the start.
    if (const auto* runs = find<Text>(ground.child<Widget>(WINDOW), RUNNER); runs && runs->string() == text)
        return;
    stopScrolling(&label, "");

    const RefPtr<Panel> window = make<Panel>();
    window->setName(WINDOW);
    window->setClip(true);
    window->setSize({place.width, place.height});
    window->setPosition(place.origin());
    ground.add(window);

    const RefPtr<Text> runner = make<Text>(text, label.font(), label.fontSize());
    const Point start = {place.width, place.height / 2};
    // The runner starts just beyond the right edge and must leave wholly at the left. A place of
    // 200 and a text of 400 make a way of 600, which takes 10 seconds; then it is put back.
    const float way = place.width + runner->size().width;
    runner->setName(RUNNER);
    runner->setColour(label.colour());
    runner->setAnchor({0, 0.5f});
    runner->setPosition(start);
    runner->run(act::forever(act::sequence(act::moveBy({-way, 0}, way / UNITS_A_SECOND), act::place(start))));
    window->add(runner);
}

Text* placedLabel(Widget* view, std::string_view path) {
    auto* label = find<Text>(view, path);
    return label && label->parent() ? label : nullptr;
}

}  // namespace

void scrollText(Widget* view, std::string_view path, const std::string& text) {
    Text* label = placedLabel(view, path);
    if (!label) return;
    // A text made without a box shows how wide the string is on one line, whatever the label's
    // box.
    if (make<Text>(text, label->font(), label->fontSize())->size().width > label->bounds().width)
        return runThrough(label->bounds(), *label, text);
    stopScrolling(label, "");
    label->setString(text);
    label->setVisible(true);
}

void stopScrolling(Widget* view, std::string_view path) {
    const Text* label = placedLabel(view, path);
    if (Node* window = label ? label->parent()->child(WINDOW) : nullptr) window->remove();
}

void setSignTitle(Widget* view, std::string_view path, const std::string& text) {
    constexpr float FONT_SIZE = 20, MARGIN = 10;
    Text* label = placedLabel(view, path);
    if (!label) return;
    label->setFontSize(FONT_SIZE);
    label->setString(text);
    const Size sign = label->parent()->size();
    // Compares whole units, so a text of 120.6 still stands on a sign of 120.2.
    if (int(label->size().width) > int(sign.width)) {
        // The strip is centred on the label's height: with y at 30 and a sign 50 high, bottom is
        // 5.
        const float bottom = label->position().y - sign.height / 2;
        return runThrough({MARGIN, bottom, sign.width - 2 * MARGIN, sign.height}, *label, text);
    }
    stopScrolling(label, "");
    label->setVisible(true);
}

}  // namespace ui
