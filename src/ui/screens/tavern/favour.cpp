/*
 * Decorates the bar girl's portrait according to her favour and animates its growth. The lasting
 * stars and glow hang under one named node, so they can be found again and removed together. The
 * hearts are separate: each is a clone of a pattern in the portrait that rises once and removes
 * itself. The explanation view depends only on the number it is given.
 */
#include "ui/screens/tavern/favour.h"

#include <array>

#include "engine/core/random.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/sprite.h"
#include "ui/common/looks/blink_star.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

namespace {

constexpr const char* HOLDER = "favour";

struct Star {
    float scale;
    Point place;
};

// The order matters, because a lower favour uses only the first four entries.
constexpr Star STARS[] = {{2.8f, {208, 538}}, {2.2f, {345, 511}}, {2.2f, {45, 417}}, {2.2f, {395, 397}},
    {2.8f, {93, 493}}, {2.1f, {382, 452}}, {2.2f, {5, 327}}, {2.2f, {42, 97}}, {1.15f, {483, 320}}};

struct Decoration {
    int stars = 0;
    int glow = 0;  // its opacity at the brightest
};

// Tests the highest level first. Between friendly and trusted there are four stars and no glow;
// below friendly there is nothing.
Decoration decorationOf(int favour) {
    if (favour >= MOST_FAVOUR) return {9, 255};
    if (favour >= TRUSTED_FAVOUR) return {4, 125};
    return {favour >= FRIENDLY_FAVOUR ? 4 : 0};
}

// The count must not exceed the nine entries of STARS, as the span is cut without a check.
void createStarForBargirlFavor(Node& holder, int count) {
    if (count == 0) return;
    const Animation blink = blinkStar().restoring();
    for (const Star& star : std::span(STARS).first(count)) {
        const auto sprite = make<Sprite>(blink.frameAt(0));
        sprite->setScale(star.scale);
        sprite->setPosition(star.place);
        // The random wait is drawn once per star and then repeats with its loop, so the stars
        // blink out of step. With nine stars it lies between 0.2 and 1.8 seconds.
        sprite->run(act::forever(act::sequence(
            act::wait(0.2 * randomInt(1, count)), act::fadeIn(0.5), act::play(blink), act::fadeOut(0.5))));
        holder.add(sprite, -1);
    }
}

void addGlow(Node& holder, int brightest) {
    constexpr float HEIGHT = 720;
    constexpr int FAINTEST = 51;
    constexpr double SECONDS = 5;
    const auto glow = make<Sprite>(ui::scenePath("login_ui/tarven_720/bagirl_glow.png"));
    // Fits the picture to the height: one 360 high is doubled. The test avoids dividing by zero if
    // the picture has no size.
    if (glow->size().height > 0) glow->setScale(HEIGHT / glow->size().height);
    glow->setPosition({330, 338});
    glow->setOpacity(0);
    // The first rise starts from nothing; after that the glow swings between the faintest and the
    // brightest value.
    glow->run(act::forever(act::sequence(act::fadeTo(brightest, SECONDS), act::fadeTo(FAINTEST, SECONDS))));
    holder.add(glow);
}

// A copy of the pattern rises to the top of the portrait, and goes.
void letHeartRise(const Widget& pattern, Point from, float scale, double delay) {
    constexpr double LEG_SECONDS = 1.2;
    const RefPtr<Widget> heart = pattern.clone();
    heart->setVisible(true);
    heart->setOpacity(0);
    heart->setScale(scale);
    heart->setPosition(from);
    // Half the way to the top edge plus a third of the heart's height, because the rise makes this
    // move twice. With a parent 720 high, a start at 204 and a heart 60 high, a leg is (720 - 204
    // + 20) / 2 = 268.
    const Point leg = {0, (pattern.parent()->size().height - from.y + heart->bounds().height / 3) / 2};
    const auto rise = act::sequence(act::together(act::fadeIn(0.5), act::moveBy(leg, LEG_SECONDS)),
        act::together(act::fadeOut(0.6), act::moveBy(leg, LEG_SECONDS)));
    heart->run(act::sequence(act::wait(delay), act::ease(act::Curve::sineIn, rise), act::removeSelf()));
    pattern.parent()->add(heart);
}

}  // namespace

void showFavorStatus(Widget* portrait, int favour) {
    if (!portrait) return;
    // Removes the former decoration first, so that repeated calls do not pile up stars.
    hideFavorStatus(portrait);
    const auto holder = make<Node>();
    holder->setName(HOLDER);
    portrait->add(holder, -1);
    const Decoration decoration = decorationOf(favour);
    if (decoration.glow > 0) addGlow(*holder, decoration.glow);
    createStarForBargirlFavor(*holder, decoration.stars);
}

void hideFavorStatus(Widget* portrait) {
    if (Node* holder = portrait ? portrait->child(HOLDER) : nullptr) holder->remove();
}

void showFavorDegreeAction(Widget* portrait, FavourGain gain) {
    constexpr Point START = {270, 204};
    constexpr float DRINK_SCALE = 0.6f, GIFT_SCALE = 0.5f;
    audio().vplayButtonEffect(Sound::itemUsed);
    const Widget* pattern = ui::find(portrait, "image_f");
    if (!pattern) return;
    // A drink gives a single heart, lowered by the share of height it loses in scaling: a pattern
    // 100 high starts 40 lower, at 164.
    if (gain == FavourGain::drink)
        return letHeartRise(
            *pattern, START - Point{0, pattern->size().height * (1 - DRINK_SCALE)}, DRINK_SCALE, 0);

    const bool isBest = gain == FavourGain::bestGift;
    const int count = isBest ? 9 : 5, spacing = isBest ? 50 : 60;
    for (int heart = 0; heart < count; ++heart) {
        // Spreads the hearts to alternate sides of the middle: with a spacing of 60 they stand at
        // 0, -60, 60, -120 and 120. They start 0.3 seconds apart, the fifth after 1.2 seconds.
        const int aside = (heart + 1) / 2 * (heart % 2 ? -spacing : spacing);
        letHeartRise(*pattern, START + Point{float(aside), 0}, GIFT_SCALE, heart * 0.3);
    }
}

void explainFavour(UIBasicLayer& tavern, int favour) {
    constexpr const char* VIEW = "common/navrelUI_common_dialoginfobtn_pic.csb";
    Widget* view = tavern.openView(VIEW);
    ui::setPhrase(view, "label_title", "TIP_TARVEN_BARGIRL_STATUS_INFO_TITLE", {{"[num]", favour}});
    // The level picks the row's picture as well as its two phrases, so a further level needs all
    // three.
    ui::fillListBelow(
        view, "listview_content", 1, std::array{"1", "2", "3", "4"}, [](Widget* row, std::string level) {
            const std::string key = "TIP_TARVEN_BARGIRL_STATUS_INFO_LEVEL" + level;
            ui::setIcon(row, "image_pic", ui::scenePath("login_ui/common/info_bargirl_" + level + ".jpg"));
            ui::setPhrase(row, "label_name", key);
            ui::setPhrase(row, "label_content", key + "_DESC");
            ui::shrinkToHeight(row, "label_content");
        });
    ui::addListViewBar(view, "listview_content");
    ui::onTap(
        view, "button_close", [&tavern] { tavern.closeView(VIEW); }, Sound::none);
}

}  // namespace tavern
