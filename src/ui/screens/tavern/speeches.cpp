/*
 * Turns numbers, replies and the state of the visit into the words the bar girl says. Some
 * functions choose the key of a phrase, others fill the placeholders of a line picked by kind and
 * status from the dialog table. parseIntelligence() reads JSON entries through EntryReader, and
 * each entry's type decides which members are read and which line is used. Apart from the random
 * choice of gossip and general tips, the result follows from the arguments, the static tables and
 * the hero.
 */
#include "ui/screens/tavern/speeches.h"

#include <algorithm>
#include <optional>

#include "core/util/joined.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/models/hero.h"
#include "data/number_lists.h"
#include "data/static/records/cities.h"
#include "data/static/records/tasks.h"
#include "data/static/records/tavern.h"
#include "engine/core/random.h"
#include "engine/files/json.h"
#include "game/sea/collision_maps.h"
#include "ui/framework/numbers.h"
#include "ui/framework/widgets.h"
#include "ui/screens/tavern/visit.h"
#include "wire/shared.h"
#include "wire/tasks.h"

namespace tavern {

namespace {

// The values of an entry's "type". The gossip numbers don't run in the order of their classes: 108
// is the second class, 106 the third.
enum EntryType {
    PLACE = 1,
    CITY_GOODS = 2,
    TASK_ENEMY = 3,
    TASK_GOODS = 4,
    TREASURE = 6,
    GOODS_SOURCES = 7,
    GOSSIP_1 = 105,
    GOSSIP_3 = 106,
    GOSSIP_4 = 107,
    GOSSIP_2 = 108,
    ANY_GOSSIP = 110,
};

// Both lower limits are inclusive: 50 is still MIN, 51 and 180 are MID, 181 is MAX, and LAR begins
// at MOST_FAVOUR.
std::string bandWord(int favour) {
    return favour <= 50 ? "MIN" : favour <= 180 ? "MID" : favour < MOST_FAVOUR ? "MAX" : "LAR";
}

// Goes into the key of an accepted drink as it stands; a gender that is neither gives an empty
// word.
std::string genderWord() {
    return hero().gender == MAN ? "MAIE" : hero().gender == WOMAN ? "FEMAIE" : "";
}

// Matters where several rows fit the same kind and status: the callers differ in which of them
// they take.
enum class Match { first, last };

// The text of a row of SDBargirlIntelligenceDialog; without a status of any.
std::optional<std::string> lineOf(Intelligence kind, std::optional<int> status, Match match) {
    std::optional<std::string> line;
    for (const SDBargirlIntelligenceDialog& row : SDBargirlIntelligenceDialog::GetIntTable()) {
        if (row.intelligence_id != int(kind) || (status && row.status != *status)) continue;
        line = ui::phrase(row.dialog_ids);
        if (match == Match::first) break;
    }
    return line;
}

std::string position(int64_t x, int64_t y) {
    return "(" + ui::coordinates(x, y) + ")";
}

std::string cityName(int cityId) {
    return tables().m_cities[cityId].name;
}

// Members of the array that aren't integers are dropped, so the list may be shorter than the array
// or empty.
std::vector<int> idsOf(const json::Value& entry, const char* member) {
    std::vector<int> ids;
    for (const json::Value& id : json::getArray(entry, member))
        if (id.IsInt()) ids.push_back(id.GetInt());
    return ids;
}

std::string namesOf(const std::vector<int>& ids, std::string (*nameOf)(int)) {
    return joined(ids, nameOf);
}

// The roll counts only for ANY_GOSSIP, as the other types fix their class. Among the rows of that
// class one is drawn at random; with no row there is nothing to say, and the caller keeps its
// earlier speech.
std::optional<std::string> gossipTip(int entryType, int favour) {
    const int wanted = gossipClass(entryType, favour, randomInt(1, 100));
    std::vector<std::string> keys;
    for (const SDBargirlGossipDialog& row : SDBargirlGossipDialog::GetIntTable())
        if (row.gossip_id == wanted) keys.push_back(row.dialog_ids);
    if (keys.empty()) return {};
    return ui::phrase(*randomElement(keys));
}

// Makes one speech of the entries of an answer, each of which takes the place of the one before.
class EntryReader {
public:
    EntryReader(Inquiry asked, int favour) : asked(asked), favour(favour) {}

    // Stays empty if no entry has a known type with something to say.
    std::string speech;

    void read(const json::Value& entry) {
        const auto number = [&entry](const char* member) { return json::getInt(entry, member); };
        switch (const int type = number("type")) {
            case PLACE:
                // The y is counted from the opposite edge of the world, so 100 is shown as
                // WORLD_HEIGHT - 100. The entry for a treasure further down is used without this
                // turn.
                return say({}, {{"[position]", position(number("x"), int64_t{WORLD_HEIGHT} - number("y"))}});
            case CITY_GOODS: {
                const std::vector<int> goods = idsOf(entry, "goods");
                // Status 2 is the line for a city without goods, status 1 the one that lists them.
                return say(goods.empty() ? 2 : 1,
                    {{"[city]", cityName(number("city_id"))}, {"[goods]", namesOf(goods, getGoodsName)}});
            }
            case TASK_ENEMY:
                return say(1,
                    {{"[npc]", tables().m_battleNpc[number("npc_id")].name},
                        {"[position1]", position(number("npc_x"), int64_t{WORLD_HEIGHT} - number("npc_y"))},
                        {"[city]", cityName(number("city_id"))}},
                    Match::last);
            // The four numbers are the statuses for made and sold, only made, only sold, and
            // nowhere, in the order of SourceStatuses.
            case TASK_GOODS: return saySources(entry, {2, 6, 7, 8}, number("good_id"));
            case TREASURE: return say(1, {{"[position]", position(number("x"), number("y"))}});
            // Falls back on the goods the player asked about if the entry names no city.
            case GOODS_SOURCES: return saySources(entry, {1, 2, 3, 4}, asked.subject);
            case GOSSIP_1:
            case GOSSIP_2:
            case GOSSIP_3:
            case GOSSIP_4:
            case ANY_GOSSIP:
                if (const auto gossip = gossipTip(type, favour))
                    speech = ui::fill(*gossip, {{"[present]", getItemName(number("good_id"))},
                                                   {"[city]", namesOf(idsOf(entry, "city_id"), cityName)}});
        }
    }

private:
    struct SourceStatuses {
        int madeAndSold, onlyMade, onlySold, nowhere;
    };

    const Inquiry asked;
    const int favour;
    std::string line;  // serves again for an entry that has none

    void say(std::optional<int> status, ui::Placeholders values, Match match = Match::first) {
        // If the table has no row for this status, the line of the entry before is filled again
        // with the new values. Keeping the unfilled line apart from the speech makes that
        // possible, since its placeholders are still there.
        line = lineOf(asked.kind, status, match).value_or(line);
        speech = ui::fill(line, values);
    }

    void saySources(const json::Value& entry, SourceStatuses statuses, int goodsWithoutSource) {
        const std::vector<int> makers = idsOf(entry, "produce_city_id");
        std::vector<int> sellers = idsOf(entry, "city_id");
        // A city that makes the goods isn't named again as a seller. Makers 3 and 5 with sellers 5
        // and 9 leave 9, which is made and sold; with 5 as the only seller none is left, and the
        // status becomes only made.
        std::erase_if(sellers, [&makers](int city) { return std::ranges::count(makers, city) > 0; });
        const int status = makers.empty() ? (sellers.empty() ? statuses.nowhere : statuses.onlySold)
                                          : (sellers.empty() ? statuses.onlyMade : statuses.madeAndSold);
        const int goods = status == statuses.nowhere ? goodsWithoutSource : json::getInt(entry, "good_id");
        say(status, {{"[goods]", getGoodsName(goods)}, {"[city_1]", namesOf(makers, cityName)},
                        {"[city_2]", namesOf(sellers, cityName)}});
    }
};

}  // namespace

// A greeting at favour 120 with variant 2 gives TIP_PUP_BARGIRL_WOLCOME_MID2. A tavern that
// doesn't serve the player has one key for all kinds, and small talk and a refused drink ignore
// the variant.
std::string speechKey(ChatKind kind, const Visit& visit, int variant) {
    if (!visit.servesPlayer) return visit.isVillage ? "TIP_VILLAGE_TAVERN_DIALOG" : "TIP_PUP_CHAT_NOT_FIREND";
    const std::string prefix = "TIP_PUP_BARGIRL_", band = bandWord(visit.favour);
    const std::string ending = band + std::to_string(variant);
    switch (kind) {
        case ChatKind::greeting:
            // She offers help only to those she trusts, and only if the finished task is to be
            // handed in at another city. The first check must stay first, as the last one reads
            // the held task.
            if (visit.board.isHeldFinished() && visit.favour >= TRUSTED_FAVOUR &&
                visit.board.held->completeCityId != hero().lastCityId)
                return "TIP_PUP_BARGIRL_HELP_TO_COLLECT";
            return prefix + "WOLCOME_" + ending;
        case ChatKind::drinkAccepted: return prefix + genderWord() + "_ACCEPT_DRINK_" + ending;
        case ChatKind::drinkRefused: return prefix + "REFUSE_DRINK_" + band;
        case ChatKind::giftAccepted: return prefix + "ACCEPT_GIFT_" + ending;
        case ChatKind::smallTalk: break;
    }
    return "TIP_PUP_BARGIRL_CHAT";
}

// Each full 5 points of favour take one percent off. Favour 42 gives 8 percent, so 1000 becomes
// 920 and 99 becomes 91, rounded down. From 500 on the price is 0, never less. The product is
// widened first so that a high price can't overflow.
int64_t priceAtFavour(int price, int favour) {
    constexpr int FAVOUR_A_PERCENT = 5;
    return int64_t(price) * std::max(100 - favour / FAVOUR_A_PERCENT, 0) / 100;
}

std::string parseIntelligence(std::span<const char* const> entries, Inquiry asked, int favour) {
    constexpr int GENERAL_TIPS = 15;
    // An answer without entries still gets a speech, one of the 15 general tips.
    if (entries.empty()) return ui::phrase("TIP_LOADING_TEXT_" + std::to_string(randomInt(1, GENERAL_TIPS)));
    EntryReader reader(asked, favour);
    for (const char* entry : entries) reader.read(json::parse(entry));
    return reader.speech;
}

// Lays the four weights end to end and finds the stretch a value falls in. Weights 40, 30, 20 and
// 10 end at 40, 70, 90 and 100, so a roll of 65 gives class 2.
int gossipClass(int entryType, int favour, int roll) {
    const SDBargirGossipProbability& weights =
        SDBargirGossipProbability::row(favour < FRIENDLY_FAVOUR ? 1 : 2);
    const int64_t end1 = weights.gossip_1, end2 = end1 + weights.gossip_2, end3 = end2 + weights.gossip_3;
    const auto classAt = [&](int64_t value) {
        return value < end1 ? 1 : value < end2 ? 2 : value < end3 ? 3 : 4;
    };
    switch (entryType) {
        // Takes the last value of the class's own stretch: with those weights 69, which is class
        // 2. If the class has no weight its stretch is empty, and the value falls into a lower
        // class that has some.
        case GOSSIP_2: return classAt(end2 - 1);
        case GOSSIP_3: return classAt(end3 - 1);
        case GOSSIP_4: return classAt(end3 + weights.gossip_4 - 1);
        case ANY_GOSSIP: return classAt(roll);
        default: return 1;
    }
}

std::string cityPositionSpeech(int cityId) {
    const SDCityInfo& city = SDCityInfo::row(cityId);
    const std::vector<int> xy = numbersInSlots(city.xy, 2);
    // Without a comma the text holds no pair of numbers, and the position is left blank.
    const bool hasPosition = city.xy.find(',') != std::string::npos;
    return ui::fill(lineOf(Intelligence::cityPosition, {}, Match::last).value_or(""),
        {{"[city]", ui::phrase(city.comment_cn)},
            {"[position]", hasPosition ? position(xy[0], int64_t{WORLD_HEIGHT} - xy[1]) : ""}});
}

std::string mainTaskSpeech(const wire::GetMainTaskStatusResult& status) {
    const int part = status.main_task_completed_partid;
    // A part of -1 counts as done, as does one that equals the number of parts.
    const bool isDone = part == -1 || part == status.main_task_part_num;
    // A task id of 0 with nothing just completed also means that no task is left. This keeps 0
    // from reaching the table lookup at the end.
    if (status.completed_all_tasks == 1 || (!isDone && status.main_task_id == 0))
        return ui::phrase("TIP_BARGIRL_INTELLIGENCE_MAINTASK_ALLDONE");
    if (isDone) return ui::phrase("TIP_BARGIRL_INTELLIGENCE_MAINTASK_DONE");
    return ui::phrase(SDMainTaskInfo::row(status.main_task_id).intelligence_ids);
}

std::string sideTaskSpeech(const wire::TaskDefine* held) {
    constexpr int NO_TASK = 3, TOO_LATE = 4, FINISHED = 5;
    // Without a task the status is 3. For a held one only the time left decides: 0 or less gives
    // 4, more gives 5.
    const int status = !held ? NO_TASK : held->surplusTime <= 0 ? TOO_LATE : FINISHED;
    return ui::fill(lineOf(Intelligence::sideTask, status, Match::last).value_or(""),
        {{"[city]", held ? cityName(held->completeCityId) : ""}});
}

// Names the two items of the map's row, for a map the player doesn't have yet.
std::string missingMapSpeech(int mapId) {
    const SDTreasuremaps& map = SDTreasuremaps::row(mapId);
    return ui::fill(ui::phrase("TIP_TREASUREMAP_UNLOCKED"),
        {{"[items_A]", getItemName(map.item1)}, {"[items_B]", getItemName(map.item2)}});
}

// Uses the coordinates as they come, like a treasure entry in an answer, without turning the y.
std::string treasureSpeech(int x, int y) {
    return ui::fill(
        lineOf(Intelligence::treasureMap, 1, Match::first).value_or(""), {{"[position]", position(x, y)}});
}

}  // namespace tavern
