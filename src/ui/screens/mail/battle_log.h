// The page of the raids on the player, each with the way to a revenge. It is asked for anew at every visit.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct FindLootPlayerResult;
struct GetLootPlayerLogResult;
struct LootLog;
}  // namespace wire

class UIEmail;

class BattleLog : public ScreenPart {
public:
    explicit BattleLog(UIEmail& mail);

private:
    static const ButtonTable<BattleLog> buttons;
    static const ReplyTable<BattleLog> replies;

    UIEmail& mail;

    void ask();
    void openBattleLogView(const wire::GetLootPlayerLogResult& log);
    void showRaid(Widget* row, const wire::LootLog& raid);
    void startRevenge(const wire::FindLootPlayerResult& revenge);
    void revengeRefused(int code);
};
