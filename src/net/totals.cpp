/*
 * Picks the player's totals out of a reply and gives them to hero(). takeTotals first drops
 * replies that can't tell any, then collects the fields that TOTAL_FIELDS lists for the message
 * type, and skips a blank result. Totals that a reply lacks stay empty, apart from those that are
 * present with the value 0.
 */
#include "net/totals.h"

#include <algorithm>
#include <array>
#include <vector>

#include "data/models/hero.h"
#include "net/proto/fields.h"
#include "net/protocol.h"
#include "wire/city.h"
#include "wire/login.h"
#include "wire/mail.h"
#include "wire/store.h"
#include "wire/totals.h"

namespace {

std::optional<int64_t> valueOf(const ProtobufCMessage& message, const char* name) {
    // The name must exist in the message, since the result is used without a test. The names come
    // from TOTAL_FIELDS.
    const auto* field = protobuf_c_message_descriptor_get_field_by_name(message.descriptor, name);
    const std::vector<const char*> places = wire::placesOf(message, *field);
    if (places.empty()) return std::nullopt;
    // Any type other than INT64 is read as 32 bits, so a listed field must be one of these two
    // widths.
    return field->type == PROTOBUF_C_TYPE_INT64 ? wire::read<int64_t>(places[0])
                                                : wire::read<int32_t>(places[0]);
}

Totals totalsIn(const ProtobufCMessage& message) {
    Totals told;
    // One message type may have several rows, each of which fills another total.
    for (const auto& [reply, total, name] : TOTAL_FIELDS)
        if (reply == message.descriptor) told.*total = valueOf(message, name);
    return told;
}

// The server leaves all fields of a reply blank when it has nothing to tell, and every hero has experience.
bool isBlank(const Totals& told) {
    const auto isNothing = [](std::optional<int64_t> total) { return total.value_or(0) == 0; };
    // Only a reply with an exp field can be blank. Exp 0 with coins 0 is ignored, but coins 0
    // without exp is a real total: all money is spent.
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
    // A refused purchase counts only if coins or golds isn't 0, so that an unfilled reply doesn't
    // empty the purse.
    return bought && reply.failed != REFUSAL_WITHOUT_TOTALS && (bought->coins != 0 || bought->golds != 0);
}

}  // namespace

void takeTotals(const Reply& reply) {
    if (!reply.message || !tellsTotals(reply)) return;
    const auto* login = wire::as<wire::EmailLoginResult>(reply.message);
    if (login && !isAccepted(*login)) return;
    const auto* city = wire::as<wire::GetCurrentCityDataResult>(reply.message);
    // The city reply keeps its totals in a nested message. Without that part the outer message is
    // searched.
    Totals told = totalsIn(city && city->data ? city->data->base : *reply.message);
    if (isBlank(told)) return;
    // Comes after isBlank, which needs exp to recognise a blank reply. For a novice only a login
    // may set exp and fame.
    if (protocol().isNovice && !login) told.exp = told.fame = {};
    hero().own(told);
}
