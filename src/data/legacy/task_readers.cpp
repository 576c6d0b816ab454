/*
 * Fills the fields of the task records that lie in json text inside a column. Each readDocuments
 * opens the columns of its row as InnerDocuments and hands them to small readers, which the kinds
 * of task share. Absent values end as 0, so has() notes the presence of a key where a record must
 * tell the two apart. The side tasks keep their targets as comma-separated lists, which are
 * brought to one length so that a single index fits them all.
 */
#include "data/legacy/task_readers.h"

#include "core/util/strings.h"

namespace {

using json::getInt;

// Even when its value is null.
bool has(const json::Value& object, const char* name) {
    // HasMember may be called only on an object, and a broken document is null, so the type is
    // tested first.
    return object.IsObject() && object.HasMember(name);
}

// The json that a column holds as text; null when it is missing or broken. There are thousands of these, all
// small, so their values lie on the stack as far as they fit.
class InnerDocument {
public:
    // Parsing in place decodes the strings inside m_text and lets the values point into it, so the
    // text must stay unchanged as long as the document is used. The iterative parser keeps deep
    // nesting off the call stack.
    InnerDocument(const json::Value& row, std::string_view column) : m_text(json::getText(row, column)) {
        m_document.ParseInsitu<rapidjson::kParseIterativeFlag>(m_text.data());
    }

    // The reference is good only while this object lives. A temporary passed as an argument lasts
    // until the call's full expression ends, which is enough because the readers copy out plain
    // numbers.
    operator const json::Value&() const { return m_document; }

private:
    // The order of these members matters: the document uses the allocator, which uses the room,
    // and its strings lie in the text. They are built in this order and destroyed in reverse.
    std::string m_text;
    alignas(std::max_align_t) char m_room[4096];
    json::Document::AllocatorType m_values{m_room, sizeof m_room};
    json::Document m_document{&m_values};
};

// The key of the amount is a parameter because rewards call it "amount" and targets "item_amount".
ITEMINFO readItem(const json::Value& item, std::string_view amount) {
    return {getInt(item, "item_type"), getInt(item, "item_id"), getInt(item, amount)};
}

std::vector<ITEMINFO> readItems(const json::Value& owner, std::string_view list, std::string_view amount) {
    std::vector<ITEMINFO> items;
    for (const json::Value& item : json::getArray(owner, list)) items.push_back(readItem(item, amount));
    return items;
}

REWARDSINFO readRewards(const json::Value& rewards) {
    return {getInt(rewards, "coin"), getInt(rewards, "exp"), getInt(rewards, "reputation"),
        getInt(rewards, "nticket"), getInt(rewards, "force_id"), getInt(rewards, "force_affect"),
        readItems(rewards, "items", "amount")};
}

PRETASKINFO readPretask(const json::Value& pretask) {
    return {getInt(pretask, "coin"), getInt(pretask, "bank"), readItems(pretask, "items", "amount")};
}

// Leaves target_items empty. The callers fill it, since a step may mix items with other targets
// and a finish may not.
FINISHINFO readPlace(const json::Value& owner) {
    const json::Value& position = json::member(owner, "position");
    return {getInt(position, "sea"), getInt(position, "city"), getInt(position, "cityarea"),
        getInt(position, "x"), getInt(position, "y"), getInt(position, "r"),
        getInt(json::member(owner, "condition"), "type")};
}

PARTSINFO readPart(const json::Value& source) {
    PARTSINFO part = {readPlace(source)};
    part.action = getInt(source, "action");
    part.part = getInt(source, "part");
    part.has_npc = has(source, "npc_id");
    part.npc_id = getInt(source, "npc_id");
    part.has_position = has(source, "position");
    part.has_condition = has(source, "condition");

    // An entry with an item_type joins the list; one without it sets the single target, and the
    // last such entry wins. An entry with city 7, item_id 30 and item_amount 10 gives target_city
    // 7, target_id 30 and target_amount 10, and adds nothing to target_items.
    for (const json::Value& target : json::getArray(json::member(source, "condition"), "target_items")) {
        if (has(target, "item_type")) {
            part.target_items.push_back(readItem(target, "item_amount"));
            continue;
        }
        part.target_city = getInt(target, "city");
        part.target_id = getInt(target, "item_id");
        part.target_amount = getInt(target, "item_amount");
    }
    return part;
}

PARTSINFO readCompanionPart(const json::Value& source) {
    PARTSINFO part = readPart(source);
    part.has_nextpart = has(source, "nextpart");
    part.nextpart = getInt(source, "nextpart");

    const json::Value& position = json::member(source, "position");
    part.has_branch = has(position, "branch");
    part.branch = getInt(position, "branch");

    const json::Value& condition = json::member(source, "condition");
    const std::span<const json::Value> fleets = json::getArray(condition, "target_npc");
    // A fleet shares target_id and target_amount with the goods, so it is read only when the
    // condition has no target_items key; even an empty list there rules it out. Only the first
    // fleet counts.
    if (!has(condition, "target_items") && !fleets.empty()) {
        part.target_id = getInt(fleets.front(), "npc_id");
        part.target_amount = getInt(fleets.front(), "npc_amount");
    }
    return part;
}

// What the tasks of the main story and of the companions have in common.
template <class Task>
void readStoryTask(Task& task, const json::Value& row, PARTSINFO (*read)(const json::Value&)) {
    const InnerDocument trigger(row, "trigger_json");
    // The number is taken from the document, not counted, so nothing here makes it agree with the
    // size of parts.
    task.part_num = getInt(trigger, "part_num");
    // Steps are appended, so the record must come in with none. The reader passed in is what sets
    // the companions' steps apart.
    for (const json::Value& part : json::getArray(trigger, "parts")) task.parts.push_back(read(part));
    task.rewards = readRewards(InnerDocument(row, "rewards_json"));
    task.pretask = readPretask(InnerDocument(row, "pretask_json"));
}

// "3,7,12". Whatever stands between two commas counts, if only as 0: the lists of a group run in parallel.
std::vector<int> readNumbers(std::string_view text) {
    std::vector<int> numbers;
    while (!text.empty()) {
        // Without a further comma the rest of the text is the last number. "3,,12" gives 3, 0 and
        // 12, but "3,7," gives only 3 and 7, as nothing is left after the last comma.
        const size_t comma = std::min(text.find(','), text.size());
        numbers.push_back(StrUtils::toInt(text.substr(0, comma)));
        text.remove_prefix(std::min(comma + 1, text.size()));
    }
    return numbers;
}

// The reference leads to the task's own vector, so filling the list fills the record.
struct NamedList {
    const char* name;
    std::vector<int>& numbers;
};

// All get the length of the last one that the document has.
void readParallelLists(const json::Value& finish, std::initializer_list<NamedList> lists) {
    // With target_npc "4,9,12" and zone "7,8" the length is 2, and the 12 is dropped. With
    // goods_id "5,6", goods_amount "10" and no target_city it is 1, and target_city becomes a
    // single 0. If no key is present, all end empty, and SideTaskTarget takes an empty target_npc
    // or goods_id to mean no fight or no delivery.
    size_t length = 0;
    for (const NamedList& list : lists) {
        list.numbers = readNumbers(json::getText(finish, list.name));
        if (has(finish, list.name)) length = list.numbers.size();
    }
    for (const NamedList& list : lists) list.numbers.resize(length);
}

void readSideRewards(SIDECORETASKINFO& task, const json::Value& rewards) {
    task.coin = getInt(rewards, "coin");
    task.gold = getInt(rewards, "gold");
    task.sailor_coins = getInt(rewards, "sailor_coins");
    task.exp = getInt(rewards, "exp");
    task.reputation = getInt(rewards, has(rewards, "reputaion") ? "reputaion" : "reputation");  // both occur
    task.force_id = getInt(rewards, "force_id");
    task.force_affect = getInt(rewards, "force_affect");
    task.bonus = getInt(rewards, "bonus");

    // The record has room for two items, the first and the last; of three, the middle one is
    // dropped. A single item leaves the extra fields at 0 instead of appearing twice.
    const std::vector<ITEMINFO> items = readItems(rewards, "items", "amount");
    if (items.empty()) return;
    task.item_type = items.front().item_type;
    task.item_id = items.front().item_id;
    task.amount = items.front().amount;
    if (items.size() == 1) return;
    task.extra_item_type = items.back().item_type;
    task.extra_item_id = items.back().item_id;
    task.extra_amount = items.back().amount;
}

}  // namespace

void readDocuments(MAINTASKINFO& task, const json::Value& row) {
    readStoryTask(task, row, readPart);
    const InnerDocument finish(row, "finish_json");
    task.finish = readPlace(finish);
    // Must follow the assignment of readPlace, which replaces the whole of finish, its list
    // included.
    task.finish.target_items = readItems(json::member(finish, "condition"), "target_items", "item_amount");
}

void readDocuments(PARTNERDIALOGJUDGEINFO& task, const json::Value& row) {
    readStoryTask(task, row, readCompanionPart);
    const FINISHINFO place = readPlace(InnerDocument(row, "finish_json"));
    // Only the sea and the city are kept; the other fields of finish stay 0.
    task.finish = {.sea = place.sea, .city = place.city};
}

void readDocuments(MAINTASKGUIDEINFO& task, const json::Value& row) {
    task.rewards = readRewards(InnerDocument(row, "rewards_json"));
}

void readDocuments(SIDECORETASKINFO& task, const json::Value& row) {
    if (!json::member(row, "rewards_json").IsString()) return;  // nor has it targets then
    readSideRewards(task, InnerDocument(row, "rewards_json"));

    const InnerDocument finish(row, "finish_json");
    task.number = getInt(finish, "number");
    // Fights and deliveries are levelled separately, so the length of one group never cuts the
    // lists of the other.
    readParallelLists(finish, {{"target_npc", task.target_npc}, {"zone", task.zone}});
    readParallelLists(finish, {{"goods_id", task.goods_id}, {"goods_amount", task.goods_amount},
                                  {"target_city", task.target_city}});
}

void readDocuments(TRIGGERDIALOGJUDGEINFO& event, const json::Value& row) {
    event.reward = readRewards(InnerDocument(row, "reward_json"));

    const InnerDocument position(row, "position_json");
    // Fills the first three fields only; the circle, the type and the items keep their defaults.
    event.position = {getInt(position, "sea"), getInt(position, "city"), getInt(position, "cityarea")};

    const InnerDocument condition(row, "condition_json");
    event.condition = {getInt(condition, "type"), getInt(condition, "task_type"),
        getInt(condition, "character_number"), getInt(condition, "amount"), getInt(condition, "compare")};
}
