/*
 * Turns a table of recipes into animations and hands out sprites that play them. The constructor
 * builds them all in table order, and getAnimation uses the BattleEffect as the index, so the
 * table and the enum must change together. Frames are looked up during that construction, so their
 * sheets have to be loaded before an EffectManage is made.
 */
#include "ui/common/fight/battle_effects.h"

#include "data/static/catalogue/pictures.h"
#include "engine/actions/actions.h"
#include "engine/graphics/sheets.h"

namespace {

constexpr int ENDLESS = 0;

// In the order of BattleEffect.
constexpr struct Recipe {
    const char* start;  // of the frames' names
    int frames;
    double secondsAFrame;
    int rounds = 1;
    // Must be enough for the last frame's number: water ends at 119, which 4 digits write as 0119.
    // A longer number would make the count of zeros in build wrap round.
    size_t digits = 2;
} RECIPES[] = {
    {"explode/eff_explode_", 29, 0.1},
    {"move/move", 10, 0.05, 2, 4},
    {"melee/eff_melee_", 30, 1 / 60.0, ENDLESS},
    {"water", 120, 1 / 30.0, ENDLESS, 4},
    {"bulletinwater/eff_bulletinwater_", 31, 0.05},
    {"rangedamgeup/eff_rangedamgeup_", 15, 0.05},
    {"fragments/eff_fragments_", 25, 0.05},
    {"shipfire/eff_shipfire_", 43, 0.05},
    {"shipsink/eff_shipsink_", 32, 0.05},
    {"smokeeffect/eff_smokeeffect_", 22, 0.05},
    {"fire/eff_fire_", 25, 0.04},
    {"fireSmoke/eff_fireSmoke_", 16, 1 / 16.0},
    {"recovergreen/eff_recovergreen_", 39, 1 / 13.0},
    {"repaireffect/eff_repaireffect_", 15, 1 / 15.0},
    {"speedup/eff_speedup_", 16, 1 / 16.0},
    {"attackup/eff_attackup_", 16, 1 / 16.0},
    {"defenceup/eff_defenceup_", 15, 1 / 15.0},
    {"speeddown/eff_speeddown_", 18, 1 / 18.0},
    {"spec/eff_spec_", 14, 1 / 14.0},
    {"cyclone/eff_cyclone_", 18, 1 / 18.0},
};

// Frame 7 of the explosion becomes explode/eff_explode_07.png; with 4 digits the marker's is
// move/move0007.png.
Animation build(const Recipe& recipe) {
    std::vector<Picture> frames;
    for (int i = 0; i < recipe.frames; ++i) {
        const std::string number = std::to_string(i);
        frames.push_back(
            sheets().frame(recipe.start + std::string(recipe.digits - number.size(), '0') + number + ".png"));
    }
    const Animation round(std::move(frames), recipe.secondsAFrame);
    return recipe.rounds == ENDLESS ? round.endless() : round.repeated(recipe.rounds);
}

}  // namespace

EffectManage::EffectManage() {
    sheets().add(SHEET_BATTLE_WATER);
    for (const Recipe& recipe : RECIPES) list.push_back(build(recipe));
}

RefPtr<Sprite> EffectManage::once(BattleEffect effect, float scale, double delay) const {
    const auto sprite = make<Sprite>();
    sprite->setScale(scale);
    // The recipe's own rounds count here: moveMarker runs twice, 2 x 10 x 0.05 = 1 second, before
    // the sprite goes. An endless recipe would never reach the removal.
    sprite->run(act::sequence(act::wait(delay), act::play(getAnimation(effect)), act::removeSelf()));
    return sprite;
}

RefPtr<Sprite> EffectManage::looping(BattleEffect effect, float scale, std::optional<double> seconds) const {
    const auto sprite = make<Sprite>();
    sprite->setScale(scale);
    sprite->run(act::play(getAnimation(effect).endless()));
    // The removal runs beside the animation, since in a sequence after an endless one its turn
    // would never come. Without seconds the sprite stays until its owner removes it.
    if (seconds) sprite->run(act::sequence(act::wait(*seconds), act::removeSelf()));
    return sprite;
}
