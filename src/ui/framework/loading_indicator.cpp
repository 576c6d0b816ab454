/*
 * Builds what covers an owner during a wait, either a veil with a spinner or a full picture with a
 * tip. showSelf and removeSelf find the indicator again by a fixed tag under its owner. init takes
 * the touches and then builds one of the two layouts. The full layout names its picture, tip panel
 * and tip label, and picture, setTip and showTip rely on those names later.
 */
#include "ui/framework/loading_indicator.h"

#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "engine/actions/actions.h"
#include "engine/core/random.h"
#include "ui/framework/levels.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace {

constexpr int TAG = 200;
constexpr int TIPS = 15;
constexpr const char *PICTURE = "image_picture", *TIP_PANEL = "image_tip", *TIP = "label_tip";

void blink(Node& node) {
    // One blink takes two seconds, one out and one in.
    node.run(act::forever(act::sequence(act::fadeOut(1), act::fadeIn(1))));
}

}  // namespace

// While an indicator is there a second call changes nothing, even if it asks for the other kind.
// To change the kind, call removeSelf first.
void UILoadingIndicator::showSelf(Node& owner, Kind kind) {
    if (owner.child<UILoadingIndicator>(TAG)) return;
    const auto indicator = make<UILoadingIndicator>(kind, AccountData::getInstance().loadingContent);
    owner.add(indicator, Level::guide, TAG);
    // With the front mask it also covers 3D models, which are drawn over ordinary views.
    ui::setCameraMask(*indicator, ui::frontMask());
}

void UILoadingIndicator::removeSelf(Node& owner) {
    if (auto* indicator = owner.child<UILoadingIndicator>(TAG)) indicator->remove();
}

UILoadingIndicator::UILoadingIndicator(Kind kind, std::string tip) : kind(kind), tip(std::move(tip)) {
    setName("UILoadingIndicator");
}

bool UILoadingIndicator::init() {
    listen(*this, {}, Swallow::yes);
    if (kind == Kind::light)
        buildLight();
    else
        buildFull();
    return true;
}

std::string UILoadingIndicator::randomTip() {
    // A phrase numbered above TIPS is never drawn, so the constant has to grow with the phrases.
    return ui::phrase("TIP_LOADING_TEXT_" + std::to_string(randomInt(1, TIPS)));
}

Image* UILoadingIndicator::picture() const {
    return child<Image>(PICTURE);
}

void UILoadingIndicator::setTip(const std::string& text) {
    ui::setText(child<Widget>(TIP), "", text);
}

// Panel and text go together, so that no empty panel stays behind.
void UILoadingIndicator::showTip(bool shown) {
    for (const char* name : {TIP_PANEL, TIP}) ui::show(child<Widget>(name), "", shown);
}

void UILoadingIndicator::buildLight() {
    add(make<ColourLayer>(Colour{0, 0, 0, 125}));
    addSpinner(80, {640, 359});
    blink(*addText(ui::phrase("TIP_LOADING_TEXT"), 22, {500, 45}, {640, 292}));
}

void UILoadingIndicator::buildFull() {
    // An empty tip, whether from the account data or from the constructor's default, is replaced
    // here, before the label is made from it.
    if (tip.empty()) tip = randomTip();
    addPicture(tables().m_loadingImage, DESIGN_SIZE, DESIGN_SIZE.centre())->setName(PICTURE);
    picture()->setTouchable(true);  // else what it hides would count as seen
    addPicture("res/loading/content_bg.png", {968, 144}, {639, 135})->setName(TIP_PANEL);
    addText(tip, 24, {770, 144}, {639, 135})->setName(TIP);
    addSpinner(60, {1050, 46});
    addPicture("res/loading/text_bg.png", {188, 46}, {1186, 45});
    Text* label = addText(ui::phrase("TIP_LOADING_TEXT"), 22, {180, 40}, {1178, 45});
    label->setAlign(Align::left);
    blink(*label);
}

// The caller's size counts, not that of the picture file. The plain pointer stays valid because
// this layer holds the image.
Node* UILoadingIndicator::addPicture(const std::string& path, Size size, Point position) {
    const auto image = make<Image>(path);
    image->setFit(false);
    image->setSize(size);
    image->setPosition(position);
    add(image);
    return image;
}

Text* UILoadingIndicator::addText(const std::string& text, float fontSize, Size size, Point position) {
    const auto label = make<Text>(text, "", fontSize);
    label->setSize(size);
    label->setColour(Colour{});
    label->setAlign(Align::centre);
    label->setVerticalAlign(VerticalAlign::centre);
    label->setPosition(position);
    add(label);
    return label;
}

// Two rings that turn against each other.
void UILoadingIndicator::addSpinner(float diameter, Point position) {
    // The inner ring has six tenths of the diameter: 80 gives 48, and 60 gives 36. Each ring turns
    // half round in a second, so a full turn takes two.
    const float inner = diameter * 0.6f;
    addPicture("res/loading/load_bg.png", {diameter, diameter}, position)
        ->run(act::forever(act::rotateBy(-180, 1)));
    addPicture("res/loading/load.png", {inner, inner}, position)->run(act::forever(act::rotateBy(180, 1)));
}
