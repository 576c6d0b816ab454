/*
 * Builds message boxes in code from single nodes. The three createTip functions share addLabel,
 * and only the one that takes Buttons adds a shade and buttons. Each button is bound to a callback
 * that removes the box and then runs the public action, which can be set at any time before the
 * tap.
 */
#include "ui/common/dialogs/tips.h"

#include "engine/core/app.h"
#include "engine/graphics/sprite.h"
#include "engine/scene/scene.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char *POSITIVE = "button_positive", *NEGATIVE = "button_negative";
constexpr float BUTTON_X = 80, BUTTON_Y = -80;

}  // namespace

RefPtr<UITips> UITips::createTip() {
    const auto tip = make<UITips>();
    const Size size = tip->addBackground()->size();
    tip->addLabel("", {size.width * 0.8f, size.height * 0.8f})->setFontSize(24);
    return tip;
}

RefPtr<UITips> UITips::createTip(const std::string& message, Size size) {
    const auto tip = make<UITips>();
    tip->addLabel(message, size);
    return tip;
}

RefPtr<UITips> UITips::createTip(const std::string& message, Buttons buttons) {
    const auto tip = make<UITips>();
    tip->setPosition(DESIGN_SIZE.centre());
    tip->setScale({1.6f, 1.5f});

    // The box stands at the window's centre, so the shade is moved back by as much to reach the
    // corner. That offset grows with the box's scale, 1.6 sideways, so the shade starts outside
    // the window and not short of it. Its listener has no handlers and only swallows touches.
    const auto shade = make<ColourLayer>(Colour{0, 0, 0, 90});
    shade->setPosition(-DESIGN_SIZE.centre());
    listen(*shade, {}, Swallow::yes);
    tip->add(shade);

    Node* background = tip->addBackground();
    background->setScale({0.56f, 0.5f});
    Text* label = tip->addLabel(message, {background->size().width * 0.4f, 150});
    label->setAlign(Align::centre);
    label->setVerticalAlign(VerticalAlign::centre);
    label->setColour({0, 0, 0});

    // A single button stands in the middle at 0; of two, the positive one is at 80 and the
    // negative one at -80.
    tip->addButton(POSITIVE, "npc.png", buttons == Buttons::one ? 0 : BUTTON_X, &UITips::positiveCallback);
    if (buttons != Buttons::one) tip->addButton(NEGATIVE, "npc_no.png", -BUTTON_X, &UITips::negativeCallback);
    return tip;
}

void UITips::setPositiveText(const std::string& text) {
    ui::setText(child<Widget>(POSITIVE), "", text);
}

// Needs a box made with two buttons, for otherwise no child has this name.
void UITips::setNegativeText(const std::string& text) {
    ui::setText(child<Widget>(NEGATIVE), "", text);
}

Node* UITips::addBackground() {
    const auto background = make<Sprite>("dia_bg.png");
    add(background);
    return background;
}

Text* UITips::addLabel(const std::string& message, Size size) {
    const auto label = make<Text>(message);
    label->setName("label_message");
    label->setSize(size);
    add(label);
    return label;
}

void UITips::addButton(const char* name, const std::string& picture, float x, void (UITips::*handler)()) {
    const auto button = make<Button>(picture);
    button->setName(name);
    button->setPosition({x, BUTTON_Y});
    button->setScale(0.5f);
    add(button);
    ui::onTap(button, "", std::bind_front(handler, this));
}

void UITips::positiveCallback() {
    remove();
    // Calling an empty std::function would throw, so a box without this action just closes.
    if (m_positiveAction) m_positiveAction();
}

void UITips::negativeCallback() {
    remove();
    if (!m_negativeAction) return app().quit();
    m_negativeAction();
}
