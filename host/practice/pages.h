// The pages of the ledger (ledger.h). A request is offered to each.
#pragma once
#include "host/practice/ledger.h"
#include "host/practice/pen.h"

namespace practice {

void enterVoyage(std::string_view asked, const Entry& entry);
void enterTrade(std::string_view asked, const Entry& entry);
void enterUses(std::string_view asked, const Entry& entry);
void enterMail(std::string_view asked, const Entry& entry);
void enterMates(std::string_view asked, const Entry& entry);
void enterSaves(std::string_view asked, const Entry& entry);
void enterClocks(std::string_view asked, const Entry& entry);
void enterEvents(std::string_view asked, const Entry& entry);
void enterBuilds(std::string_view asked, const Entry& entry);
void enterFleet(std::string_view asked, const Entry& entry);
void enterGear(std::string_view asked, const Entry& entry);
void enterVaults(std::string_view asked, const Entry& entry);
void enterTaverns(std::string_view asked, const Entry& entry);
void enterNation(std::string_view asked, const Entry& entry);

void addTradeSums(const Summary& summary);
void addVoyageSums(const Summary& summary);
void addEventSums(const Summary& summary);
void addBuildSums(const Summary& summary);
void addVaultSums(const Summary& summary);
void addNationSums(const Summary& summary);
void addTavernSums(const Summary& summary);

}  // namespace practice
