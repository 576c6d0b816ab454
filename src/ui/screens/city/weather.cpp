/*
 * Lets it rain or snow over the city. ShowCityWeather may be called again at any time: rain tops
 * up its drops and snow keeps its emitter, so nothing is doubled. A named timer drives the rain by
 * sending one drop after another down the screen, while the snow runs by itself once added.
 */
#include "ui/screens/city/weather.h"

#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "data/static/records/cities.h"
#include "engine/core/random.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/particles.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/sprite.h"

namespace {

constexpr int MAY_RAIN = 1, SNOWS = 2;  // weather types; the second is also its row of SDCityWeatherDetails
constexpr int RAINY_CITY = 3;
constexpr int DROP_COUNT = 30, DROP_FRAMES = 13;
constexpr float DROP_SCALE = 0.4f;
constexpr double SPLASH_SECONDS = 5, RUN_DOWN_SECONDS = 20;
constexpr float FLAKE_SECONDS = 3;
constexpr int SNOW_ORDER = 999;

Animation splash() {
    sheets().add(SHEET_CITY);
    // The 13 frames share the 5 seconds, which makes about 0.38 seconds for each.
    return {sheets().numberedFrames("raindrops/eff_raindrops_", DROP_FRAMES), SPLASH_SECONDS / DROP_FRAMES};
}

}  // namespace

bool CityWeather::rainsIn(int cityId) {
    if (cityId != RAINY_CITY || SDCityWeather::row(cityId).curWeatherType != MAY_RAIN) return false;
    auto& today = hero().notes<Weather>();
    // A draw below 50 means dry, and 50 or more means rain. The result stays in the hero's notes,
    // so later calls repeat it and do not draw again.
    if (today == Weather::notDrawn) today = randomInt(0, 98) < 50 ? Weather::dry : Weather::rain;
    return today == Weather::rain;
}

void CityWeather::ShowCityWeather(int cityId) {
    setRain(rainsIn(cityId));
    setSnow(SDCityWeather::row(cityId).curWeatherType == SNOWS);
}

void CityWeather::closeRainEffect() {
    setRain(false);
}

void CityWeather::setRain(bool rains) {
    if (!rains) {
        // The timer has to stop before the list is emptied, because showRaindrops divides by the
        // number of drops.
        cancel("rain");
        for (Sprite* drop : std::exchange(m_raindrops, {})) drop->remove();
        return;
    }
    while (m_raindrops.size() < DROP_COUNT) {
        const RefPtr<Sprite> drop = make<Sprite>();
        drop->setScale(DROP_SCALE);
        add(drop);
        m_raindrops.push_back(drop);
    }
    every("rain", 1, [this] { showRaindrops(); });
}

// One drop lands on the screen and runs down.
void CityWeather::showRaindrops() {
    // The drops take turns, so each of the 30 comes round again only after the other 29. Whatever
    // it was still doing is stopped before it is placed anew.
    Sprite* drop = m_raindrops[nextDrop++ % m_raindrops.size()];
    const Point place = {float(randomReal(0, DESIGN_SIZE.width)), float(randomReal(0, DESIGN_SIZE.height))};
    drop->stopActions();
    drop->setPosition(place);
    // The fall takes 20 seconds from any height, so a drop that lands at 600 runs at 30 a second
    // and one at 60 at only 3.
    drop->run(act::together(act::play(splash()), act::moveTo({place.x, 0}, RUN_DOWN_SECONDS)));
}

void CityWeather::setSnow(bool snows) {
    // No change means no work; without this a second call would add another emitter and lose hold
    // of the first.
    if (snows == (snow != nullptr)) return;
    if (!snows) return std::exchange(snow, nullptr)->remove();

    const RefPtr<Particles> flakes = make<Particles>(SDCityWeatherDetails::row(SNOWS).res_path_plist);
    flakes->setMotion(Particles::Motion::free);
    flakes->setLife(FLAKE_SECONDS);
    flakes->setDuration(-1);
    flakes->setTopOrder(SNOW_ORDER);
    // The flakes start from the middle of the upper edge.
    flakes->setPosition({DESIGN_SIZE.width / 2, DESIGN_SIZE.height});
    add(flakes);
    snow = flakes;
}
