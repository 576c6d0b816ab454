#include "ui/screens/battle/floating_texts.h"

#include "engine/actions/actions.h"
#include "engine/core/random.h"
#include "engine/graphics/sprite.h"
#include "engine/text/label.h"
#include "ui/framework/widgets.h"

namespace floating {

namespace {

// Their first cell, "/", is the sign.
struct Digits {
    const char* picture;
    Size cell;
};

constexpr Digits DAMAGE = {"fonts/damage_total.png", {20, 26}}, CRITICAL = {"fonts/crit_total.png", {30, 32}};
constexpr Digits GAIN = {"fonts/add_total.png", {30, 32}};
constexpr Colour BLOOD = {250, 54, 54}, PRIZE = {0, 230, 108}, BLACK = {0, 0, 0};
constexpr int SAILORS_Z = 10, DAMAGE_Z = 50, ABOVE_ALL = 100;
constexpr int LINES = 4;

RefPtr<NumberText> number(int amount, const Digits& digits) {
    return make<NumberText>(
        (amount > 0 ? "/" : "") + std::to_string(amount), digits.picture, digits.cell, '/');
}

// Below those of its kind that still rise, or the hits of a salvo could not be read.
void addLine(Node& ship, NumberText* text, int z) {
    const auto tagOf = [z](int line) { return z * LINES + line; };
    int line = 0;
    while (line < LINES - 1 && ship.child(tagOf(line))) ++line;
    text->setY(text->position().y - float(line) * text->size().height);
    ship.add(text, z, tagOf(line));
}

act::Ptr rise(float height, double seconds) {
    return act::ease(act::Curve::quinticOut, act::moveBy({0, height}, seconds));
}

// It comes late, to leave room for the damage.
void crewChange(Node& ship, NumberText* count, const char* iconPath, Point place) {
    const auto icon = make<Sprite>(iconPath);
    icon->setPosition({-icon->size().width / 2, count->size().height / 2});
    count->add(icon);
    count->setPosition(place);
    count->setOpacity(0);
    count->run(act::sequence(act::wait(1.9), act::fadeIn(0.1), rise(30, 2), act::removeSelf()));
    addLine(ship, count, SAILORS_Z);
}

void crewLoss(Node& ship, int sailors, Point place) {
    if (sailors == 0) return;
    const auto count = number(sailors, DAMAGE);
    count->setTint(BLOOD);
    crewChange(ship, count, "ship/battle_losesailor.png", place);
}

RefPtr<Label> prizeLabel(const std::string& text) {
    const auto label = make<Label>(text, "", 24);
    label->setColour(PRIZE);
    label->setOutline(BLACK, 4);
    return label;
}

void announce(Node& ship, Node* sign, Point place, double delay) {
    sign->setPosition(place);
    sign->setOpacity(0);
    const act::Ptr fade = act::sequence(act::wait(1.2), act::fadeOut(0.3));
    sign->run(act::sequence(
        act::wait(delay), act::fadeIn(0.3), act::together(rise(50, 1), fade), act::removeSelf()));
    ship.add(sign, ABOVE_ALL);
}

}  // namespace

void damage(Node& ship, int amount, bool isCritical) {
    if (amount == 0) return;
    const auto text = number(amount, isCritical ? CRITICAL : DAMAGE);
    text->setPosition({float(randomInt(-15, 15)), -20});  // it ends below the crew's number
    const act::Ptr flight =
        act::together(act::moveBy({0, 60}, 1.5), act::sequence(act::wait(1.8), act::fadeOut(0.3)));
    text->run(act::sequence(act::ease(act::Curve::quinticOut, flight), act::removeSelf()));
    addLine(ship, text, DAMAGE_Z);
}

void repairShipEffice(Node& ship, int amount) {
    const auto text = number(amount, GAIN);
    text->setOpacity(0);
    text->run(act::sequence(act::fadeIn(0.2), rise(40, 0.8), act::removeSelf()));
    ship.add(text, ABOVE_ALL);
}

void DiedSailorExpress(Node& ship, int sailors) {
    crewLoss(ship, sailors, {float(randomInt(-15, 15)), 0});
}

void createFonts(Node& ship, int sailors) {
    crewLoss(ship, sailors, {});
}

void playCaptureEffect(Node& ship, int sailors) {
    const auto count = number(sailors, GAIN);
    count->setAnchor({0, 0});
    crewChange(ship, count, "ship/battle_getsailor.png", {40, 30});
}

void plunder(Node& ship, int food) {
    constexpr double DELAY = 4;
    announce(ship, make<Sprite>("ship/battle_getsupply.png"), {-20, 30}, DELAY);
    announce(ship, prizeLabel("+" + std::to_string(food)), {20, 30}, DELAY);
}

void prize(Node& ship, double delay) {
    announce(ship, prizeLabel(ui::tip("TIP_FIGHTING_MAINSHIP_CAPTURED")), {0, 30}, delay);
}

void holdingFire(Node& flagship) {
    const auto label = make<Label>(ui::tip("TIP_FIGHTING_MAINSHIP_UNLOCK"), "", 20);
    label->setColour({255, 0, 0});
    label->setOutline({255, 255, 255}, 2);
    label->setY(120);
    label->setOpacity(0);
    label->run(act::sequence(act::fadeIn(0.5), act::wait(1), act::fadeOut(0.5), act::removeSelf()));
    flagship.add(label, ABOVE_ALL);
}

}  // namespace floating
