// The full-screen notices of a new level, and of a fame level won or lost.
#include "ui/common/progress/level_notices.h"

#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/catalogue/language_pictures.h"
#include "engine/actions/actions.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/framework/audio.h"
#include "ui/framework/clocks.h"
#include "ui/framework/widgets.h"
#include "wire/sailing.h"

namespace {

// The values index the first dimension of LEVEL_BANNERS, so their order must match its rows.
enum Banner { BANNER_UP, BANNER_DOWN };

// A player who has not answered the city's request for a rating is asked again, once a day at most.
void armRatingPrompt() {
    if (DataUtils::GetIntForKey("evaluation_key_finish", 0, Scope::player) != 0) return;
    const int64_t lastShown = DataUtils::GetIntForKey("evaluation_key_time", 0, Scope::player);
    // Without a stored time lastShown is 0, so the whole clock value counts as elapsed and the
    // flag is raised. Only the flag is written here, not the time.
    if (Utils::gettime() / 1000 - lastShown > ui::DAY)
        DataUtils::SetBoolForKey("evaluation_key", true, Scope::player);
}

void setBanner(Widget* view, std::string_view name, Banner banner) {
    ui::setPicture(view, name, LEVEL_BANNERS[banner][tables().m_languageKind]);
    // This has to follow setPicture, because it asks whether the image now shows a picture and
    // fits only one that does.
    if (Widget* image = ui::find(view, name); image && image->showsPicture()) image->setFit(true);
}

// The children turn transparent at once, so that they are not seen during the delay. All wait
// equally long and therefore appear together.
void fadeInChildren(const Widget& group, double delay, double seconds) {
    for (const RefPtr<Node>& child : group.children()) {
        child->setOpacity(0);
        child->run(act::sequence(act::wait(delay), act::fadeIn(seconds)));
    }
}

// One cycle takes a second: half of it up to full opacity, half down to 153 of 255, which is 60
// percent.
act::Ptr pulse() {
    return act::forever(act::sequence(act::fadeTo(255, 0.5), act::fadeTo(153, 0.5)));
}

// A burst of light grows, and then the words appear before it.
void celebrate(Widget* view, double growSeconds, double fadeSeconds) {
    // Serves both the showing of the words and the fades of their children. If the fades waited
    // less, they would be partly over before the group became visible.
    constexpr double WORDS_AFTER = 0.7;
    if (Widget* burst = ui::find(view, "image_node1")) {
        burst->setVisible(true);
        burst->setScale(0.1f);
        burst->run(act::scaleTo(1, growSeconds));
        fadeInChildren(*burst, 0, fadeSeconds);
    }
    // The light turns for 2 seconds and, as 1.7 + 0.3 = 2, has faded out just as the turn ends.
    ui::run(view, "image_light",
        act::together(act::rotateBy(180, 2), act::sequence(act::wait(1.7), act::fadeOut(0.3))));
    if (Widget* words = ui::find(view, "image_node2")) {
        words->setVisible(false);
        words->run(act::sequence(act::wait(WORDS_AFTER), act::show()));
        fadeInChildren(*words, WORDS_AFTER, 0.3);
    }
    setBanner(view, "image_levelup", BANNER_UP);
}

// The common beginning of the notices: the sound, the view and the function for its answer. The
// caller fills the view that it gets back.
Widget* showNotice(UICommon& layer, const char* file, Sound sound, UICommon::Answer closed) {
    audio().vplayButtonEffect(sound);
    Widget* view = layer.showView(file);
    layer.onAnswer(view, "", std::move(closed));
    return view;
}

}  // namespace

void ui::flushPlayerLevelUp(Node& owner, const wire::ReachCityResult* arrival, std::function<void()> closed) {
    UICommon& layer = UICommon::openCommonView(owner);
    armRatingPrompt();
    DataUtils::SetBoolForKey("main_city_new_point", true, Scope::player);
    DataUtils::SetBoolForKey("skill_new_point", true, Scope::player);

    Widget* view = showNotice(layer, "common/navrelUI_common_levelup_exp.csb", Sound::levelUp, closed);
    ui::setNumber(view, "label_level", hero().expLevel());
    ui::setOutline(view, "label_level", 4);
    ui::run(view, "image_body_light", pulse());
    celebrate(view, 0.3, 0.2);
    // The captains' gains go to the same layer, and only for an arrival that lists at least one
    // captain. showNewLevels passes no arrival and so skips this.
    if (arrival && arrival->n_captains)
        ui::flushCaptainLevelUp(layer, {arrival->captains, arrival->n_captains});
}

void ui::flushPrestigeLevelUp(Node& owner, std::function<void()> closed) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = showNotice(layer, "common/navrelUI_common_levelup_rep.csb", Sound::levelUp, closed);
    ui::hide(view, "button_rlv_ok");
    ui::setNumber(view, "atlasLabel_lv", hero().fameLevel());
    ui::run(view, "image_light_1", act::forever(act::rotateBy(90, 2)));
    // Runs beside the rotation on the same image. One changes the angle and the other the opacity,
    // so they do not disturb each other.
    ui::run(view, "image_light_1", pulse());
    celebrate(view, 0.5, 0.3);
}

void ui::flushPrestigeLevelDown(Node& owner, std::function<void()> closed) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = showNotice(layer, "common/navrelUI_common_leveldown_rep.csb", Sound::failure, closed);
    ui::hide(view, "button_rlvdown_ok");
    ui::setNumber(view, "atlasLabel_lv", hero().fameLevel());
    ui::run(view, "image_down", act::forever(act::blink(4, 2)));
    setBanner(view, "image_leveldown", BANNER_DOWN);
}

void ui::showNewLevels(Node& owner, bool isNewLevel, bool isNewFameLevel, std::function<void()> closed) {
    // This becomes the closing function of the level notice, so the fame notice opens only after
    // the first is answered. When neither is due, closed is called at once. The owner is held by
    // reference and must outlive the wait.
    const auto showFame = [&owner, isNewFameLevel, closed = std::move(closed)] {
        if (isNewFameLevel)
            ui::flushPrestigeLevelUp(owner, closed);
        else if (closed)
            closed();
    };
    isNewLevel ? ui::flushPlayerLevelUp(owner, nullptr, showFame) : showFame();
}
