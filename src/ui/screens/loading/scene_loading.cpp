// The loading screen, through which every way from one place to another leads (ui/scenes/scene_loader.h).
// It shows a picture and a tip, decodes the place's pictures a few at a time so that its spinners keep
// turning, and then puts up the place's screen (places.h) in a scene of its own.
#include <algorithm>

#include "core/app_helper.h"
#include "core/doors/loading.h"
#include "core/doors/particles.h"
#include "core/doors/session.h"
#include "core/doors/story.h"
#include "core/events.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/static/records/start.h"
#include "engine/actions/actions.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/textures.h"
#include "engine/ui/controls.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/loading/preload_lists.h"

namespace {

constexpr int GENERAL = 1;                     // the scene_id of tips and pictures that suit any place
constexpr int ONE_PICTURE = 1, SLIDESHOW = 2;  // SDLoadingScenes::type
constexpr double FIRST_FADE = 0.2, SLIDE_FADE = 0.3, SLIDE_SECONDS = 30;
constexpr int PICTURES_A_STEP = 5, FEWEST_STEP_FRAMES = 2, PICTURES_A_STEP_FRAME = 30;
constexpr const char* NO_PICTURE = " ";

constexpr const char* BATTLE_SHEETS[] = {"eff_plist/fx_battle0.plist", "eff_plist/fx_battle1.plist",
    "eff_plist/fx_battle2.plist", "eff_plist/fx_battle3.plist", "eff_plist/fx_uicommon0.plist",
    "eff_plist/fx_uicommon1.plist"};

template <class Row>
std::vector<const Row*> rowsOfScene(int scene) {
    // The pointers lead into the table's own rows, so they hold only as long as the table keeps
    // those rows in place.
    std::vector<const Row*> rows;
    for (const Row& row : Row::GetIntTable())
        if (row.scene_id == scene) rows.push_back(&row);
    return rows;
}

// All general tips together have the chance of one tip of the place.
std::string drawTip(SCENE_TAG place) {
    auto candidates = rowsOfScene<SDLoadingTips>(int(place));
    const auto general = rowsOfScene<SDLoadingTips>(GENERAL);
    // Both lists must have rows before randomElement may be dereferenced below. If either is
    // empty, the indicator's own random tip stands in.
    if (candidates.empty() || general.empty()) return UILoadingIndicator::randomTip();
    // One general tip is drawn first and joins the place's own. With four tips of the place the
    // final draw is among five, and the fifth is that general one.
    candidates.push_back(*randomElement(general));
    return ui::phrase((*randomElement(candidates))->tip);
}

void LoadingParticle() {
    doors::AddPlistData("bulletsmoke_1.plist", "bulletsmoke");
}

class UISceneLoading : public Layer, public NRBasicObject {
public:
    static RefPtr<Node> createWithTag(SCENE_TAG place, const Place::Factory& screen) {
        return make<UISceneLoading>(place, screen);
    }

    // The list is fixed here for the life of the screen. Its length sets both the number of steps
    // and the frames between them in update().
    UISceneLoading(SCENE_TAG place, Place::Factory screen)
        : m_sceneTag(place), m_makeScreen(std::move(screen)), m_resList(preloadList(place)) {}

    bool init() override {
        setName("UISceneLoading");
        doors::stopStoryLine();
        RefreshLoadingUI();
        startUpdate();
        return true;
    }

    // It must not overrule a scene that is asked for in its last frame, as the login is after a lost link.
    void onEnter() override {
        Layer::onEnter();
        NREventManager::RegEvent0(
            EVT_SCENE_WILL_CHANGE, [this] { stopUpdate(); }, this);
    }

    void update(double) override;

private:
    const SCENE_TAG m_sceneTag;
    const Place::Factory m_makeScreen;  // null for the place's usual one
    const std::vector<std::string> m_resList;
    const RefPtr<UILoadingIndicator> view = make<UILoadingIndicator>(UILoadingIndicator::Kind::full);
    // The next picture to decode. It never passes the end of m_resList, and reaching the end is
    // the sign that the loading is done.
    size_t m_index = 0;
    // False until the first working step, which goes to the particle data and the battle sheets
    // instead of pictures.
    bool hasEffects = false;
    // Frames left until the next working step. It starts at 0, so the very first update() already
    // works.
    int frameCountdown = 0;

    void RefreshLoadingUI();
    void choosePictures();
    act::Ptr showing(const SDLoadingPictures& picture);
    void showPicture(const std::string& path, bool withTip);
    void LoadEffectPlist() const;
    void StepLoadImages();
    void GoNextScene();
};

void UISceneLoading::RefreshLoadingUI() {
    add(view);
    const std::string tip = drawTip(m_sceneTag);
    view->setTip(tip);
    // An empty tip must not wipe out the one that the account data still holds.
    if (!tip.empty()) AccountData::getInstance().loadingContent = tip;
    // A blank picture with the tip comes first, because choosePictures() may return without
    // showing anything, and then this is what stays.
    showPicture(NO_PICTURE, true);
    choosePictures();
}

void UISceneLoading::choosePictures() {
    // Places that come after characterCentre in the enumeration have no pictures of their own here
    // and take the general ones.
    const int key = m_sceneTag <= SCENE_TAG::characterCentre ? int(m_sceneTag) : GENERAL;
    const int type = SDLoadingScenes::row(key).type;
    const auto pictures = rowsOfScene<SDLoadingPictures>(key);
    if (pictures.empty() || (type != ONE_PICTURE && type != SLIDESHOW)) return;

    // A single picture is drawn at random, but a slideshow starts with its first row and keeps the
    // order of the table. The check above makes sure that there is at least one row.
    const SDLoadingPictures& first = type == ONE_PICTURE ? **randomElement(pictures) : *pictures.front();
    showPicture(first.path, first.use_tips);
    // The steps run once and the last picture stays. With three pictures, the first fades in for
    // 0.2 s, the second replaces it at 30.5 s (0.2 + 30 + 0.3), and the whole sequence ends after
    // 0.2 + 2 * 30.6 = 61.4 s.
    std::vector<act::Ptr> steps = {act::fadeIn(FIRST_FADE)};
    if (type == ONE_PICTURE)
        tables().m_loadingImage = first.path;
    else
        for (size_t i = 1; i < pictures.size(); ++i) steps.push_back(showing(*pictures[i]));
    // The picture has to be transparent before the sequence starts, or the first fade-in would
    // have nothing to fade from.
    view->picture()->setOpacity(0);
    view->picture()->run(act::sequence(steps));
}

// A later picture of the slideshow.
act::Ptr UISceneLoading::showing(const SDLoadingPictures& picture) {
    // The path and the flag are copied into the function, since it runs long after this method has
    // returned.
    const auto change = [this, path = picture.path, withTip = picture.use_tips] {
        showPicture(path, withTip);
    };
    // The change sits between the two fades, so the pictures are swapped while nothing of them can
    // be seen.
    return act::sequence(
        act::wait(SLIDE_SECONDS), act::fadeOut(SLIDE_FADE), act::call(change), act::fadeIn(SLIDE_FADE));
}

void UISceneLoading::showPicture(const std::string& path, bool withTip) {
    view->picture()->setPicture(path);
    view->showTip(withTip);
}

void UISceneLoading::update(double) {
    // The countdown falls before it is tested, so a value of 2 means work in every second frame.
    if (--frameCountdown > 0) return;
    // Longer lists get longer pauses. Up to 89 pictures the steps are 2 frames apart, 90 pictures
    // make it 3, and 300 make it 10.
    frameCountdown = std::max(FEWEST_STEP_FRAMES, int(m_resList.size()) / PICTURES_A_STEP_FRAME);

    // This is read before the step does its work, so the last pictures get one more pause before
    // the place opens. With 12 pictures the first step loads the effects, the next three bring
    // m_index to 5, 10 and 12, and the fifth goes on. An empty list loads the effects and goes on
    // in the same step.
    const bool isDone = m_index >= m_resList.size();
    if (std::exchange(hasEffects, true)) {
        StepLoadImages();
    } else {
        LoadingParticle();
        LoadEffectPlist();
    }
    if (isDone) GoNextScene();
}

void UISceneLoading::LoadEffectPlist() const {
    if (m_sceneTag != SCENE_TAG::battle && m_sceneTag != SCENE_TAG::nationWar) return;
    for (const char* file : BATTLE_SHEETS) sheets().add(file);
}

void UISceneLoading::StepLoadImages() {
    logEveryFrame("AppHelper::frameCount:%d", AppHelper::frameCount());
    // The end is worked out once, before m_index moves. Worked out anew in each round it would run
    // ahead of m_index, and one step would decode the whole list.
    for (const size_t end = std::min(m_index + PICTURES_A_STEP, m_resList.size()); m_index < end; ++m_index) {
        const std::string& path = m_resList[m_index];
        logEveryFrame("preload: %s index:%d m_Max:%d", path.c_str(), int(m_index), int(m_resList.size()));
        if (!files().resolve(path).empty()) textures().load(path);
    }
}

void UISceneLoading::GoNextScene() {
    logLine("preload go to scene:%d", int(m_sceneTag));
    // The loading screen is emptied before the place's screen is built, so the two are not both in
    // place during the building.
    removeAll();
    const RefPtr<Node> screen = m_makeScreen ? m_makeScreen() : Place::create(m_sceneTag);
    if (!screen) logLine("preload layer is null.");
    // An empty layer takes the place of a screen that could not be made, so the scene still
    // changes and the player does not stay on the loading screen.
    NRSceneLoader::showPlace(m_sceneTag, screen ? screen : make<Layer>());
}

// The class is hidden in this unnamed namespace, and the door is the way by which other code gets
// to createWithTag.
const Hang hang(doors::sceneLoading, &UISceneLoading::createWithTag);

}  // namespace
