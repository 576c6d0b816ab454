/*
 * Plays one numbered step of the novice story as a layer and then sends the player on. A step
 * clears the layer, loads its script and adds a dialogue; the dialogue's end, the skip button or
 * an empty script all lead to removeGuideWidget, which picks what comes next by the step's number.
 * The shipyard step also asks for the ship's name, and isShipNamed records whether that has been
 * reported. The layer either hangs in the scene under a fixed name or is handed to the screen that
 * asked for it.
 */
#include "ui/screens/tutorial/story/novice_story_line.h"

#include "core/doors/battle.h"
#include "core/doors/novice_story.h"
#include "core/scene_tags.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "engine/core/app.h"
#include "net/analytics.h"
#include "net/requests/tasks.h"
#include "ui/common/base_replies.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/inform.h"
#include "ui/framework/levels.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/texts.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/story/dialogue.h"
#include "ui/screens/story/help_pictures.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/story/novice_script.h"

namespace {

constexpr const char *STORY_NAME = "UINoviceStoryLine",
                     *STORY_CONTROLS = "tutorial/navrelUI_novice_story.csb";
constexpr const char* NAME_BOX = "editbox_ship_name";
// The dialogue entry at which the directions about the ship's name are given, for asking as well
// as for going on afterwards.
constexpr int NAMING_ENTRY = 5;

// The steps that do more than hand back to their screen.
enum StoryStep {
    OPENING = 1,
    AT_THE_SHIPYARD = 2,
    AFTER_THE_SHIPYARD = 3,
    AFTER_THE_TAVERN = 6,
    FIRST_TRIP = 10,
    BEFORE_THE_FIGHT = 11,
    AFTER_A_DEFEAT = 12,
};

const Hang storyHangs[] = {
    {doors::renewNoviceStory, UINoviceStoryLine::DestroyInstance},
    {doors::beginNoviceStory,
        [] {
            if (Scene* scene = app().scene())
                UINoviceStoryLine::CreateInstance(*scene).onGuideTaskMessage(OPENING);
        }},
    {doors::createNovice,
        [](Node& screen, int step) -> RefPtr<Node> { return UINoviceStoryLine::createNovice(screen, step); }},
};

}  // namespace

const ButtonTable<UINoviceStoryLine> UINoviceStoryLine::buttons = {
    {"button_skip", &UINoviceStoryLine::buttonSkipEvent, Sound::none},
    {"button_name_ok", &UINoviceStoryLine::buttonNameOkEvent},
};

RefPtr<UINoviceStoryLine> UINoviceStoryLine::createNovice(Node& owner, int step) {
    const auto layer = make<UINoviceStoryLine>();
    // The owner is set before the step starts, because the end of the step may hand control back
    // to it.
    layer->m_ownerLayer = &owner;
    layer->onGuideTaskMessage(step);
    return layer;
}

// One layer for each scene, found by its name. The scene holds it, so the returned reference is
// good only while the layer stays there.
UINoviceStoryLine& UINoviceStoryLine::CreateInstance(Scene& scene) {
    if (auto* layer = scene.child<UINoviceStoryLine>(STORY_NAME)) return *layer;
    const auto layer = make<UINoviceStoryLine>();
    layer->setName(STORY_NAME);
    scene.add(layer, Level::story);
    return *layer;
}

UINoviceStoryLine* UINoviceStoryLine::GetInstance() {
    return app().scene() ? app().scene()->child<UINoviceStoryLine>(STORY_NAME) : nullptr;
}

void UINoviceStoryLine::DestroyInstance() {
    if (UINoviceStoryLine* layer = GetInstance()) layer->remove();
}

void UINoviceStoryLine::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies);
    ui::setCameraMask(*this, ui::frontMask());
}

Dialogue* UINoviceStoryLine::dialogue() const {
    return child<Dialogue>("story_dialogue");
}

Widget* UINoviceStoryLine::controls() const {
    return getViewRoot(STORY_CONTROLS);
}

// Starts a step from an empty layer. The number is stored first, since the callbacks below decide
// by it what to do when the dialogue ends.
void UINoviceStoryLine::stepGuideDialog(int step) {
    stopAllAction();
    m_guideStep = step;
    NoviceScript script = NoviceScript::of(step);
    // Put off by a timer even at 0 seconds: createNovice is still at work here, and its caller
    // gets the layer before the step ends.
    if (!script.tells(step)) return after("nothing to tell", 0, [this] { removeGuideWidget(); });

    add(make<Dialogue>(std::move(script.directions), step, std::move(script.lines),
        Dialogue::Director{.holds = [](const std::string&, int) { return true; },
            .closed = [this](const std::string&) { removeGuideWidget(); },
            .held = [this] { showNameBoat(true); }}));
    // Steps 1, 2, 10 and 11 can be skipped. The name box must come second, as it is put into the
    // view that createButtonSkip opens.
    if (step <= AT_THE_SHIPYARD || step == FIRST_TRIP || step == BEFORE_THE_FIGHT) createButtonSkip();
    if (step == AT_THE_SHIPYARD) createNameBoat();
}

// Also forgets that the ship was named, so whoever needs that flag must read it before calling
// this.
void UINoviceStoryLine::stopAllAction() {
    cancelAll();
    removeAll();
    isShipNamed = false;
}

void UINoviceStoryLine::createWarGuideHelp() {
    stopAllAction();
    ::createWarGuideHelp(*this, m_ownerLayer && currentPlace() == SCENE_TAG::battle);
}

void UINoviceStoryLine::createButtonSkip() {
    ui::show(openView(STORY_CONTROLS, Level::bar), "button_skip");
}

// The ship's name cannot be skipped.
void UINoviceStoryLine::buttonSkipEvent() {
    Dialogue* told = dialogue();
    if (!told || !told->takesTaps()) return;
    audio().vplayButtonEffect(Sound::click);
    // At the shipyard a skip before the naming jumps to the question instead of the end. Who asks
    // depends on how far the dialogue is: the boss at entry 0, the aide later.
    if (m_guideStep == AT_THE_SHIPYARD && !isShipNamed) {
        const bool isAideIn = told->entry() > 0;
        return told->direct(NAMING_ENTRY, isAideIn ? "do askForName" : "do bossAsksForName");
    }
    if (m_guideStep == AT_THE_SHIPYARD) reportShipName();
    removeGuideWidget();
}

// The box starts with the example name and takes 20 letters, or 10 when the language kind is not
// 0. If it cannot be made, shipName falls back on the same example.
void UINoviceStoryLine::createNameBoat() {
    constexpr int MOST_LETTERS = 20, MOST_CHINESE_LETTERS = 10;
    EditBox* box = ui::replaceByEditBox(controls(), "textfield_ship_name", NAME_BOX);
    if (!box) return;
    box->setText(ui::phrase("TIP_SHIPYARD_NAME_SHIP_EXAMPLE"));
    box->setMaxLength(tables().m_languageKind != 0 ? MOST_CHINESE_LETTERS : MOST_LETTERS);
}

// The name panel and the skip button take turns, so there is no skipping while the name is being
// asked for.
void UINoviceStoryLine::showNameBoat(bool shown) {
    ui::show(controls(), "panel_name_boat", shown);
    ui::show(controls(), "button_skip", !shown);
}

std::string UINoviceStoryLine::shipName() const {
    const auto* box = ui::find<EditBox>(controls(), NAME_BOX);
    return box ? box->text() : ui::phrase("TIP_SHIPYARD_NAME_SHIP_EXAMPLE");
}

void UINoviceStoryLine::reportShipName() {
    // Set at once, so that removeGuideWidget does not report the name a second time.
    isShipNamed = true;
    DataUtils::SetStringForKey("LUASHIPNAME", shipName(), Scope::player);
    request::setMainTaskStatus(shipName(), tutorial::SHIP_NAMED, insistently(nullptr));
}

void UINoviceStoryLine::buttonNameOkEvent() {
    constexpr int TRACK_SHIP_NAMED = 34;
    // A name with an emoji is turned down before anything changes, so the panel stays open for
    // another try.
    if (ui::containsEmoji(shipName()))
        return UIInform::openViewAutoClose(*this, "TIP_SOCIAL_HEATCHINPUT_FAIL");
    showNameBoat(false);
    reportShipName();
    if (Dialogue* told = dialogue()) told->direct(NAMING_ENTRY, "do named");
    NRAnalyster::SendAnalyster(TRACK_SHIP_NAMED);
}

// The single exit of a step. An unreported name goes out first, because it is read from the edit
// box and stopAllAction removes that box along with the flag.
void UINoviceStoryLine::removeGuideWidget() {
    if (m_guideStep == AT_THE_SHIPYARD && !isShipNamed) reportShipName();
    stopAllAction();
    // The first trip keeps the layer, since the sailing help is shown on it.
    if (m_guideStep == FIRST_TRIP) return createSaillingHelp(*this);
    remove();

    // Cases that return have their own destination; the opening also records its stage and then
    // goes to the guided city like steps 3 and 6. A step without a case, such as 16 from the skill
    // lesson, falls out of the switch, and the guided screen that owns the layer runs its next
    // step.
    switch (m_guideStep) {
        case BEFORE_THE_FIGHT: return NREventManager::PushEvent(EVT_GUIDE_BATTLE_STEP);
        case AFTER_A_DEFEAT: return doors::fightAgain();
        case AT_THE_SHIPYARD: NRSceneLoader::showPlace(SCENE_TAG::guidedShipyard); return;
        case OPENING: tutorial::setStage(tutorial::Stage::storyTold); [[fallthrough]];
        case AFTER_THE_SHIPYARD:
        case AFTER_THE_TAVERN: NRSceneLoader::changeToSceneByTag(SCENE_TAG::guidedCity); return;
    }
    if (auto* screen = as<GuidedScreen>(m_ownerLayer.get())) screen->guide();
    ui::allGuideTaskInfo(true, 0.5);
}
