// The movements of an account, in the server's order. An entry is read when its row comes into view.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetBankLogResult;
}

struct BankLogEntry;

namespace bank {

class LogPage : public ScreenPart {
public:
    explicit LogPage(UIBasicLayer& bank);

    void open(bool isPersonal);
    void close();

private:
    static const ReplyTable<LogPage> replies;

    bool m_bPersonal = true;

    void updateLogView(const wire::GetBankLogResult& reply);
    void itemInfoForLogView(Widget* row, const BankLogEntry& entry);
};

}  // namespace bank
