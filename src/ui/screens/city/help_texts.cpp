/*
 * Runs the switch of the help texts and the guide that points to it. The texts are set up once, by
 * the first initHelpText after sceneStandsStill, and the switch has no effect before that. The
 * guide adds a pulsing glow and a bubble, and a touch on the bubble removes both.
 */
#include "ui/screens/city/help_texts.h"

#include "core/doors/handbook.h"
#include "data/data_utils.h"
#include "engine/actions/actions.h"
#include "ui/framework/views.h"

namespace {

constexpr const char* SHOWN = "is_show_help_text_button_guide";
constexpr const char *GLOW = "m_helpGuideBubble", *GUIDE = "m_helpGuideButton";

constexpr float GLOW_INSET = 80;
constexpr double GLOW_SECONDS = 0.5;

RefPtr<Image> makeGlow(const Widget& button, Size label) {
    const Size face = button.bounds().size();
    const RefPtr<Image> glow = make<Image>(ui::scenePath("login_ui/start_720/select.png"));
    glow->setName(GLOW);
    glow->setFit(false);
    glow->setNineSlice(Insets{GLOW_INSET, GLOW_INSET, GLOW_INSET, GLOW_INSET});
    glow->setAnchor(button.anchor());
    // Moved right by half the label's width, so that the glow covers button and label together: a
    // label of 97 gives (97 + 3) / 2 = 50.
    glow->setPosition(button.position() + Point{(label.width + 3) / 2, 0});
    // The picture has a wide, empty rim.
    glow->setSize({(face.width + label.width) * 2, (face.height + label.height) * 2.5f});
    // Starts unseen because the loop begins with a fade in; one round takes a second.
    glow->setOpacity(0);
    glow->run(act::forever(act::sequence(act::fadeIn(GLOW_SECONDS), act::fadeOut(GLOW_SECONDS))));
    return glow;
}

}  // namespace

const ButtonTable<HelpTexts> HelpTexts::buttons = {
    {"button_switch", &HelpTexts::switchHelpTexts},
    {"label_change_0", &HelpTexts::switchHelpTexts},
};

HelpTexts::HelpTexts(CityVisit& visit) : CityPart(visit) {
    use(buttons);
    screen.listenTo(ui::find(root, "button_switch/label_change_0"));
}

bool HelpTexts::initHelpText() {
    // The order matters: while the scene still moves, the first test returns before the exchange,
    // so the single chance is not used up.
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
    // If a widget is missing, this returns before the mark is stored, and the guide remains due.
    if (!button || !label || DataUtils::GetBoolForKey(SHOWN, false, Scope::player)) return;
    DataUtils::SetBoolForKey(SHOWN, true, Scope::player);  // nobody needs it twice, whether he answers or not

    root->add(makeGlow(*button, label->bounds().size()));
    ui::show(root, GUIDE);
    // Captures the root pointer and not this, so the handler does not depend on the HelpTexts
    // object.
    ui::onTap(root, "m_uiPHelpButtonGuide", [root = root] {
        ui::hide(root, GUIDE);
        if (Node* glow = root->child(GLOW)) glow->remove();
    });
}
