// The list of what the bar girl can tell for silver, from the choice to her answer.
#pragma once
#include "ui/screens/tavern/page.h"
#include "ui/screens/tavern/speeches.h"

namespace wire {
struct GetAllTreasureMapsResult;
struct GetIntelligence;
struct GetIntelligenceResult;
struct GetMainTaskStatusResult;
struct TreasureMaps;
}  // namespace wire

namespace tavern {

class IntelligenceList : public Page {
public:
    using Speak = std::function<void(const std::string& speech)>;

    IntelligenceList(UIBasicLayer& tavern, Visit& visit, Speak speak);

    void open() override;
    void close() override;
    void askForGossip();  // which is free, and needs no list

private:
    enum class TAB_PAGE_TPYE { kinds, goods, cities, treasureMaps };

    struct Option {
        int id;
        std::string titleKey;
        bool isBright = true;
    };

    static const ReplyTable<IntelligenceList> replies;

    const Speak speak;
    TAB_PAGE_TPYE tab = TAB_PAGE_TPYE::kinds;
    Intelligence kind = Intelligence::gossip;  // the one chosen on the first tab
    wire::Owned<wire::GetAllTreasureMapsResult> treasureMaps;

    void openTabpage(TAB_PAGE_TPYE page);
    std::vector<Option> options() const;
    void choose(int id);
    void chooseKind(Intelligence chosen);
    void chooseMap(int mapId);
    void offer(std::optional<int> subject);
    void JudgeIsRacingBeforeGetCityLocation();
    void mapsTold(const wire::GetAllTreasureMapsResult& reply);
    const wire::TreasureMaps* ownMap(int mapId) const;
    int GetCurTreasureMapStatus(int mapId) const;
    void updateStepIntelligence(const wire::GetIntelligenceResult& reply, const wire::GetIntelligence& asked);
    void purchaseRefused(int code);
    void askForMainTask();
    void mainTaskRefused(int code);
    void mainTaskTold(const wire::GetMainTaskStatusResult& status);
    void closeAndSpeak(const std::string& speech);
};

}  // namespace tavern
