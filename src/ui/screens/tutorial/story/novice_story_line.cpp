#include "ui/screens/tutorial/story/novice_story_line.h"

#include "app/doors/novice_story.h"
#include "app/scenes/scene_loader.h"
#include "engine/core/app.h"
#include "ui/screens/tutorial/guided_screen.h"

namespace {

constexpr const char* STORY_NAME = "UINoviceStoryLine";
constexpr int STORY_Z = 10001;

const Hang storyHangs[] = {
    {doors::createNovice,
        [](Node& screen, int step) -> RefPtr<Node> { return UINoviceStoryLine::createNovice(screen, step); }},
};

}  // namespace

RefPtr<UINoviceStoryLine> UINoviceStoryLine::createNovice(Node& owner, int step) {
    const auto layer = make<UINoviceStoryLine>();
    layer->m_ownerLayer = &owner;
    layer->onGuideTaskMessage(step);
    return layer;
}

UINoviceStoryLine& UINoviceStoryLine::CreateInstance(Scene& scene) {
    if (auto* layer = scene.child<UINoviceStoryLine>(STORY_NAME)) return *layer;
    const auto layer = make<UINoviceStoryLine>();
    layer->setName(STORY_NAME);
    scene.add(layer, STORY_Z);
    return *layer;
}

UINoviceStoryLine* UINoviceStoryLine::GetInstance() {
    return app().scene() ? app().scene()->child<UINoviceStoryLine>(STORY_NAME) : nullptr;
}

void UINoviceStoryLine::DestroyInstance() {
    if (UINoviceStoryLine* layer = GetInstance()) layer->remove();
}

void UINoviceStoryLine::onGuideTaskMessage(int step) {
    m_guideStep = step;
    after("end", 0, [this] { removeGuideWidget(); });
}

void UINoviceStoryLine::removeGuideWidget() {
    remove();
    if (m_guideStep == 10) return NREventManager::PushEvent(EVT_GUIDE_SAILING_START);
    if (m_guideStep == 11) return NREventManager::PushEvent(EVT_GUIDE_BATTLE_STEP);
    if (m_guideStep == 3 || m_guideStep == 6) NRSceneLoader::changeToSceneByTag(SCENE_TAG::guidedCity);
    if (auto* screen = as<GuidedScreen>(m_ownerLayer.get())) screen->guide();
}
