/*
 * Puts short-lived numbers and labels on a ship's node, whose own action sequences move, fade and
 * remove them, so callers keep no handle. Damage and crew losses are found again by their tag on
 * the ship, and a number that is still open grows instead of getting a second one beside it.
 * Gains, repairs and announcements make new nodes on each call.
 */
#include "ui/screens/battle/floating_texts.h"

#include "data/sums.h"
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
constexpr int DAMAGE_TAKEN = 1, SAILORS_LOST = 2;  // the tags of their sums

// The balls of a salvo add to one number: one for each would hide the ship.
class Sum : public NumberText {
public:
    explicit Sum(const Digits& digits) : NumberText("", digits.picture, digits.cell, '/') {}

    // A positive total gets the sign in front: 30 and then 12 give "/42". Zero gives a plain "0".
    void grow(int by) {
        amount = limitedSum(amount, by);
        setString((amount > 0 ? "/" : "") + std::to_string(amount));
    }

private:
    int amount = 0;
};

RefPtr<Sum> number(int amount, const Digits& digits) {
    const auto sum = make<Sum>(digits);
    sum->grow(amount);
    return sum;
}

act::Ptr rise(float height, double seconds) {
    return act::ease(act::Curve::quinticOut, act::moveBy({0, height}, seconds));
}

// It comes late, to leave room for the damage. Until then it can grow.
void crewChange(Node& ship, Sum* count, const char* iconPath, Point place) {
    const auto icon = make<Sprite>(iconPath);
    icon->setPosition({-icon->size().width / 2, count->size().height / 2});
    count->add(icon);
    count->setPosition(place);
    count->setOpacity(0);
    // Without its tag crewLoss no longer finds the number, so a loss after 1.9 seconds starts a
    // new one and leaves the visible one alone. The whole sequence takes 1.9 + 0.1 + 2 = 4
    // seconds.
    const act::Ptr close = act::call([count] { count->setTag(Node::NO_TAG); });
    count->run(act::sequence(act::wait(1.9), close, act::fadeIn(0.1), rise(30, 2), act::removeSelf()));
    ship.add(count, SAILORS_Z);
}

void crewLoss(Node& ship, int sailors, Point place) {
    if (sailors == 0) return;
    // The found number keeps its place and its clock, so the given place matters only for a new
    // one.
    if (auto* sum = as<Sum>(ship.child(SAILORS_LOST))) return sum->grow(sailors);
    const auto count = number(sailors, DAMAGE);
    count->setTint(BLOOD);
    count->setTag(SAILORS_LOST);
    crewChange(ship, count, "ship/battle_losesailor.png", place);
}

RefPtr<Label> prizeLabel(const std::string& text) {
    const auto label = make<Label>(text, "", 24);
    label->setColour(PRIZE);
    label->setOutline(BLACK, 4);
    return label;
}

// The rise and the fade start together and last as long as the longer one, 1.2 + 0.3 seconds. With
// a delay of 4 the sign goes after 4 + 0.3 + 1.5 = 5.8 seconds.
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
    constexpr int FADING = 1;
    if (amount == 0) return;
    auto* sum = as<Sum>(ship.child(DAMAGE_TAKEN));
    if (!sum) {
        const auto made = make<Sum>(DAMAGE);
        made->setPosition({float(randomInt(-15, 15)), -20});  // it ends below the crew's number
        // This runs without a tag, so that stopping the fade below does not halt the climb.
        made->run(rise(60, 1.5));
        ship.add(made, DAMAGE_Z, DAMAGE_TAKEN);
        sum = made;
    }
    sum->grow(amount);
    // The critical digits stay for the rest of this sum, even when ordinary hits follow.
    if (isCritical) sum->setCells(CRITICAL.picture, CRITICAL.cell, '/');
    // The hit may come while the number already fades. It is made opaque again, and its 1.5
    // seconds start anew.
    sum->setOpacity(255);
    sum->stopTag(FADING);
    sum->run(act::sequence(act::wait(1.5), act::fadeOut(0.3), act::removeSelf()), FADING);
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

// The number gets no tag, so two captures are never added together.
void playCaptureEffect(Node& ship, int sailors) {
    const auto count = number(sailors, GAIN);
    count->setAnchor({0, 0});
    crewChange(ship, count, "ship/battle_getsailor.png", {40, 30});
}

void plunder(Node& ship, int food) {
    // A crew number started at the same moment has just gone by then. The picture and the text
    // share the delay and so move as one.
    constexpr double DELAY = 4;
    announce(ship, make<Sprite>("ship/battle_getsupply.png"), {-20, 30}, DELAY);
    announce(ship, prizeLabel("+" + std::to_string(food)), {20, 30}, DELAY);
}

void prize(Node& ship, double delay) {
    announce(ship, prizeLabel(ui::phrase("TIP_FIGHTING_MAINSHIP_CAPTURED")), {0, 30}, delay);
}

void holdingFire(Node& flagship) {
    const auto label = make<Label>(ui::phrase("TIP_FIGHTING_MAINSHIP_UNLOCK"), "", 20);
    label->setColour({255, 0, 0});
    label->setOutline({255, 255, 255}, 2);
    label->setY(120);
    label->setOpacity(0);
    label->run(act::sequence(act::fadeIn(0.5), act::wait(1), act::fadeOut(0.5), act::removeSelf()));
    flagship.add(label, ABOVE_ALL);
}

}  // namespace floating
