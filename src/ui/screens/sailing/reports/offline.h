// The report of an absence: what the fleet earned in the server's care and how often it was attacked, then
// the list of the robberies, each with a chance of revenge. It lies over the city or the sea, once for each
// login.
#pragma once
#include <cstdint>
#include <string>

#include "core/doors/sea.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct EngageInFightResult;
struct FindLootPlayerResult;
struct GetLootPlayerLogResult;
struct LootLog;
}  // namespace wire

// An entry of the list.
struct Robbery {
    int id = 0;
    std::string name;
    int level = 0, nation = 0;
    int64_t coins = 0;
    int secondsAgo = 0, result = 0;
    bool isProtected = false;

    static Robbery of(const wire::LootLog& entry);
};

class UIOffLine : public UIBasicLayer {
public:
    static bool openOffLineDelegateLayer(Node& owner);

    // Both fleets before a revenge. A granted one starts without this.
    void openBattleView(const wire::EngageInFightResult& fight, const Robbery& robbery);

private:
    static const ButtonTable<UIOffLine> buttons;
    static const ReplyTable<UIOffLine> replies;

    const Hold voyage = doors::holdVoyage();
    bool m_hasAskedForLog = false;

    bool showdelegateResult();
    void goOn();
    void close();
    void explain(const char* title, const char* text);

    void showRevengeResult(const wire::GetLootPlayerLogResult& log);
    void showRobbery(Widget* row, const Robbery& robbery);
    void revengeRefused(int code);
    void openFightEvent(const wire::FindLootPlayerResult& revenge);
};
