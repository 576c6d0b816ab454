// The handbook's page of companions: who they are, and unlocking one with items or premium currency.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/handbook/collection_page.h"

namespace wire {
struct CompanionsStatus;
struct CompanyDefine;
struct GetCompanionsStatusResult;
struct UnlockCompanyResult;
}  // namespace wire

namespace handbook {

class CompanionsPage : public CollectionPage {
public:
    explicit CompanionsPage(UIBasicLayer& handbook);

    void show(const wire::GetCompanionsStatusResult& companions);  // with the first one chosen
    void unlock();

private:
    enum class Payment { items, premiumCurrency };

    static const ButtonTable<CompanionsPage> buttons;
    static const ReplyTable<CompanionsPage> replies;

    wire::Owned<wire::GetCompanionsStatusResult> m_pCompanionsResult;
    size_t chosenIndex = 0;

    const wire::CompanionsStatus* chosen() const;  // null while there is none

    void changeCompanionHeadImageStatus(Widget* cell, const wire::CompanionsStatus& companion);
    void choose(Widget& cell);
    void flushCompanionInfo(const wire::CompanionsStatus& companion);
    void showKnown(const wire::CompanyDefine& define);
    void showUnknown(int protoId);
    void showTaskStatue(Widget* panel, const wire::CompanionsStatus& companion);
    void enlargeCard(Widget& card);
    void explain(Widget& icon);

    void openConfirmPayView(const Pieces& pieces);
    void payForMissingItems(int protoId, int64_t cost);
    void unlocked(const wire::UnlockCompanyResult& reply);
    void unlockRefused(int code);
};

}  // namespace handbook
