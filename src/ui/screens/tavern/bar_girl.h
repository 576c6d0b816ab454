// The bar girl's page: a drink for her, a present, and what she knows.
#pragma once
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/tavern/favour.h"
#include "ui/screens/tavern/intelligence_list.h"
#include "ui/screens/tavern/main_buttons.h"
#include "ui/screens/tavern/speech_bubble.h"
#include "ui/screens/tavern/story_jobs.h"

namespace wire {
struct GetPersonalItemResult;
struct GiveBargirlGiftResult;
struct TreatBargirlResult;
}  // namespace wire

namespace tavern {

class BarGirl : public Page {
public:
    BarGirl(UIBasicLayer& tavern, Visit& visit, SpeechBubble& bubble, StoryJobs& story,
        std::function<void()> goBack);

    void open() override;
    void close() override;

    void showBarGirlChat(ChatKind kind, std::optional<FavourGain> gain = {});
    void showFavour();  // unless a story is waiting

    void goodCall_func(const ThingAmount& thing);  // for an icon that opens its thing's details

private:
    static const ReplyTable<BarGirl> replies;

    SpeechBubble& bubble;
    StoryJobs& story;
    const std::function<void()> goBack;
    IntelligenceList intelligence;
    int chosenGift = 0;

    void initBarGirlChat();
    void minorButtonMoveToLeft();
    void offerDrink();
    void treated(const wire::TreatBargirlResult& reply);
    void treatRefused(int code);
    void openGiftView(const wire::GetPersonalItemResult& items);
    void give(int itemType);
    void giftTaken(const wire::GiveBargirlGiftResult& reply);
    void thank(ChatKind kind, FavourGain gain, const PendingDialog& dialog);
};

}  // namespace tavern
