#include "ui/screens/city/help_texts.h"

#include "core/doors/handbook.h"
#include "core/doors/task_tracker.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "data/static/catalogue/fonts.h"
#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "ui/framework/views.h"

namespace {

constexpr const char* DISMISSED = "is_show_help_text_button_guide";
constexpr const char* GLOW = "m_helpGuideBubble";
constexpr const char* GUIDE = "m_helpGuideButton";
constexpr const char* PAPER = "m_uiPHelpButtonGuide";

constexpr float GLOW_INSET = 80;
constexpr double GLOW_SECONDS = 0.5;
constexpr Colour INK = {46, 29, 14};
constexpr float FONT_SIZE = 20, MARGIN = 36, ABOVE_SWITCH = 30;
constexpr int GUIDE_Z = 1000;

RefPtr<Image> makeGlow(const Widget& button, Size label) {
    const Size face = button.bounds().size();
    const RefPtr<Image> glow = make<Image>(ui::scenePath("login_ui/start_720/select.png"));
    glow->setName(GLOW);
    glow->setFit(false);
    glow->setNineSlice(Insets{GLOW_INSET, GLOW_INSET, GLOW_INSET, GLOW_INSET});
    glow->setAnchor(button.anchor());
    glow->setPosition(button.position() + Point{(label.width + 3) / 2, 0});
    // The picture has a wide, empty rim.
    glow->setSize({(face.width + label.width) * 2, (face.height + label.height) * 2.5f});
    glow->setOpacity(0);
    glow->run(act::forever(act::sequence(act::fadeIn(GLOW_SECONDS), act::fadeOut(GLOW_SECONDS))));
    return glow;
}

Text& addText(Widget& guide, const std::string& words, Point anchor, Point position) {
    const RefPtr<Text> text = make<Text>(words, FONT_REGULAR, FONT_SIZE);
    text->setColour(INK);
    text->setAnchor(anchor);
    text->setPosition(position);
    guide.add(text);
    return *text;
}

RefPtr<Widget> makeGuide(Point corner) {
    const RefPtr<Image> paper = make<Image>(ui::scenePath("login_ui/tutorial_720/dialog_content_bg.png"));
    paper->setName(PAPER);
    const Size size = paper->size();
    paper->setPosition({size.width / 2, size.height / 2});
    paper->setRotation(180);  // its point is at the top

    const RefPtr<Widget> guide = make<Widget>();
    guide->setName(GUIDE);
    guide->setAnchor({});
    guide->setSize(size);
    guide->setPosition(corner);
    guide->add(paper);
    addText(*guide, Localization::GetLocalDesc("TIP_HELP_TEXT_BUTTON_GUIDE_CONTENT"), {0, 1},
        {MARGIN, size.height - 30})
        .setWrapWidth(size.width - 2 * MARGIN);
    addText(*guide, Localization::GetLocalDict("IDS_HELP_TEXT_BUTTON_GUIDE_GET_IT"), {1, 1},
        {size.width - 25, 80});
    return guide;
}

void removeGuide(Widget& root) {
    for (const char* part : {GLOW, GUIDE})
        if (Node* shown = root.child(part)) shown->remove();
}

}  // namespace

const ButtonTable<HelpTexts> HelpTexts::buttons = {
    {"button_switch", &HelpTexts::switchHelpTexts},
    {"label_change_0", &HelpTexts::switchHelpTexts},
};

// The task tracker would lie over the guide, which comes again at the next visit.
const EventTable<HelpTexts> HelpTexts::events = {
    {EVT_TASK_TRACKER_SLIDE_IN, [](HelpTexts& self) { removeGuide(*self.root); }},
};

HelpTexts::HelpTexts(CityVisit& visit) : CityPart(visit) {
    use(buttons, events);
    screen.listenTo(ui::find(root, "button_switch/label_change_0"));
}

bool HelpTexts::initHelpText() {
    if (!hasFadedIn || std::exchange(m_helpGuideChecked, true)) return false;
    doors::initHelpTextContainerStatus(*root, ui::scenePath(CITY_SCENE_FILE));
    return true;
}

void HelpTexts::switchHelpTexts() {
    if (m_helpGuideChecked) doors::ChangeHelpTextContainerStatus(*root, ui::scenePath(CITY_SCENE_FILE));
}

void HelpTexts::CheckHelpTextButtonGuide() {
    const Widget* button = ui::find(root, "button_switch");
    const Widget* label = ui::find(root, "button_switch/label_change_0");
    if (!button || !label || DataUtils::GetBoolForKey(DISMISSED, false, Scope::player)) return;

    hero().taskTrackerFolded = true;
    NREventManager::PushEvent(EVT_TASK_TRACKER_SHOW_CHOSEN);

    removeGuide(*root);
    root->add(makeGlow(*button, label->bounds().size()));
    root->add(makeGuide(button->position() + Point{0, ABOVE_SWITCH}), GUIDE_Z);
    ui::onTap(root, PAPER, [] {
        DataUtils::SetBoolForKey(DISMISSED, true, Scope::player);
        NREventManager::PushEvent(EVT_TASK_TRACKER_SLIDE_IN);
    });
}
