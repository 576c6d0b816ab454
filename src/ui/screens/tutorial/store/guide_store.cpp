// The tutorial's tour of the store: the aide shows the black market and the sailor house, and nothing is
// bought. A list that does not come is talked about all the same, so the tour always reaches its end.
#include "core/doors/store.h"
#include "engine/core/app.h"
#include "ui/screens/store/front.h"
#include "ui/screens/tutorial/guided_screen.h"

namespace {

class UIGuideStore : public GuidedScreen {
public:
    static void openNticketStoreLayer() {
        if (!app().scene() || app().scene()->child(NAME)) return;
        const auto store = make<UIGuideStore>();
        store->m_front.open(StoreList::blackMarket);
        store->follow(lesson);
    }

    UIGuideStore() { setName(NAME); }

private:
    static constexpr const char* NAME = "UIGuideStore";
    static constexpr const char* VIEW = "navrelUI_store.csb";
    static const Lesson<UIGuideStore> lesson;

    StoreFront m_front{*this, {.answered = [this](StoreList list) { talkAbout(list); }}};

    void talkAbout(StoreList list) {
        runStep(list == StoreList::sailorHouse ? "sailor house" : "black market");
    }

    void CloseUIGuideStore() {
        m_front.close();
        NREventManager::PushEvent(EVT_GUIDE_STORE_CLOSED);
    }
};

const Lesson<UIGuideStore> UIGuideStore::lesson = {
    {.prompt = Prompt::centredHand({VIEW, "button_n_black"}, 0.5)},
    {.prompt = Prompt::wait()},
    {.name = "black market", .prompt = Prompt::aide("IDS_NEWGUIDE_BLACKMARKET", false)},
    {.prompt = Prompt::centredHand({VIEW, "button_n_sailor"}, 0)},
    {.prompt = Prompt::wait()},
    {.name = "sailor house", .prompt = Prompt::aide("IDS_NEWGUIDE_SAILORHOUSE", false)},
    {.prompt = Prompt::hand({VIEW, "button_close"}, 0), .answered = &UIGuideStore::CloseUIGuideStore},
};

const Hang guidedStoreDoor(doors::guidedStore, &UIGuideStore::openNticketStoreLayer);

}  // namespace
