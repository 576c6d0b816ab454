/*
 * Shows the treasure that was found and, separately, its key once the treasure can be opened.
 * TreasureOverlay keeps its mode in the mask's tag: a tap plays the hiding animation, and when
 * that ends the tag decides what comes next. TreasureKeyDrop waits for the reply to a treasure
 * check, shows its panel once, and hides it when the joystick is moved and its phase allows it.
 */
#include "ui/screens/maze/hud/treasure.h"

#include "core/util/strings.h"
#include "data/static/records/maze.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/sprite.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"
#include "ui/common/looks/shine.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/hud/status.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"

namespace {

constexpr const char *TREASURE_MASK = "panel_mask", *KEY_PANEL = "panel_drop_key";
constexpr int KEY_SHINE_TAG = 101, KEY_TEXT_TAG = 102;

// Falls back to the usual key when the stage or its treasure chest has no record.
int treasureKeyId() {
    constexpr int USUAL_KEY = 509;
    const SDMazeSceneStage* stage = SDMazeSceneStage::GetElementByIntId(party().stageId);
    const SDMazeSceneChest* chest =
        stage ? SDMazeSceneChest::GetElementByIntId(stage->treasure_chest_id) : nullptr;
    return chest ? chest->cost_key_id : USUAL_KEY;
}

}  // namespace

TreasureOverlay::TreasureOverlay(IUIBase& hud) : MazeHudPart(hud) {
    use(buttons);
    SetCallbackForWidget(ui::find(view(), TREASURE_MASK));
    Widget* panel = ui::find(view(), "panel_15");
    ui::setPhrase(panel, "Text_35_0_0", "IDS_TREASURE_TITLE", {{"[map_name]", mazeStageName()}});
    ui::setPhrase(panel, "Text_35", "IDS_TREASURE_CONTENT", {{"[map_name]", mazeStageName()}});
    // Without a record the picture and the name stay as the layout has them.
    if (const SDMazeSceneStage* stage = SDMazeSceneStage::GetElementByIntId(party().stageId)) {
        const int itemId = StrUtils::toInt(stage->treasure_id);
        ui::setIcon(panel, "Image_2", getItemIconPath(itemId, IMAGE_ICON_BIG));
        ui::setText(panel, "Text_35_0", getItemName(itemId));
    }
}

void TreasureOverlay::PlayShowTreasureAnim() {
    constexpr int EFFECT = 505, APPEARS = 2021;
    // A second call while the treasure is still on screen does nothing, so the sound and the
    // animation do not start again.
    if (std::exchange(awaitsTap, true)) return;
    pause = maze().hold();
    audio().PlayAudioEffectWithID(EFFECT);
    showMask(Mode::treasure);
    PlayAnimWithID(APPEARS);
}

void TreasureOverlay::PlayHideTreasureAnim() {
    constexpr int DISAPPEARS = 2022;
    // The flag drops with the first tap, and further ones during the hiding animation are ignored.
    // It is also false while the mask serves another mode.
    if (std::exchange(awaitsTap, false)) PlayAnimWithID(DISAPPEARS, [this] { AnimEndSetLayoutMask(); });
}

void TreasureOverlay::showMask(Mode mode) {
    ui::show(view(), TREASURE_MASK);
    // The tag is read back in AnimEndSetLayoutMask, so it has to be set whenever the mask is
    // shown.
    ui::setTag(view(), TREASURE_MASK, int(mode));
}

void TreasureOverlay::AnimEndSetLayoutMask() {
    // Given back before anything can return early. The question opened below takes a hold of its
    // own.
    pause.reset();
    Widget* mask = ui::find(view(), TREASURE_MASK);
    if (!mask) return;
    switch (Mode(mask->tag())) {
        case Mode::treasure:
            mask->setVisible(false);
            offerToLeave(true);
            return;
        // With a key in the bag the mask stays and changes to unlocking. Without one a tip is
        // queued and the mask goes.
        case Mode::keyOffered: {
            const ItemConfig* keys = party().findInBag(LandWarriorData::KEY_ITEM);
            ui::hide(view(), "panel_dialog");
            if (keys && keys->count >= 1) return showMask(Mode::unlocking);
            party().tipQueue.push_back("TIP_KEY_SHORT");
            return mask->setVisible(false);
        }
        case Mode::keyKept: return ui::hide(view(), {"panel_dialog", TREASURE_MASK});
        case Mode::unlocking: return mask->setVisible(false);
    }
}

const ButtonTable<TreasureOverlay> TreasureOverlay::buttons = {
    {TREASURE_MASK, &TreasureOverlay::PlayHideTreasureAnim}};

TreasureKeyDrop::TreasureKeyDrop(IUIBase& hud) : MazeHudPart(hud) {
    use(replies, events);
    ui::setIcon(view(), "image_key", getItemIconPath(treasureKeyId()));
}

void TreasureKeyDrop::treasureChecked() {
    // Any check's reply arrives here, and isFound lets the panel appear for the first favourable
    // one only. The order of the tests matters: a reply that says no must not set the flag.
    if (party().treasureOpenable && !std::exchange(isFound, true)) PlayShowTreasureKeyAnim();
}

void TreasureKeyDrop::PlayShowTreasureKeyAnim() {
    constexpr int MUSIC = 504, EFFECT = 508, APPEARS = 2024;
    Widget* panel = ui::find(view(), KEY_PANEL);
    if (!panel) return;
    audio().PlayBGMWithID(MUSIC);
    audio().PlayAudioEffectWithID(EFFECT);
    maze().haltHero();
    panel->setPosition(DESIGN_SIZE.centre() + Point{0, 160});
    PlayAnimWithID(APPEARS);
    // Clears what an earlier showing may have left, since the two are found by tag and must not be
    // there twice.
    removeShineAndText();
    addShineAndText(*panel);
    phase = Phase::fresh;
}

void TreasureKeyDrop::addShineAndText(Widget& panel) {
    const auto shine = make<Sprite>();
    shine->setPosition({5, -5});
    shine->setScale(0.5);
    shine->setOpacity(0);
    panel.add(shine, 0, KEY_SHINE_TAG);
    // Three actions run side by side on the sprite: it fades in and plays, it calls for the tip
    // after 1 second, and from the third second it pulses. 2000 pulses of 1 second each last over
    // half an hour.
    shine->run(act::sequence(act::fadeIn(0.5), act::play(ui::shineAnimation())));
    shine->run(act::sequence(
        act::wait(3), act::times(2000, act::sequence(act::fadeTo(180, 0.5), act::fadeTo(255, 0.5)))));
    shine->run(act::sequence(act::wait(1), act::call([this] { AppTreasureKeyTip(); })));

    const auto text = make<Text>(
        ui::fill(ui::phrase("IDS_TREASUREMAP_DROP_KEY"), {{"[iteams_id]", getItemName(treasureKeyId())}}), "",
        20);
    text->setName("text_drop_key");
    text->setAnchor({0.5f, 0.5f});
    text->setPosition({5, -40});
    panel.add(text, 0, KEY_TEXT_TAG);
}

void TreasureKeyDrop::removeShineAndText() {
    const Widget* panel = ui::find(view(), KEY_PANEL);
    // Either child may be absent, as at the first showing.
    for (const int tag : {KEY_SHINE_TAG, KEY_TEXT_TAG})
        if (Node* old = panel->child(tag)) old->remove();
}

void TreasureKeyDrop::PlayHideTreasureKeyAnim() {
    constexpr int DISAPPEARS = 2025;
    // The joystick is ignored in every phase but ready, so moving it right after the panel
    // appears, in phase fresh, does not hide it.
    if (phase != Phase::ready) return;
    phase = Phase::hidden;
    PlayAnimWithID(DISAPPEARS);
    // The shine and the text go at once, while the panel is still playing its way out.
    removeShineAndText();
}

const ReplyTable<TreasureKeyDrop> TreasureKeyDrop::replies = {
    onAny<wire::CheckMazeTreasureStatusResult>(&TreasureKeyDrop::treasureChecked),  // the level asks too
};

const EventTable<TreasureKeyDrop> TreasureKeyDrop::events = {
    {EVT_MAZE_JOYSTICK_START, &TreasureKeyDrop::PlayHideTreasureKeyAnim},
};
