#include "net/totals.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <vector>

#include "data/models/hero.h"
#include "net/proto/fields.h"
#include "net/protocol.h"
#include "wire/bank.h"
#include "wire/city.h"
#include "wire/companions.h"
#include "wire/guild.h"
#include "wire/items.h"
#include "wire/login.h"
#include "wire/mail.h"
#include "wire/players.h"
#include "wire/sailing.h"
#include "wire/shipyard.h"
#include "wire/store.h"
#include "wire/tavern.h"

namespace {

using Names = std::vector<std::string_view>;

// The first that a reply has counts: beside a total, the shorter name is a gain.
const Names& namesOf(Total total, const ProtobufCMessageDescriptor& reply) {
    static const Names NAMES[] = {
        {"total_coin", "userCoins", "curCoins", "coins", "coin"},
        {"total_gold", "userGolds", "golds", "gold"},
        {"total_sailorcoin", "sailorCoins", "sailor_coins", "sailer_coins"},
        {"totalExp", "TotalExp", "exp"},
        {"totalFame", "TotalFame", "curFame", "fames", "fame"},
    };
    // In the two records of a character it is fame. Elsewhere it is the bar girl's favour.
    static const Names PRESTIGE = {"prestige"};
    const bool isCharacter = &reply == wire::type<wire::EmailLoginResult>.descriptor ||
                             &reply == wire::type<wire::LoginFirstData>.descriptor;
    return total == Total::fame && isCharacter ? PRESTIGE : NAMES[int(total)];
}

// These bear the names of totals and are none.
bool isSomethingElse(const ProtobufCMessageDescriptor& reply) {
    using namespace wire;
    static const ProtobufCMessageDescriptor* const OTHERS[] = {
        type<GetBankInfoResult>.descriptor,      // the balance of the account
        type<GetUserInfoByIdResult>.descriptor,  // another player's
        type<GetBuildRequireResult>.descriptor,  // costs
        type<GetShipUpgradeRequireResult>.descriptor, type<GetShipEquipUpgradeRequireResult>.descriptor,
        type<SalvageResult>.descriptor,  // gains
        type<CompleteCompanionTaskResult>.descriptor, type<DisassembleShipResult>.descriptor,
        type<DisassembleShipPartResult>.descriptor,
        type<GetSailInfoResult>.descriptor,  // only filled in when a ransom is due
        // Nothing is paid by then, and a server may leave them blank.
        type<GetOnsaleItemsResult>.descriptor, type<GetShipCompanionsResult>.descriptor,
        type<JoinGuildRequestResult>.descriptor, type<CalFastHireCrewResult>.descriptor,
        type<SetAutoTradeStatusResult>.descriptor,
        type<NewSalvageResult>.descriptor,  // the purse is asked for, as no total of the sailor coins is here
    };
    return std::ranges::count(OTHERS, &reply) != 0;
}

std::optional<int64_t> valueOf(Total total, const ProtobufCMessage& message) {
    const ProtobufCFieldDescriptor* field = fieldOf(total, *message.descriptor);
    const auto places = field ? wire::placesOf(message, *field) : std::vector<const char*>();
    if (places.empty()) return std::nullopt;
    return field->type == PROTOBUF_C_TYPE_INT64 ? wire::read<int64_t>(places[0])
                                                : wire::read<int32_t>(places[0]);
}

Totals totalsIn(const ProtobufCMessage& message) {
    using enum Total;
    return {valueOf(coins, message), valueOf(golds, message), valueOf(sailorCoins, message),
        valueOf(exp, message), valueOf(fame, message)};
}

// The server leaves all fields of a reply blank when it has nothing to tell, and every hero has experience.
bool isBlank(const Totals& told) {
    const auto isNothing = [](std::optional<int64_t> total) { return total.value_or(0) == 0; };
    return told.exp &&
           std::ranges::all_of(
               std::array{told.exp, told.fame, told.coins, told.golds, told.sailorCoins}, isNothing);
}

// Two refusals bring totals too: most of the store's, and that of letters whose things don't all fit in the
// bag.
bool tellsTotals(const Reply& reply) {
    constexpr int REFUSAL_WITHOUT_TOTALS = 21, BAG_IS_FULL = 104;
    if (!reply.failed) return true;
    if (wire::as<wire::MarkMailStatusResult>(reply.message)) return reply.failed == BAG_IS_FULL;
    const auto* bought = wire::as<wire::BuyNTicketMarketItemResult>(reply.message);
    return bought && reply.failed != REFUSAL_WITHOUT_TOTALS && (bought->coins != 0 || bought->golds != 0);
}

}  // namespace

const ProtobufCFieldDescriptor* fieldOf(Total total, const ProtobufCMessageDescriptor& reply) {
    if (isSomethingElse(reply)) return nullptr;
    for (const std::string_view name : namesOf(total, reply))
        for (const ProtobufCFieldDescriptor& field : wire::fieldsOf(reply))
            if (field.name == name) return &field;
    return nullptr;
}

void takeTotals(const Reply& reply) {
    if (!reply.message || !tellsTotals(reply)) return;
    const auto* login = wire::as<wire::EmailLoginResult>(reply.message);
    if (login && !isAccepted(*login)) return;
    const auto* city = wire::as<wire::GetCurrentCityDataResult>(reply.message);
    Totals told = totalsIn(city && city->data ? city->data->base : *reply.message);
    if (isBlank(told)) return;
    if (protocol().isNovice && !login) told.exp = told.fame = {};
    hero().own(told);
}
