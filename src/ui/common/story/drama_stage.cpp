/*
 * Puts a cut-scene's background, portraits, speech boxes and illustrations on the screen and keeps
 * them there across scenes. The stage hangs in a layer of the current scene; when that scene ends,
 * the layer lets go of it, and the next keepOnShow() finds it without a parent and hangs it into a
 * new layer. Speech, illustrations and roles each see to it that the background exists, since taps
 * are heard there.
 */
#include "ui/common/story/drama_stage.h"

#include "core/doors/story.h"
#include "core/events.h"
#include "data/models/hero.h"
#include "data/static/records/drama.h"
#include "ui/framework/levels.h"
#include "ui/framework/views.h"
#include "ui/scenes/scene.h"

namespace {

constexpr int BACKGROUND_Z = -1, ELEMENT_Z = 1;
constexpr double LETTER_SECONDS = 0.1;

// Lets go of the stage before a scene's clean-up would end its typing and its slides.
class NRDramaPlayerLayer : public Layer {
    void onExit() override {
        Layer::onExit();
        for (const RefPtr<Node>& stage : children()) stage->detach();
    }
};

// Centred and already fading in to full opacity. Null when the table has no such row.
RefPtr<Node> fadingPicture(int backgroundId, int fromOpacity, double seconds) {
    const SDDramaBackground* row = SDDramaBackground::GetElementByIntId(backgroundId);
    if (!row) return nullptr;
    const auto picture = make<Sprite>(row->path);
    picture->setPosition({DESIGN_SIZE.width / 2, DESIGN_SIZE.height / 2});
    picture->setOpacity(fromOpacity);
    picture->run(act::fadeTo(255, seconds));
    return picture;
}

// What related_p1 means depends on the type, and related_p2 counts only for nation and gender.
// Other types suit every hero.
bool suitsTheHero(const SDDramaNpc& role) {
    enum { BY_NATION_AND_GENDER = 1, BY_CITY, BY_PORTRAIT };

    switch (role.type) {
        case BY_NATION_AND_GENDER:
            return role.related_p1 == hero().nation && role.related_p2 == hero().gender;
        case BY_CITY: return role.related_p1 == hero().lastCityId;
        case BY_PORTRAIT: return role.related_p1 == hero().icon;
        default: return true;
    }
}

// The last row that fits, else the first of the table.
const SDDramaNpc& roleWithId(int type, int subtype) {
    int id = 1;
    for (const SDDramaNpc& role : SDDramaNpc::GetIntTable())
        if (role.type == type && role.subtype == subtype && suitsTheHero(role)) id = role.id;
    return SDDramaNpc::row(id);
}

}  // namespace

NRDramaElementBG::NRDramaElementBG() {
    add(colorLayer);
    add(makeTapCatcher([] { NREventManager::PushEvent(EVT_DRAMA_BG_CLICKED); }));
}

// The old picture goes at once, and the new one starts half visible, at 127 of 255. An unknown id
// leaves no picture.
void NRDramaElementBG::SetBGSpriteById(int id) {
    RemoveBGSprite();
    add(bgPic = fadingPicture(id, 127, 0.3));
}

void NRDramaElementBG::RemoveBGSprite() {
    if (bgPic) bgPic->remove();
    bgPic = nullptr;
}

// Does little in most frames: while the stage has a parent, only a changed front mask needs work.
// Without one, it waits until the current scene's root is on show.
void DramaStage::keepOnShow() {
    Node* root = parent() ? nullptr : NRScene::curSceneRootNode();
    if (root && root->onScene()) CreatePlayerLayer(*root);
    if (root || mask() != ui::frontMask()) ui::setCameraMask(*this, ui::frontMask());
}

void DramaStage::CreatePlayerLayer(Node& root) {
    const auto layer = make<NRDramaPlayerLayer>();
    layer->setName("NRDramaPlayerLayer");
    layer->add(this);
    root.add(layer, Level::story);
}

void DramaStage::close() {
    // Read before remove(), after which the stage no longer has a parent to ask.
    Node* layer = parent();
    remove();
    if (layer) layer->remove();
}

NRDramaElementBG& DramaStage::background() {
    if (!backdrop) add(backdrop = make<NRDramaElementBG>(), BACKGROUND_Z);
    return *backdrop;
}

// What waits for the player needs the background to hear him.
void DramaStage::AddElementNode(Node* node) {
    background();
    add(node, ELEMENT_Z);
}

SpeechBox* DramaStage::CreateRoleSpeak(const std::string& kind) {
    RefPtr<SpeechBox>& box = boxes[kind];
    if (!box) box = make<SpeechBox>(kind, LETTER_SECONDS);
    // A box that is still on the stage is only raised; one that has left it is added again.
    box->onScene() ? box->setZ(ELEMENT_Z) : AddElementNode(box);  // above an illustration that came since
    return box;
}

Node* DramaStage::showIllustration(int id) {
    const RefPtr<Node> picture = fadingPicture(id, 0, 0.5);
    AddElementNode(picture);
    return picture;
}

// A row without an image gives a role with a name but no portrait, as for a speaker who is not
// seen.
DramaStage::Role DramaStage::createRoleWithId(int type, int subtype, Side side) {
    const SDDramaNpc& row = roleWithId(type, subtype);
    return {row.name, row.path_image.empty() ? nullptr : make<Portrait>(row.path_image, side)};
}

void DramaStage::AddDramaRole(int type, int subtype, Side side) {
    background();
    const Role& role = roles[size_t(side)] = createRoleWithId(type, subtype, side);
    add(role.portrait);
    slide(side, true);
}

void DramaStage::dismissRole(Side side) {
    slide(side, false);
}

// Left goes in to the right, and right goes in to the left; leaving reverses both. A left portrait
// 400 wide moves +400 in and -400 out, a right one -400 in and +400 out. It is lit while coming in
// and dimmed on leaving.
void DramaStage::slide(Side side, bool inwards) {
    Portrait* portrait = roles[size_t(side)].portrait;
    if (!portrait) return;
    const int way = inwards == (side == Side::left) ? portrait->width() : -portrait->width();
    portrait->run(act::moveBy({float(way), 0}, Portrait::SECONDS));
    portrait->setLit(inwards);
}

void DramaStage::lightSpeaker(Side side) {
    for (const Side each : {Side::left, Side::right})
        if (Portrait* portrait = roles[size_t(each)].portrait) portrait->setLit(each == side);
}
