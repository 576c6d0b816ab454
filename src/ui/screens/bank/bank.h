// The city's bank: the player's account and that of the guild, each with silver, a safe box and a log, and an
// insurance on the player's own silver. The loading screen makes it a scene; "back" returns to the city.
//
// It chooses the account and the page, and fetches the account; the pages work on that one BankAccount and
// keep it up to date with what the server agrees to. Main thread only.
#pragma once
#include "ui/screens/bank/currency_page.h"
#include "ui/screens/bank/insurance_page.h"
#include "ui/screens/bank/log_page.h"
#include "ui/screens/bank/safe_page.h"

namespace wire {
struct GetBankInfo;
struct GetBankInfoResult;
}  // namespace wire

class UIBank : public UIBasicLayer {
public:
    enum class Tab { currency, insurance, safeBox, log };

    static RefPtr<UIBank> createBank();

    explicit UIBank(Tab first = Tab::currency) : m_iLeftTab(first) {}

    bool init() override;

private:
    static const ButtonTable<UIBank> buttons;
    static const ReplyTable<UIBank> replies;

    BankAccount m_account;
    Tab m_iLeftTab;
    bool m_bSafeBoxAllowed = true;  // in this city

    bank::MemberPicker m_members{*this};
    bank::CurrencyPage m_currency{*this, m_account, m_members};
    bank::InsurancePage m_insurance{*this};
    bank::SafePage m_safe{*this, m_account, m_members};
    bank::LogPage m_log{*this};

    Widget* frame() const;
    void initStatic();
    void changeMainButtonState();
    void changeLeftButtonState();
    void opposedCity(const wire::GetBankInfoResult& info);
    void opposedCitySafeBtn();

    void chooseAccount(bool isPersonal, Tab tab);
    bool refusesTab(Tab tab);  // and says why
    void chooseTab(Tab tab);
    void openPage();
    void accountTold(const wire::GetBankInfoResult& info, const wire::GetBankInfo& asked);
    void accountRefused(const Reply& reply);

    // A handler that shows help. The guild's account may have a text of its own.
    static std::function<void(UIBank&)> help(
        const char* title, const char* text, const char* guildText = nullptr);
};
