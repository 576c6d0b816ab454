/*
 * Shows buffs, healing and warnings on the HUD. The hero-buff event picks a glow or a flash by the
 * buff's type, while healing can also be asked for from outside and takes its amount from the
 * party. The row of icons is polled, and rebuilt only when the hero's buffs have raised their
 * changed flag. MazeWarning is a part of its own, so its sign and the flashes do not replace each
 * other.
 */
#include "ui/screens/maze/hud/effects.h"

#include "data/static/records/maze.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/sprite.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/maze/hud/status.h"

MazeEffects::MazeEffects(IUIBase& hud) : MazeHudPart(hud) {
    use(events);
}

// At the first healing: its sheets would take a quarter of the time that entering the maze does.
void MazeEffects::InitRecoverAnim() {
    for (const char digit : {'0', '1', '2', '3'})
        sheets().add(std::string("eff_plist/fx_battle") + digit + ".plist");
    // The decimal point matters: 1 / 26 in whole numbers would be 0.
    recovery = Animation(sheets().numberedFrames("recovergreen/eff_recovergreen_", 39), 1 / 26.0);
}

void MazeEffects::OnAllHeroBuff(int buffId) {
    const SDMazeSceneBuff* buff = SDMazeSceneBuff::GetElementByIntId(buffId);
    if (!buff) return;
    // Two separate tests, so a type that meets neither shows nothing. An id without a record was
    // dropped above.
    if (LWSceneCharacterBuff::isWelcome(buff->type)) MemberRecoverHp();
    if (buff->type == 1 || buff->type == 3) PlayMemberDebuffAnim();
}

// An animation without frames means that the sheets are not loaded yet. The pending amount is
// taken out of the party whatever its sign, so that it does not turn up again with the next
// healing.
void MazeEffects::MemberRecoverHp() {
    if (recovery.frameCount() == 0) InitRecoverAnim();
    glow(ui::find(view(), "image_player/image_3"), 0.8f);
    for (const char* panel : MAZE_MEMBER_PANELS) glow(ui::find(ui::find(view(), panel), "image_3"), 0.6f);
    // Some welcome buffs heal nobody, and the last change may have been a harm.
    if (const int gain = std::exchange(party().pendingHealAmount, 0); gain > 0) floatGain(gain);
}

// The sprite removes itself at the end, so glows that overlap need no bookkeeping.
void MazeEffects::glow(Widget* portrait, float scale) const {
    if (!portrait) return;
    const auto sprite = make<Sprite>();
    sprite->setScale(scale);
    sprite->setPosition(portrait->size().centre());
    portrait->add(sprite);
    sprite->run(act::sequence(act::fadeIn(0.5), act::play(recovery), act::fadeOut(0.5), act::removeSelf()));
}

void MazeEffects::floatGain(int hp) const {
    const auto text = make<Text>(ui::withSign(hp), "", 28);
    const LWEntity* hero = maze().GetHero();
    text->setName("text_recovered");
    text->setColour({0, 230, 108});
    text->setOutline(Colour::rgb(0), 4);
    text->setAnchor({0.5f, 0.5f});
    text->setPosition(
        hero ? maze().GetMapPosToScreen(hero->position()) + Point{0, 100} : DESIGN_SIZE.centre());
    text->setOpacity(0);
    view()->add(text);
    // The climb takes 2 seconds and the fade runs from 2.5 to 2.8, before the easing bends the
    // time of both. With the 0.8 seconds ahead of it the text lasts about 3.6 seconds.
    const act::Ptr rise =
        act::together(act::moveBy({0, 50}, 2), act::sequence(act::wait(2.5), act::fadeOut(0.3)));
    text->run(act::sequence(
        act::wait(0.5), act::fadeIn(0.3), act::ease(act::Curve::quinticOut, rise), act::removeSelf()));
}

void MazeEffects::CheckMainCharacterBuff() {
    constexpr int SPACING = 60;
    LWEntityCharacter* hero = maze().GetHero();
    // The flag is read and cleared in one step, and last, so a frame without a hero or buffs does
    // not use it up.
    if (!hero || !hero->buffs() || !std::exchange(hero->buffs()->changed, false)) return;
    const Widget *pattern = ui::find(view(), "image_buff"), *row = ui::find(view(), "ListView_buff");
    if (!pattern || !row) return;

    // The pointers are weak, as an icon may have gone by other means; those are skipped.
    for (Widget* old : std::exchange(buffIcons, {}))
        if (old) old->remove();
    const auto& buffs = hero->buffs()->active();
    // The halving is in whole numbers. Three buffs stand at -60, 0 and +60 from the pattern; four
    // at -120, -60, 0 and +60, half a step left of the middle.
    float x = pattern->position().x - float(SPACING * (buffs.size() / 2));
    for (const LWSceneCharacterBuff& buff : buffs) {
        const RefPtr<Widget> icon = pattern->clone();
        icon->setName("image_active_buff");
        icon->setVisible(true);
        // The row lends only its height; the icons become siblings of the pattern.
        icon->setPosition({std::exchange(x, x + SPACING), row->position().y});
        ui::setIcon(icon, "", SDMazeSceneBuff::row(buff.id()).icon);
        pattern->parent()->add(icon, pattern->z());
        buffIcons.push_back(icon);
    }
}

void MazeEffects::PlayMemberDebuffAnim() {
    constexpr int FLASH = 2019;
    PlayAnimWithID(FLASH);
}

void MazeEffects::PlayShowDebuffAnim() {
    constexpr int VEIL_APPEARS = 2016;
    PlayAnimWithID(VEIL_APPEARS);
}

void MazeEffects::PlayHideDebuffAnim() {
    constexpr int VEIL_DISAPPEARS = 2018;
    PlayAnimWithID(VEIL_DISAPPEARS);
}

const EventTable<MazeEffects> MazeEffects::events = {
    {EVT_MAZE_HERO_BUFF, &MazeEffects::OnAllHeroBuff},
};

void MazeWarning::PlayShowWarningAnim() {
    constexpr int SIGN_APPEARS = 2002;
    PlayAnimWithID(SIGN_APPEARS, [this] { PlayWarningAnim(); });
}

void MazeWarning::PlayWarningAnim() {
    constexpr int SIGN_BLINKS = 2003;
    PlayAnimWithID(SIGN_BLINKS);
}

// Takes the place of the blinking, since a part plays one animation at a time.
void MazeWarning::PlayHideWarningAnim() {
    constexpr int SIGN_DISAPPEARS = 2009;
    PlayAnimWithID(SIGN_DISAPPEARS);
}
