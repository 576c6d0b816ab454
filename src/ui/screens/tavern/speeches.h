// What the bar girl says: her own lines, and the intelligence that she sells. A row that a table lacks gives
// an empty text.
#pragma once
#include <cstdint>
#include <span>
#include <string>

namespace wire {
struct GetMainTaskStatusResult;
struct TaskDefine;
}  // namespace wire

namespace tavern {

struct Visit;

enum class ChatKind { greeting, drinkAccepted, drinkRefused, giftAccepted, smallTalk };

// Most lines come in two variants, 1 and 2.
std::string speechKey(ChatKind kind, const Visit& visit, int variant);

// The ids of SDBargirlIntelligence, which the server knows too.
enum class Intelligence {
    gossip,
    cityPosition,
    place,
    mainTask,
    sideTask,
    cityGoods,
    treasureMap,
    goodsSources
};

struct Inquiry {
    Intelligence kind = Intelligence::gossip;
    int subject = 0;  // the city, map or goods, for the kinds that have one
};

int64_t priceAtFavour(int price, int favour);

// Of the server's json entries, the last that she has words for. Without any she gives a general tip.
std::string parseIntelligence(std::span<const char* const> entries, Inquiry asked, int favour);

// The class of gossip, 1 to 4, for an entry of this type. The roll, 1 to 100, decides for the type 110.
int gossipClass(int entryType, int favour, int roll);

std::string cityPositionSpeech(int cityId);
std::string mainTaskSpeech(const wire::GetMainTaskStatusResult& status);
std::string sideTaskSpeech(const wire::TaskDefine* held);  // for one that is missing, too late or finished
std::string missingMapSpeech(int mapId);
std::string treasureSpeech(int x, int y);

}  // namespace tavern
