/*
 * Builds the poster from a copy of the server's reply. The constructor only stores that reply; the
 * view is opened and filled in onEnter. Flags and texts go in first, and the sections are measured
 * afterwards, because their heights follow from the texts. The state of the war picks one of two
 * sets of phrases.
 */
#include "ui/screens/city/war_poster.h"

#include <array>

#include "core/doors/nation_war.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "wire/nationwar.h"

namespace {

constexpr const char* POSTER = "event/navrelUI_event_war_prepare.csb";
constexpr int PREPARING = 1, AT_WAR = 2;
// The position in this list also picks the title and the body from PosterTexts, so all three must
// keep the same order.
constexpr std::array SECTIONS = {"panel_what", "panel_reward", "panel_when"};

struct PosterTexts {
    const char *headline, *opponents;
    std::array<const char*, SECTIONS.size()> titles, bodies;
};

// "SAMLL" is the tips table's spelling.
constexpr PosterTexts PREPARING_TEXTS = {"TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_1",
    "TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_2",
    {"TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_SAMLL_TITLE_1",
        "TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_SAMLL_TITLE_2",
        "TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_SAMLL_TITLE_3"},
    {"TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_3", "TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_4",
        "TIP_PALACE_COUNTRY_WAR_POSTER_PREPARE_5"}};
constexpr PosterTexts AT_WAR_TEXTS = {"TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_1",
    "TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_2",
    {"TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_SAMLL_TITLE_1",
        "TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_SAMLL_TITLE_2",
        "TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_SAMLL_TITLE_3"},
    {"TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_3", "TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_4",
        "TIP_PALACE_COUNTRY_WAR_POSTER_ON_WAR_5"}};

void showFlags(Widget* header, const wire::GetCityPrepareStatusResult& war) {
    constexpr float APART = 40;
    Widget* first = ui::find(header, "image_country_1");
    if (!first) return;
    for (int index = 0; const auto& pair : wire::list(war.fight_nations, war.n_fight_nations)) {
        // The first war uses the flag of the scene file, and each further war gets a clone of it
        // beside the original.
        const RefPtr<Widget> flag = index == 0 ? RefPtr<Widget>(first) : first->clone();
        if (index > 0) first->parent()->add(flag);
        // The first flag is moved by 0 and so stays a fixed base: the second lands 40 to its
        // right, the third 80.
        flag->setX(first->position().x + APART * float(index++));
        ui::setFlag(flag, "", pair.nation2);
        // There is one such flag for all wars. It is set again for each pair, so the last pair's
        // nation stays on it.
        ui::setFlag(header, "image_country", pair.nation1);
    }
}

// Of several wars the texts name the last.
void showTexts(Widget* view, const PosterTexts& texts, const wire::GetCityPrepareStatusResult& war) {
    // Without any war the pair is null and both names stay empty, so the placeholders are filled
    // with nothing.
    const wire::NationWarPair* pair =
        war.n_fight_nations ? war.fight_nations[war.n_fight_nations - 1] : nullptr;
    const std::string first = pair ? tables().m_forces[pair->nation1].name : "";
    const std::string second = pair ? tables().m_forces[pair->nation2].name : "";
    // For a war of nation 3 against nation 5, a hero of 5 reads the name of 3. A hero of 3, or of
    // a third nation, reads the name of 5. The line of opponents above the sections keeps the
    // reply's order for everyone.
    const std::string& herosEnemy = pair && pair->nation2 == hero().nation ? first : second;
    ui::setPhrase(view, "panel_war/text_1", texts.headline);
    ui::setPhrase(
        view, "panel_war/text_1_0", texts.opponents, {{"[my_country]", first}, {"[enemy_country]", second}});
    for (size_t index = 0; index < SECTIONS.size(); ++index) {
        Widget* section = ui::find(view, SECTIONS[index]);
        ui::setPhrase(section, "label_content_1", texts.titles[index]);
        ui::setPhrase(section, "label_content_2", texts.bodies[index], {{"[enemy_country]", herosEnemy}});
    }
}

// Title and body hang by their upper edges.
void fitToText(Widget* section) {
    constexpr float WIDTH = 736, BELOW_TITLE = 10, BELOW_BODY = 20;
    Widget* title = ui::find(section, "label_content_1");
    auto* body = ui::find<Text>(section, "label_content_2");
    if (!title || !body) return;
    // The width has to be set before the height is read, since the wrapping decides how many lines
    // the body has.
    body->setWrapWidth(WIDTH);
    const float bodyTop = body->size().height + BELOW_BODY;
    // Heights count upwards from the section's lower edge. With a body of 100 and a title of 30,
    // the body's top is at 120 and the title's at 160, which is also the section's height. That
    // leaves 10 between the two and 20 below the body.
    const float top = bodyTop + BELOW_TITLE + title->size().height;
    section->setSize({WIDTH, top});
    title->setY(top);
    body->setY(bodyTop);
}

}  // namespace

const ButtonTable<WarPoster> WarPoster::buttons = {
    {"button_close", &WarPoster::close},
    {"button_enterfort", &WarPoster::enterFort},
};

WarPoster::WarPoster(const wire::GetCityPrepareStatusResult& war)
    : CityPanel(POSTER), status(wire::copy(war)) {
    use(buttons);
}

void WarPoster::onEnter() {
    CityPanel::onEnter();
    openCountryWarPoster(*status);
}

void WarPoster::enterFort() {
    // The fort opens only to a hero whose own nation holds the city; anyone else gets the notice
    // and stays on the poster.
    if (hero().curCityAreaId != hero().nation)
        return UIInform::openConfirmYes(*this, "TIP_PALACE_COUNTRY_DEFENSE_NOT_ENTER1");
    doors::nationWarEntrance();
}

void WarPoster::openCountryWarPoster(const wire::GetCityPrepareStatusResult& war) {
    if (!open()) return;
    showFlags(ui::find(view(), "panel_war"), war);
    // Any other state sets no phrases, and the texts of the scene file remain.
    if (war.is_in_war == PREPARING) showTexts(view(), PREPARING_TEXTS, war);
    if (war.is_in_war == AT_WAR) showTexts(view(), AT_WAR_TEXTS, war);
    ui::shrinkToWidth(view(), "panel_war/text_1");
    // This must follow showTexts, or the sections would be sized for the texts they had before.
    for (const char* section : SECTIONS) fitToText(ui::find(view(), section));
    ui::addListViewBar(view(), "listView_1");
}
