// The pages of the ledger (ledger.h). A request is offered to each, and some add to what replies can look at.
#pragma once
#include "host/practice/ledger.h"
#include "host/practice/pen.h"

namespace practice {

using EnterPage = void(std::string_view asked, const Entry& entry);
EnterPage enterEvents, enterVoyage, enterFights, enterTrade, enterThings, enterMates, enterFleet, enterGear,
    enterVaults, enterTaverns, enterNation;

using AddSums = void(const Summary& summary);
AddSums addTradeSums, addGearSums, addVoyageSums, addFightSums, addEventSums, addVaultSums, addNationSums,
    addTavernSums, addRankingSums;

}  // namespace practice
