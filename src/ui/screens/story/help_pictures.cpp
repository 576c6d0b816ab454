/*
 * Puts a full-height help picture and a hint to tap onto a layer it is given. A tap on the picture
 * takes away the whole layer, not just the picture, and then runs the follow-up passed in: nothing
 * for the sea, a battle start for the war guide if the caller wants one.
 */
#include "ui/screens/story/help_pictures.h"

#include "core/doors/battle.h"
#include "core/events.h"
#include "data/legacy/shop_data.h"
#include "data/static/catalogue/language_pictures.h"
#include "engine/actions/actions.h"
#include "engine/ui/controls.h"
#include "ui/framework/widgets.h"

namespace {

// The picture does not say that it waits for a tap.
void addGoOnLabel(Node& layer) {
    constexpr float FONT_SIZE = 28, HEIGHT = 60;
    const auto label = make<Text>(ui::phrase("IDS_HELP_PICTURE_TAP"), "", FONT_SIZE);
    label->setAnchor({0.5, 0.5});
    label->setPosition({DESIGN_SIZE.width / 2, HEIGHT});
    layer.add(label);
}

// Taps count once it can be seen in full.
Widget* addHelpPicture(Node& layer, const LanguagePictures& pictures, std::function<void()> tapped) {
    const auto picture = make<Image>(pictures[size_t(tables().m_languageKind)]);
    picture->setName("image_story_help");
    // A picture 320 high on a design height of 640 is doubled; the width follows. The test avoids
    // dividing by zero when the picture has no height.
    if (picture->size().height > 0) picture->setScale(DESIGN_SIZE.height / picture->size().height);
    picture->setPosition({DESIGN_SIZE.width / 2, DESIGN_SIZE.height / 2});
    picture->setTouchable(true);
    picture->onTouch([&layer, tapped](Widget& touched, TouchPhase phase) {
        if (phase != TouchPhase::ended || touched.opacity() < 255) return;
        layer.remove();
        tapped();
    });
    layer.add(picture);
    addGoOnLabel(layer);
    return picture;
}

}  // namespace

void createSaillingHelp(Node& layer) {
    addHelpPicture(layer, STORY_HELP[1], [] {});
}

void createWarGuideHelp(Node& layer, bool startsBattle) {
    const auto warStartEvent = [startsBattle] {
        if (startsBattle) doors::startBattle();
    };
    Widget* picture = addHelpPicture(layer, STORY_HELP[0], warStartEvent);
    // Starting from 0 also holds back taps: the touch handler ignores them until the one-second
    // fade has reached 255.
    picture->setOpacity(0);
    picture->run(act::fadeIn(1));
}
