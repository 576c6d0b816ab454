// The two escorts that bring the fleet to a city without a voyage: home for silver, which then takes a while
// to be on offer again, or to any licensed city for the premium currency. Nobody in a race gets one.
#pragma once
#include "core/things.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct BuyNTicketMarketItem;
struct BuyNTicketMarketItemResult;
struct GetNTicketMarketItemsResult;
struct NTicketMarketItemDefine;
}  // namespace wire

class Escorts : public ScreenPart {
public:
    explicit Escorts(UIBasicLayer& dock);

private:
    static const ButtonTable<Escorts> buttons;
    static const ReplyTable<Escorts> replies;

    bool m_escortCooling = false;
    wire::Owned<wire::GetNTicketMarketItemsResult> m_escortItems;

    const wire::NTicketMarketItemDefine* offerOf(StoreService escort) const;  // null when there is none
    void JudgeIsRacingBeforeEscort();
    void openAutoMatictrade(const wire::GetNTicketMarketItemsResult& offers);
    void showOffer(StoreService escort, const char* panel, const char* picture);
    void escortTimeFresh(int64_t secondsLeft);
    void choose(const Widget& button);
    void choosePrimaryEscort();
    void ShowAdvanceEscortCities();
    void OnChooseAdvanceEscortCity(int cityId);
    void bought(const wire::BuyNTicketMarketItemResult& reply, const wire::BuyNTicketMarketItem& asked);
};
