/*
 * Translates the words of a dialogue script into nodes and actions. makeActor resolves a picture
 * name and places the node where the later actions expect it; stageAction maps one cue word to an
 * action, trying movement, tint and fade words first and sounds last. The two depend on each
 * other: "cross" is only right for a prop that starts where makeActor puts it.
 */
#include "ui/screens/story/stage_words.h"

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "engine/audio/mixer.h"
#include "ui/common/cities/city_picture.h"
#include "ui/common/story/stage_pieces.h"
#include "ui/framework/audio.h"

namespace {

constexpr Colour DARK = {10, 10, 10};

std::string pathOf(const std::string& picture) {
    constexpr int OFFICERS_CITY = 2;
    // City pictures follow the hero's last city at the moment the actor is built, except the
    // officer's, which comes from a fixed city. A name that matches none of the words below is
    // returned unchanged as a path.
    const int city = hero().lastCityId;
    if (picture == "$aide") return getCheifIconPath();
    if (picture == "$hero") return "res/npc/player/icon_" + std::to_string(hero().icon) + ".png";
    if (picture == "$officer") return getNpcPath(OFFICERS_CITY, FIGUR_CHIEFOFFICER);
    if (picture == "$barGirl") return getNpcPath(city, FIGUR_BARGIRL);
    if (picture == "$soldier") return getNpcPath(city, FIGUR_SOLDIER);
    if (picture == "$shipBoss") return getNpcPath(city, FIGUR_SHIPBOSS);
    if (picture == "$shipyard") return getCityAreaBgPath(city, CITY_AREA_SHIPYARD);
    if (picture == "$tavern") return getCityAreaBgPath(city, CITY_AREA_TAVERN);
    if (picture == "$palace") return getCityAreaBgPath(city, CITY_AREA_CITYHALL);
    if (picture == "$dock") return getCityAreaBgPath(city, CITY_AREA_DOCK);
    return picture == "$city" ? getCityBgPath(city) : picture;
}

// Does nothing on an actor that is not a portrait. Only the turning form changes the mirroring, so
// "atRight" moves a portrait and leaves it facing as it did.
act::Ptr standing(Side side, bool turns) {
    return act::call([side, turns](Node& actor) {
        auto* portrait = as<Portrait>(&actor);
        if (!portrait) return;
        portrait->standAside(side);
        if (turns) portrait->setMirrored(side == Side::right);
    });
}

// To the middle of the screen, where it is twice as large for a moment, and out at the other side.
act::Ptr crossing(const Node& prop) {
    // Half the screen plus half the prop. On a screen 960 wide a prop of 200 starts at -100; 580
    // brings it to the middle at 480, and 580 more to 1060, just past the right edge.
    const Point half = {(DESIGN_SIZE.width + prop.size().width) / 2, 0};
    const auto move = [half](act::Curve curve) { return act::ease(curve, act::moveBy(half, 0.5)); };
    return act::sequence(
        act::together(act::fadeIn(0.5), move(act::Curve::exponentialOut), act::scaleBy(2, 0.5)),
        act::wait(0.7),
        act::together(act::fadeOut(0.5), move(act::Curve::exponentialIn), act::scaleBy(0.5f, 0.5)));
}

act::Ptr flashing(double seconds) {
    constexpr double BEAT = 0.1;
    constexpr Colour DULL = {180, 180, 180};
    std::vector<act::Ptr> beats;
    // The division is cut to whole beats: 0.5 seconds gives five, lit on the even ones, so it
    // begins and ends lit. An even number of beats ends dull, and less than one beat gives none.
    for (int beat = 0; beat < int(seconds / BEAT); ++beat)
        beats.push_back(act::tintTo(beat % 2 ? DULL : Portrait::LIT, BEAT));
    return act::sequence(beats);
}

act::Ptr soundAction(const std::string& word, int number) {
    if (word == "sound") return act::call([number] { audio().vplayButtonEffect(Sound(number)); });
    if (word == "music") return act::call([number] { audio().vplayMusicByType(Music(number)); });
    if (word == "harbour") return act::call([] { audio().vplayBGMusic("audio/bgEffect/06_mew.wav"); });
    if (word == "stopMusic") return act::call([] { mixer().stop(); });
    if (word == "hush") return act::call([] { mixer().stopEffects(); });
    return nullptr;
}

}  // namespace

RefPtr<Node> makeActor(DialogueScript::Actor::Kind kind, const std::string& picture) {
    using enum DialogueScript::Actor::Kind;
    if (kind == left || kind == right)
        return make<Portrait>(pathOf(picture), kind == left ? Side::left : Side::right);
    const auto sprite = make<Sprite>(pathOf(picture));
    // Sprites start transparent, and the scene's '!' mark or an "in" cue brings them up. A prop
    // also waits wholly beyond the left edge, while other sprites stand in the middle.
    sprite->setOpacity(0);
    sprite->setPosition(
        {kind == prop ? -sprite->size().width / 2 : DESIGN_SIZE.width / 2, DESIGN_SIZE.height / 2});
    // Only a backdrop is fitted to the screen's height; the test keeps a picture without height
    // from dividing by zero.
    if (kind == backdrop && sprite->size().height > 0)
        sprite->setScale(DESIGN_SIZE.height / sprite->size().height);
    return sprite;
}

act::Ptr stageAction(const CueWord& cue, const Node& actor, int slideWidth) {
    const auto& [word, number] = cue;
    // The number's meaning depends on the word: seconds for movements, tints and fades, an index
    // for "sound" and "music". The fades bring their own defaults.
    const double seconds = number.value_or(Portrait::SECONDS);
    if (word == "wait") return act::wait(seconds);
    if (word == "left") return act::moveBy({float(-slideWidth), 0}, seconds);
    if (word == "right") return act::moveBy({float(slideWidth), 0}, seconds);
    if (word == "white") return act::tintTo(Portrait::LIT, seconds);
    if (word == "grey") return act::tintTo(Portrait::GREY, seconds);
    if (word == "dark") return act::tintTo(DARK, seconds);
    // Show comes before the fade in and hide after the fade out, since a hidden node would not be
    // seen fading.
    if (word == "in") return act::sequence(act::show(), act::fadeIn(number.value_or(0.3)));
    if (word == "out") return act::sequence(act::fadeOut(number.value_or(0.01)), act::hide());
    if (word == "toLeft" || word == "atLeft") return standing(Side::left, word == "toLeft");
    if (word == "toRight" || word == "atRight") return standing(Side::right, word == "toRight");
    if (word == "flash") return flashing(seconds);
    if (word == "cross") return crossing(actor);
    // An unknown word ends as null here, and Dialogue::actionOf logs it.
    return soundAction(word, int(number.value_or(0)));
}
