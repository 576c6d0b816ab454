// What it takes to unlock a companion or a treasure map: so many each of three items.
#pragma once
#include <array>
#include <cstdint>
#include <map>

namespace wire {
struct CompanionsStatus;
}

struct SDTreasuremaps;

namespace handbook {

struct Piece {
    int itemId = 0;
    int held = 0, needed = 0;
    int price = 0;  // of one, in hundredths of the premium currency
};

using Pieces = std::array<Piece, 3>;

inline constexpr int FREE_COMPANION = 3;  // asks for nothing

enum COMPANIE_STATUES { CS_UNKNOWN, CS_LACK_ITEMS, CS_READY, CS_IN_TASK, CS_UNLOCKED };

int protoIdOf(const wire::CompanionsStatus& companion);
Pieces piecesOf(const wire::CompanionsStatus& companion);
COMPANIE_STATUES stateOf(const wire::CompanionsStatus& companion);
bool unlocksWithItems(const wire::CompanionsStatus& companion);
int64_t getUnclockNTicket(const Pieces& pieces);  // the price of those that are missing

enum class MapStatus { locked, unlocked, located, recovered };
enum class Collection { nothing, some, all };

Pieces getCurTreasureMapPieces(const SDTreasuremaps& map, const std::map<int, int>& heldById);
Collection collectionOf(const Pieces& pieces);

}  // namespace handbook
