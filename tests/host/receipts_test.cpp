/*
 * Holds the practice server to its word: what its replies and tables say a player gains or pays
 * must show in its memory afterwards. The tests lay a memory down with recall, take a snapshot of
 * the belongings, send a request and take another snapshot. Expected changes come from the reply
 * itself, from the tables and pages, or from sums written out here. The fixture's one set of
 * answers carries its memory from request to request, so each case must put that memory back
 * before the next begins.
 */
#include <rapidjson/pointer.h>

#include <functional>
#include <map>
#include <set>

#include "core/things.h"
#include "engine/files/files.h"
#include "host/practice/answers.h"
#include "net/proto/fields.h"
#include "support/engine_test.h"
#include "support/wild_messages.h"
#include "wire/account.h"
#include "wire/bank.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/companions.h"
#include "wire/hero.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/pirates.h"
#include "wire/plantation.h"
#include "wire/rewards.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/skills.h"
#include "wire/store.h"
#include "wire/tasks.h"
#include "wire/tavern.h"
#include "wire/warehouse.h"

namespace {

using json::Value;

// What the player owns, or by how much that has changed: things by their kind and id, and purses by their
// name.
using Belongings = std::map<std::string, int64_t>;

// The key must be built the same way wherever things are counted. The deeds below also write one
// out by hand: "thing 0/1" is what this gives for kind 0 and id 1, so a change of the format must
// reach that text too.
std::string nameOf(int64_t kind, int64_t id) {
    return "thing " + std::to_string(kind) + "/" + std::to_string(id);
}

// Each name is both a member of the remembered JSON and a key of Belongings. A snapshot holds all
// of them, even at zero, which is why later code may use at() with these names.
constexpr const char* PURSES[] = {"coins", "golds", "sailorCoins", "exp", "fame"};

class ReceiptsTest : public EngineTest {
protected:
    // Remembers across requests within a test. Assigning {} starts it anew, and recall sets the
    // memory a case needs.
    practice::Answers answers;

    // Where a reply tells of what comes or goes: a list of things, one thing, or a number for a purse.
    struct Told {
        // The path is a JSON pointer without its leading slash, so "discovery/item" reaches into a
        // nested object. The purse matters only where the path leads to a bare number, and may
        // then be the key of a thing instead of a purse.
        const char *path, *purse = "";
        // Replies give a cost as a positive number, so -1 turns it into a loss.
        int sign = 1;
    };

    // The memory is recalled before the request is sent, so that there is something to claim, such
    // as a guide task that is done.
    struct Deed {
        wire::Type type;
        const char *request, *memory;
        std::vector<Told> told;
    };

    // Builds the message from JSON text, has it answered and turns the reply back into JSON. The
    // cast assigns only the root value, and the values come from the reply's own allocator, so
    // they live as long as the returned document.
    json::Document ask(const wire::Type& type, const char* request) {
        const auto answer = answers.answer(type, *practice::Answers::say(type, request).message);
        json::Document reply;
        static_cast<Value&>(reply) = practice::valuesOf(*answer.reply.message, reply.GetAllocator());
        return reply;
    }

    // Takes a snapshot by adding up every place where a thing can lie. Moving something from one
    // place to another therefore changes nothing, and only real gains and losses show.
    Belongings owned() {
        ask(wire::type<wire::GetMyMoney>, "{}");  // which leaves the memory in order
        const json::Document memory = json::parse(answers.remembered());
        Belongings all;
        for (const char* purse : PURSES) all[purse] = json::getInt64(memory, purse);
        // Money in either bank counts as coins, so a withdrawal shows only its fee: taking out
        // 1010 in the sums below changes the coins by -21.
        for (const char* account : {"bank", "guildBank"})
            all["coins"] += json::getInt64(json::member(memory, account), "coin");
        // Goods have kind 0 both here and in the warehouse, though the two lists name the id
        // differently. Stowing cargo ashore thus leaves the total alone.
        for (const Value& lot : json::getArray(memory, "cargo"))
            all[nameOf(0, json::getInt(lot, "goodsId"))] += json::getInt(lot, "amount");
        for (const Value& lot : json::getArray(memory, "warehouse"))
            all[nameOf(0, json::getInt(lot, "itemId"))] += json::getInt(lot, "amount");
        // Ships have no amount, so each entry counts as one of its sid. An upgrade that changes
        // the sid shows as one ship less and another more.
        for (const char* place : {"ships", "dockShips", "catchShips"})
            for (const Value& ship : json::getArray(memory, place))
                ++all[nameOf(int(ThingKind::ship), json::getInt(ship, "sid"))];
        // The bag maps a kind, written as text, to a list of things. It is read without a check,
        // so the memory must have a bag by now.
        for (const auto& [kind, things] : memory["bag"].GetObject())
            for (const Value& thing : things.GetArray()) {
                // Entries name their id in one of two ways, and iid wins if it is there.
                const int id = json::getInt(thing, thing.HasMember("iid") ? "iid" : "equipmentId");
                all[nameOf(std::atoi(kind.GetString()), id)] += json::getInt(thing, "amount");
            }
        return all;
    }

    // Each number of a request is this, and each list has one element.
    static Value filledWith(
        int number, const ProtobufCMessageDescriptor& descriptor, practice::Allocator& allocator) {
        // Works down through nested messages and fills those the same way. A request type that
        // contained itself would never come to an end here.
        Value values(rapidjson::kObjectType);
        for (const ProtobufCFieldDescriptor& field : wire::fieldsOf(descriptor)) {
            // Texts are left out of the request altogether, as a number would not fit them.
            if (field.type == PROTOBUF_C_TYPE_STRING || field.type == PROTOBUF_C_TYPE_BYTES) continue;
            // For an enum this pointer leads to another kind of descriptor, so it may be followed
            // only in the message case below.
            const auto* part = static_cast<const ProtobufCMessageDescriptor*>(field.descriptor);
            Value value(number), list(rapidjson::kArrayType);
            if (field.type == PROTOBUF_C_TYPE_MESSAGE) value = filledWith(number, *part, allocator);
            // PushBack moves the value into the list and leaves it null, then the list itself is
            // moved back into the value. The order of these lines matters: a repeated message must
            // be filled before it is wrapped.
            if (field.label == PROTOBUF_C_LABEL_REPEATED) value = list.PushBack(value, allocator);
            // The name is not copied, so the descriptor has to outlive the values.
            values.AddMember(rapidjson::StringRef(field.name), value, allocator);
        }
        return values;
    }

    // The client's table of refusals knows the code, and leads to the store.
    static bool isTold(const wire::Type& deed, int code) {
        // A row belongs to the reply's message id, not to that of the request, and both the id and
        // the code must match in the same row.
        const json::Document refusals = json::parse(files().readText("StaticData/SDServerErrorCode.json"));
        return std::ranges::any_of(refusals.GetObject(), [&](const auto& row) {
            return json::getInt(row.value, "msgType") == int(wire::replyTypeOf(deed).id) &&
                   json::getInt(row.value, "ServerErrorCode") == code;
        });
    }

    // Maps differ when one holds a key at zero and the other lacks it, and += leaves such keys
    // behind. Without this, {"coins": 0} would not equal {}.
    static Belongings withoutNothing(Belongings all) {
        std::erase_if(all, [](const auto& thing) { return thing.second == 0; });
        return all;
    }

    // The first name that is present wins, even if its value is 0. The fallback counts only when
    // none of them is there.
    static int64_t firstOf(const Value& thing, std::initializer_list<const char*> names, int64_t otherwise) {
        for (const char* name : names)
            if (thing.HasMember(name)) return json::getInt64(thing, name);
        return otherwise;
    }

    // Adds what one part of a reply tells to the sums. A list is counted element by element, an
    // object by its own kind, id and amount, and anything else must be a number, which goes to the
    // given purse. An object without a kind counts as an item, and one without an amount adds
    // nothing.
    static void count(const Value& told, const Told& as, Belongings& all) {
        if (told.IsArray())
            for (const Value& thing : told.GetArray()) count(thing, as, all);
        else if (told.IsObject())
            all[nameOf(firstOf(told, {"item_type", "itemType"}, int(ThingKind::item)),
                firstOf(told, {"item_id", "itemId"}, 0))] +=
                as.sign * firstOf(told, {"item_amount", "amount", "count", "itemCount"}, 0);
        else
            all[as.purse] += as.sign * told.GetInt64();
    }
};

// The client believes its receipts. The server's memory must too, or things vanish at the next look.
TEST_F(ReceiptsTest, WhatIsToldToComeOrGoDoes) {
    using namespace wire;
    // Replies spell the same purse in different ways, so each list pairs the reply's own field
    // names with the names the memory uses.
    const std::vector<Told> GUIDE_TASK = {
        {"items"}, {"coin", "coins"}, {"gold", "golds"}, {"sailorcoin", "sailorCoins"}};
    const std::vector<Told> STORY = {{"rewardCoin", "coins"}, {"rewardExp", "exp"}, {"rewardFame", "fame"}};
    const std::vector<Told> BOUNTY = {{"rewardItems"}, {"rewardCoin", "coins"}, {"rewardGold", "golds"},
        {"rewardExp", "exp"}, {"rewardFame", "fame"}};
    const std::vector<Told> LOOT = {
        {"lootItemsArray"}, {"lootCoins", "coins"}, {"lootExp", "exp"}, {"lootFame", "fame"}};
    const std::vector<Told> FINDS = {
        {"discovery/item"}, {"discovery/coins", "coins"}, {"discovery/sailor_coins", "sailorCoins"}};
    const std::vector<Told> GIFT = {{"item"}, {"add_coins", "coins"}, {"add_sailer_coins", "sailorCoins"}};
    // Some deeds appear twice with another memory or request, to reach another reward. For the
    // sold goods the reply tells only a number, so the key of the thing stands where a purse
    // would, with -1 because the goods leave.
    const Deed DEEDS[] = {
        {type<GetSecondaryTaskReward>, "{}", R"({"guideTaskId": 1, "guideTaskDone": 1})", GUIDE_TASK},
        {type<GetSecondaryTaskReward>, "{}", R"({"guideTaskId": 3, "guideTaskDone": 1})", GUIDE_TASK},
        {type<HandleTask>, R"({"actionCode": 2})", R"({"sideTask": {"taskCoreid": 3, "hasBonus": 1}})",
            BOUNTY},
        {type<CompleteDialogs>, "{}", R"({"dialogId": 1})", STORY},
        {type<EndFight>, R"({"reason": 1})", "{}", LOOT},
        {type<NewSalvage>, "{}", "{}", FINDS},
        {type<NewSalvage>, "{}", R"({"salvageTurn": 1})", FINDS},
        {type<GetPray>, R"({"idx": 1})", "{}", GIFT},
        {type<GetPray>, R"({"idx": 2})", "{}", GIFT},
        {type<FinalMyExploitScore>, "{}", "{}",
            {{"addExp", "exp"}, {"addFame", "fame"}, {"addSailorCoins", "sailorCoins"}}},
        {type<ProvideDevGoods>, R"({"goodsIndex": 1, "count": 5})", "{}",
            {{"addedCount", "thing 0/1", -1}, {"addedCoins", "coins"}, {"addedExp", "exp"},
                {"addedFame", "fame"}, {"added_sailor_coins", "sailorCoins"}}},
        {type<AddDiscoveredCity>, "{}", "{}", {{"addedExp", "exp"}, {"addedFame", "fame"}}},
        {type<GetEmailVerifiedReward>, "{}", "{}", {{"addGolds", "golds"}}},
        {type<GetInviteBonus>, "{}", "{}", {{"bonusNum", "golds"}}},
        {type<InvestCity>, R"({"investCoin": 700})", "{}",
            {{"investCoin", "coins", -1}, {"add_fame", "fame"}}},
        {type<TreatBargirl>, "{}", "{}", {{"cost", "coins", -1}}},
        {type<GetCaptain>, "{}", "{}", {{"cost", "coins", -1}}},
        {type<GetDailyActivitiesReward>, "{}", "{}", {{"reward_golds", "golds"}}},
        {type<GetPretaskItems>, "{}", R"({"presentWaits": 1})", {{"addcoin", "coins"}}},
        {type<RepairAllShips>, "{}", "{}", {{"cost", "coins", -1}}},
        {type<RepairShip>, "{}", "{}", {{"cost", "golds", -1}}},
    };
    for (const Deed& deed : DEEDS) {
        SCOPED_TRACE(std::string(deed.type.descriptor->name) + " " + deed.request + deed.memory);
        // Starts from a new server, so that nothing claimed in one case is missing or doubled in
        // the next.
        answers = {};
        answers.recall(deed.memory);
        // This must be taken before the deed. The loop below then adds to it what the reply tells.
        Belongings expected = owned();
        const json::Document told = ask(deed.type, deed.request);
        // A path the reply lacks is passed over and adds nothing. If the memory gained something
        // all the same, the comparison below still finds it.
        for (const Told& one : deed.told)
            if (const Value* found = rapidjson::Pointer(("/" + std::string(one.path)).c_str()).Get(told))
                count(*found, one, expected);
        // Compares everything owned, not just the purses that were told of, so a gain or loss on
        // which the listed paths are silent fails as well.
        EXPECT_EQ(withoutNothing(owned()), withoutNothing(expected));
    }
}

// What no reply lists, the client shows by its own tables or by an earlier page. Whoever can't pay is told
// so.
TEST_F(ReceiptsTest, WhatIsPromisedElsewhereComesToo) {
    using namespace wire;

    // Like a Deed, but its texts are put together at run time and so are owned here. What it
    // brings is a change, negative for a price, and not a total.
    struct Promise {
        wire::Type deed;
        std::string request, memory;
        Belongings brings;
    };

    std::vector<Promise> promises;
    const auto table = [](const std::string& file) { return json::parse(files().readText(file)); };
    const json::Document timeOnline = table("StaticData/SDOnlineReward.json");
    // The member name of each row is the id to claim. A reward without an item gives a key with
    // amount 0, which is dropped before the comparison.
    for (const auto& [id, reward] : timeOnline.GetObject())
        promises.push_back(
            {type<ClaimOnlineReward>, R"({"reward_id": )" + std::string(id.GetString()) + "}", "{}",
                {{"coins", json::getInt(reward, "coins")}, {"golds", json::getInt(reward, "golds")},
                    {"sailorCoins", json::getInt(reward, "sailorcoins")},
                    {nameOf(json::getInt(reward, "item_type_1"), json::getInt(reward, "item_id_1")),
                        json::getInt(reward, "item_amount_1")}}});

    // The rewards are JSON inside a text of the table, so they are parsed a second time. Their
    // names differ from the memory's: "reputation" is fame and "bonus" is golds.
    const auto rewardsOf = [](const Value& task) {
        const json::Document rewards = json::parse(std::string(json::getText(task, "rewards_json")));
        Belongings all = {{"coins", json::getInt(rewards, "coin")}, {"exp", json::getInt(rewards, "exp")},
            {"fame", json::getInt(rewards, "reputation")}, {"golds", json::getInt(rewards, "bonus")},
            {"sailorCoins", json::getInt(rewards, "sailor_coins")}};
        // Items are objects that name themselves, so no purse is needed.
        for (const Value& item : json::getArray(rewards, "items")) count(item, {""}, all);
        return all;
    };
    const json::Document story = table("config/main_tasks.json");
    // Each task of the story is remembered as finished, so that its reward is due.
    for (const Value& task : story.GetArray())
        promises.push_back({type<GetMainTaskReward>, "{}",
            R"({"mainTaskFinished": 1, "mainTaskId": )" + std::to_string(json::getInt(task, "id")) + "}",
            rewardsOf(task)});
    const json::Document bounties = table("config/side_task_numbers.json");
    for (const Value& task : bounties.GetArray())
        promises.push_back({type<HandleTask>, R"({"actionCode": 2})",
            R"({"sideTask": {"hasBonus": 1, "taskCoreid": )" + std::to_string(json::getInt(task, "id")) +
                "}}",
            rewardsOf(task)});
    const json::Document mates = table("config/companion_tasks.json");
    for (const Value& task : mates.GetArray()) {
        const json::Document parts = json::parse(std::string(json::getText(task, "trigger_json")));
        // The memory and the request both name the last part of the task, since that is where the
        // whole task is completed and its reward falls due.
        const std::string taskId = std::to_string(json::getInt(task, "task_id")),
                          lastPart = std::to_string(json::getInt(parts, "part_num"));
        promises.push_back(
            {type<CompleteCompanionTask>, R"({"taskId": )" + taskId + R"(, "partId": )" + lastPart + "}",
                R"({"companionId": )" + std::to_string(json::getInt(task, "companion_id")) +
                    R"(, "companionTaskId": )" + taskId + R"(, "companionPartId": )" + lastPart + "}",
                rewardsOf(task)});
    }

    // The menu's second dish is taken to be item 2, and its price is paid once for each of the
    // crew. With 7 aboard, a price of 3 would have to cost 21 coins.
    promises.push_back({type<BarConsume>, R"({"itemId": 2})", R"({"ships": [{"crew_num": 7}]})",
        {{"coins", -7 * json::getInt(ask(type<GetBarInfo>, "{}")["foodMenu"][1], "price")}}});
    // These sums are written out, so a change to the server's prices must be made here too.
    // Neighbouring rows show where a rule turns: intelligence costs 88 coins at favour 100 and
    // nothing at 600, and insuring 100000 takes 2401 coins at 70 percent for 3 days, but 18 golds
    // at 85 percent for 7.
    const Promise SUMS[] = {
        {type<GetIntelligence>, R"({"type": 2})", R"({"towns": [{"id": 1, "favour": 100}]})",
            {{"coins", -88}}},
        {type<GetIntelligence>, R"({"type": 2})", R"({"towns": [{"id": 1, "favour": 600}]})", {}},
        {type<WithdrawMoney>, R"({"isPersonal": 1, "money": 1010})", R"({"bank": {"coin": 5000, "tax": 2}})",
            {{"coins", -21}}},
        {type<ExpandBank>, R"({"isPersonal": 1})", "{}", {{"golds", -5}}},
        {type<ExpandBank>, "{}", "{}", {{"golds", -10}}},
        {type<BuyInsurance>, R"({"count": 100000, "percent": 70, "days": 3})", "{}", {{"coins", -2401}}},
        {type<BuyInsurance>, R"({"count": 100000, "percent": 85, "days": 7})", "{}", {{"golds", -18}}},
        {type<ExpandPackageSize>, "{}", "{}", {{"coins", -2000}}},
        {type<ExpandWarehouse>, "{}", R"({"warehouseRoom": 40000})", {{"golds", -40}}},
        {type<RepairAllEquipment>, R"({"equipIds": [804]})", "{}", {{nameOf(3, 26), -3}}},
        {type<RepairAllEquipment>, R"({"equipIds": [803, 804]})", "{}", {{nameOf(3, 26), -4}, {"golds", -1}}},
        {type<ShipUpgrade>, R"({"unique_id": 12})", "{}",
            {{"golds", -50}, {nameOf(3, 25), -6}, {nameOf(1, 2), -1}, {nameOf(1, 4), 1}}},
        {type<ClaimRechargeReward>, R"({"claim_id": 2})", "{}", {{"sailorCoins", 20}, {nameOf(3, 21), 5}}},
        {type<ClaimEventRechargeReward>, R"({"claim_id": 1})", "{}",
            {{"sailorCoins", 5}, {nameOf(3, 23), 3}}},
        {type<UnlockShipMod>, R"({"mod_id": 6})", R"({"golds": 300})", {{"golds", -300}}},
    };
    promises.insert(promises.end(), std::begin(SUMS), std::end(SUMS));

    // The page itself sets the price, and the purchase has to keep to it. Only offers of kind 3
    // are tried, with 99 of thing 24 in the bag to pay with.
    const json::Document sale = ask(type<GetHolidaySale>, "{}");
    for (const Value& offer : json::getArray(sale, "items"))
        if (json::getInt(offer, "item_type") == 3)
            promises.push_back({type<BuyHolidaySaleItem>,
                R"({"unique_id": )" + std::to_string(json::getInt(offer, "unique_id")) + "}",
                R"({"bag": {"3": [{"equipmentId": 24, "uniqueId": 1, "amount": 99}]}})",
                {{nameOf(3, json::getInt(offer, "item_id")), 1},
                    {nameOf(3, json::getInt(offer, "cost_item_id")),
                        -json::getInt(offer, "cost_item_amount")}}});
    const json::Document plans = ask(type<GetPossiblePlantationBuilding>, "{}");
    // The price that the page shows for a building must be the price that is taken.
    for (const Value& plan : json::getArray(plans, "buildings"))
        promises.push_back({type<PlantationBuild>,
            R"({"building_id": )" + std::to_string(json::getInt(plan, "building_id")) + "}", "{}",
            {{"coins", -json::getInt(plan, "coins")}}});
    const json::Document hall = table("StaticData/SDPlantHallLevelUp.json");
    // A row's level is the one reached by paying, so the memory starts one below it: the row for
    // level 2 begins at level 1. Rows that cost nothing are skipped.
    for (const auto& [id, level] : hall.GetObject())
        if (const int cost = json::getInt(level, "up_need_coin"); cost > 0)
            promises.push_back({type<PlantationUpgrade>, "{}",
                R"({"coins": 200000, "plantationLevel": )" +
                    std::to_string(json::getInt(level, "level") - 1) + "}",
                {{"coins", -cost}}});

    for (const Promise& promise : promises) {
        SCOPED_TRACE(promise.deed.descriptor->name + (" " + promise.request) + promise.memory);
        answers = {};
        answers.recall(promise.memory);
        Belongings expected = owned();
        for (const auto& [thing, amount] : promise.brings) expected[thing] += amount;
        // The reply is ignored here, as only the memory is compared with the promise.
        ask(promise.deed, promise.request.c_str());
        EXPECT_EQ(withoutNothing(owned()), withoutNothing(expected));

        // The same deed once more with empty purses. They are emptied after the recall, or the
        // money in the case's own memory, such as the 300 golds for the ship mod, would still be
        // there.
        answers = {};
        answers.recall(promise.memory);
        for (const char* purse : {"coins", "golds"}) answers.remember(purse, "0");
        const int code = json::getInt(ask(promise.deed, promise.request.c_str()), "failed");
        // Code 0 passes, because many of these deeds give something or are free. Any other code
        // must be one the client can explain.
        EXPECT_TRUE(!code || isTold(promise.deed, code)) << code;
    }
}

// Whoever asks twice, for less than nothing or for more than there is, gets nothing for it. Only what is done
// at sea or in a cave is believed each time. Whoever can't pay is told so.
TEST_F(ReceiptsTest, NothingIsToBeHadForNothing) {
    // Left out of this test altogether, while the three names below are spared only the round with
    // empty purses.
    const std::set<std::string_view> DEEDS = {
        "AutoTrade", "EndFight", "ExchangeItemInMaze", "MazeBattleConfirm", "NewSalvage", "StartAutoFight"};
    const std::set<std::string_view> ANEW = {"CreateCharacter", "DeleteUser", "InsertUserName"};
    // Rich enough at the start that a lack of money does not hide what a deed does.
    answers.recall(R"({"coins": 10000000, "golds": 100000, "sailorCoins": 100000, "licences": [],
        "freeResets": 0})");
    const std::string begun = answers.remembered();
    const Belongings ownedFirst = owned();
    WildMessages wild;
    for (const wire::Type& type : wire::allTypes()) {
        if (!wire::replyTypeOf(type).descriptor || DEEDS.contains(type.descriptor->name)) continue;
        // What this message does to the memory is undone by the recall that follows, so it has no
        // part in the sums below.
        answers.answer(type, *wild.success(*type.descriptor));
        answers.recall(begun);
        // The small numbers may name something that exists, -7 asks for less than nothing, and
        // 99999 for more than there is.
        for (const int number : {1, 3, -7, 99999}) {
            SCOPED_TRACE(type.descriptor->name + (" of " + std::to_string(number)));
            json::Document values;
            static_cast<Value&>(values) = filledWith(number, *type.descriptor, values.GetAllocator());
            const std::string request = json::write(values);
            ask(type, request.c_str());
            // Taken after the first request and before the second, so the gain below is what the
            // repetition alone brought.
            const Belongings before = owned();
            // The first request changed no belongings, so there is no gain to repeat and no price
            // to refuse.
            if (before == ownedFirst) continue;
            ask(type, request.c_str());
            Belongings gain = owned();
            for (const auto& [thing, amount] : before) gain[thing] -= amount;
            // Experience and fame may grow each time, as neither is counted as something had for
            // nothing.
            for (const char* honour : {"exp", "fame"}) gain.erase(honour);
            gain = withoutNothing(gain);
            // A second gain is fair if something was given for it: {"coins": -50, "thing 3/24": 1}
            // passes, {"coins": 50} does not.
            const bool hasCost = std::ranges::any_of(gain, [](const auto& one) { return one.second < 0; });
            // The name is read only on failure, and then the gain has at least one entry.
            EXPECT_TRUE(hasCost || gain.empty()) << gain.begin()->first;

            answers.recall(begun);
            // Compares the state after the first request with the start, to find the deeds that
            // cost money. Only those are tried again without any.
            const auto hasPaid = [&](const char* purse) { return before.at(purse) < ownedFirst.at(purse); };
            if (std::ranges::none_of(PURSES, hasPaid) || ANEW.contains(type.descriptor->name)) continue;
            answers.recall(R"({"coins": 0, "golds": 0, "sailorCoins": 0})");
            const Belongings poor = owned();
            const int code = json::getInt(ask(type, request.c_str()), "failed");
            // Either the client gets a code it can explain, or there is no code and then nothing
            // may have changed hands.
            EXPECT_TRUE(code ? isTold(type, code) : owned() == poor) << code;
            answers.recall(begun);
        }
    }
}

// Wherever a reply tells of a captain or mate, with level and skills.
TEST_F(ReceiptsTest, EveryPageTellsTheSameLevelOfACaptain) {
    // The levels by the captain's or mate's id. Anyone a reply shows must be listed here, or the
    // test fails.
    const std::map<int, int> LEVELS = {
        {1, 3}, {3, 2}, {101, 2}, {102, 4}, {103, 2}, {104, 5}, {105, 3}, {106, 5}, {107, 2}, {108, 3}};
    const std::string begun = answers.remembered();
    std::set<std::string_view> pages;
    for (const wire::Type& type : wire::allTypes()) {
        if (!wire::replyTypeOf(type).descriptor) continue;
        // A std::function, because it calls itself for the parts of each value.
        const std::function<void(const Value&)> check = [&](const Value& told) {
            if (told.IsArray())
                for (const Value& one : told.GetArray()) check(one);
            if (!told.IsObject()) return;
            // The parts are checked before the object itself, so captains are also found inside
            // objects that have no level of their own.
            for (const auto& part : told.GetObject()) check(part.value);
            if (!told.HasMember("level") || !told.HasMember("skills")) return;
            pages.insert(type.descriptor->name);
            // Where a reply has both names, uniqueId decides.
            const auto known = LEVELS.find(firstOf(told, {"uniqueId", "id"}, 0));
            // This leaves only the current call of the lambda, and the rest of the reply is still
            // checked.
            ASSERT_NE(known, LEVELS.end()) << type.descriptor->name;
            EXPECT_EQ(json::getInt(told, "level"), known->second) << type.descriptor->name;
        };
        check(ask(type, "{}"));
        // Even an empty request can change the memory, and the next page must start from the same
        // levels.
        answers.recall(begun);
    }
    // Without this the test would pass unnoticed if no reply had these two fields any more.
    EXPECT_GT(pages.size(), 3u);
}

TEST_F(ReceiptsTest, LossesAndBillsTakeWhatThereIs) {
    answers.recall(R"({"coins": 5})");
    const Belongings before = owned();
    EXPECT_EQ(json::getInt(ask(wire::type<wire::EndFight>, R"({"reason": 2})"), "lostCoin"), 1);
    // The difference is compared, since the snapshot also counts the coins in the banks.
    EXPECT_EQ(owned()["coins"], before.at("coins") - 1);
}

}  // namespace
