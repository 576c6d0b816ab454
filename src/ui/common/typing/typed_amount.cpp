/*
 * Plays a click for an objection and `goingAhead` otherwise, and returns true only when there is
 * no objection.
 */
#include "ui/common/typing/typed_amount.h"

#include "ui/framework/audio.h"
#include "ui/framework/inform.h"

bool ui::acceptsUnless(Node& owner, const char* objection, Sound goingAhead) {
    audio().vplayButtonEffect(objection ? Sound::click : goingAhead);
    if (objection) UIInform::openConfirmYes(owner, objection);
    return !objection;
}
