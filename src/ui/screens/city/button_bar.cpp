/*
 * Folds and unfolds a row of city buttons. A toggle reads the direction from the last button's
 * visibility, sends the pieces it finds to the table's x for that direction and turns the arrow.
 * The turn lasts as long as the slides, so isButtonBarMoving asks the arrow on behalf of the whole
 * row, and says false when there is no arrow.
 */
#include "ui/screens/city/button_bar.h"

#include "engine/actions/actions.h"
#include "ui/framework/widgets.h"

namespace {

constexpr double SECONDS = 0.1;
constexpr const char* ARROW = "image_left";

enum class Motion { slides, slidesAndFades, jumps };

struct Piece {
    const char* name;
    float foldedX, unfoldedX;
    Motion motion;
};

// A lock shares both x values with its button, so change them together: the rank pair goes from
// 194 folded to -88 unfolded.
constexpr Piece PIECES[] = {
    {"button_teaching", 100, -182, Motion::slides},
    {"button_rank", 194, -88, Motion::slides},
    {"button_union", 288, 6, Motion::slides},
    {"button_companions", 386, 100, Motion::slides},
    {"button_shop", 480, 194, Motion::slides},
    {"button_customerservice", 338, 288, Motion::slidesAndFades},
    {"button_map", 436, 386, Motion::slidesAndFades},
    {"button_set", 530, 480, Motion::slidesAndFades},
    {"image_unfold_bg", 1300, 194, Motion::slides},
    {"image_lock_rank", 194, -88, Motion::jumps},
    {"image_lock_union", 288, 6, Motion::jumps},
    {"image_lock_companions", 386, 100, Motion::jumps},
};

// Hiding comes after the fade and showing before it, or the fade would not be seen.
act::Ptr fading(act::Ptr slide, bool folds) {
    constexpr float TINY = 0.1;
    if (folds)
        return act::sequence(
            act::together(slide, act::fadeOut(SECONDS), act::scaleTo(TINY, SECONDS)), act::hide());
    return act::sequence(act::show(), act::together(slide, act::fadeIn(SECONDS), act::scaleTo(1, SECONDS)));
}

void move(Widget& widget, const Piece& piece, bool folds) {
    const Point goal = {folds ? piece.foldedX : piece.unfoldedX, widget.position().y};
    if (piece.motion == Motion::jumps) return widget.setPosition(goal);
    const act::Ptr slide = act::moveTo(goal, SECONDS);
    widget.run(piece.motion == Motion::slides ? slide : fading(slide, folds));
}

}  // namespace

bool isButtonBarMoving(Widget* city) {
    const Widget* arrow = ui::find(city, ARROW);
    return arrow && arrow->hasActions();
}

void showAndHideCityButton(Widget* city) {
    constexpr float HALF_A_TURN = -180;
    const Widget* lastButton = ui::find(city, "button_set");
    // Decided once for all pieces, before any of them moves. Without button_set the row unfolds.
    const bool folds = lastButton && lastButton->visible();
    for (const Piece& piece : PIECES)
        if (Widget* widget = ui::find(city, piece.name)) move(*widget, piece, folds);
    if (Widget* arrow = ui::find(city, ARROW)) arrow->run(act::rotateBy(HALF_A_TURN, SECONDS));
}
