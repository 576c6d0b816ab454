/*
 * Turns a system mail into a title and a body. The title's number picks a template row, whose
 * phrases start a Draft; fillIn then replaces the placeholders by members of the mail's json,
 * guided by SYSTEM_TEMPLATES or, for numbers not listed there, by GENERIC_BLANKS. A template's
 * prepare function may first switch to another row, which starts both texts afresh, so switching
 * must come before filling. When data is missing the row's text is still returned, with its
 * placeholders left in.
 */
#include "ui/screens/mail/system_texts.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "core/platform/utils.h"
#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/static/records/activities.h"
#include "data/static/records/cities.h"
#include "engine/files/json.h"
#include "engine/text/markup.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/screens/mail/mail_box.h"

namespace {

constexpr int DEFAULT_ROW = 1, SECOND_ROW = 2;  // a row's sub_type

// Null when there is none. Ids beyond the number of rows are not looked at.
const SDMail* rowOfTemplate(int number, int subType) {
    // Ids are tried upwards from 1, so the lowest id wins if two rows share type and sub_type.
    // Gaps in the ids are skipped.
    for (int id = 1, count = SDMail::GetIntTable().size(); id <= count; ++id) {
        const SDMail* row = SDMail::GetElementByIntId(id);
        if (row && row->type == number && row->sub_type == subType) return row;
    }
    return nullptr;
}

// The text of a row while it is being filled. Only the row's own words may be mark-up.
class Wording {
public:
    explicit Wording(const std::string& key) : text(ui::phrase(key)), isMarkup(text.starts_with("<html>")) {}

    // In a mark-up row the value is escaped here; in a plain row it goes in as it is, because
    // finished makes the whole text literal. Doing both would escape a value twice, doing neither
    // would let a player's name act as mark-up.
    void fill(std::string_view placeholder, const std::string& value) {
        text = StrUtils::ReplaceString(text, isMarkup ? markup::escape(value) : value, placeholder);
    }

    // Nothing is escaped here, so pass only the game's own phrases, not what came with the mail.
    void append(const std::string& more) { text += more; }

    std::string finished() const { return isMarkup ? text : ui::literally(text); }

private:
    // Must stay declared before isMarkup, whose initial value is read from this text.
    std::string text;
    bool isMarkup;
};

// How a member becomes a text.
enum class As { text, number, city, nation, item, ship, thing, cityEvent, tenLevels };

struct Blank {
    const char *placeholder, *member;
    As as = As::number;
};

// One mail being worked on. It refers to the letter and the parsed json without owning them, so
// both have to outlive it.
struct Draft {
    const Letter& mail;
    const json::Value& details;
    Wording title, body;

    int number(const char* member) const { return json::getInt(details, member); }

    std::string text(const char* member) const { return json::getText(details, member); }

    bool hasText(const char* member) const { return json::member(details, member).IsString(); }

    // A null counts as the number 0.
    bool has(const Blank& blank) const {
        if (blank.as == As::text) return hasText(blank.member);
        const json::Value& value = json::member(details, blank.member);
        // HasMember tells a member that is null from one that is absent. A number sent as a
        // string, such as "5", does not count.
        return details.HasMember(blank.member) && (value.IsNull() || value.IsInt64());
    }

    // To be asked before a cityEvent blank is filled, since valueOf goes straight to the row of
    // that id.
    bool knowsCityEvent() const { return SDCityevent::GetElementByIntId(number("cityevent_id")); }

    std::string valueOf(const Blank& blank) const {
        const int id = number(blank.member);
        switch (blank.as) {
            case As::text: return text(blank.member);
            // Read anew as 64 bits, because amounts may exceed the int that serves as an id above.
            case As::number: return ui::numSegment(json::getInt64(details, blank.member));
            case As::city: return tables().m_cities[id].name;
            case As::nation: return tables().m_forces[id].name;
            case As::item: return getItemName(id);
            case As::ship: return getShipName(id);
            // The id alone does not name a thing: the kind comes from item_type in the same mail.
            case As::thing: return getThingName(ThingKind(number("item_type")), id);
            case As::cityEvent: return ui::phrase(SDCityevent::row(id).name);
            // The member holds the upper end of the range, so 30 stands for levels 21 to 30.
            case As::tenLevels: return "(" + ui::LvFormat(id - 9) + " -- " + ui::LvFormat(id) + ")";
        }
        return "";
    }

    // Nothing is filled when a text is missing.
    bool fill(const std::vector<Blank>& blanks) {
        // All texts are checked before the first replacement, so the body is not left half filled.
        // Missing numbers do not stop the filling.
        for (const Blank& blank : blanks)
            if (blank.as == As::text && !has(blank)) return false;
        for (const Blank& blank : blanks) body.fill(blank.placeholder, valueOf(blank));
        return true;
    }

    // Replaces title and body, dropping whatever was filled or appended before. An id that does
    // not fit an int, or has no row, returns false and leaves the draft unchanged.
    bool switchTo(int64_t rowId) {
        const SDMail* row = std::in_range<int>(rowId) ? SDMail::GetElementByIntId(int(rowId)) : nullptr;
        if (!row) return false;
        title = Wording(row->mail_title);
        body = Wording(row->mail_content);
        return true;
    }
};

// What some templates do before their blanks are filled. False ends the filling.

std::string systemItemTalkAllPosition(ThingKind kind) {
    return "(" + ui::phrase(kind == ThingKind::ship ? "TIP_EMAIL_TAKEALL_SHIPS" : "TIP_EMAIL_TAKEALL_GOODS") +
           ")";
}

bool orderEnded(Draft& draft) {
    constexpr int SELL_ROW = 2;
    // Anything but a sale keeps the default row, provided that order_type is a string at all.
    if (draft.text("order_type") != "sell") return draft.hasText("order_type");
    if (!draft.switchTo(SELL_ROW)) return false;
    // The note on where to collect is added after the switch, which would otherwise discard it,
    // and is left out for the premium currency.
    if (draft.number("item_id") != int(CurrencyItem::premium))
        draft.body.append(systemItemTalkAllPosition(ThingKind(draft.number("item_type"))));
    return true;
}

bool orderFilled(Draft& draft) {
    constexpr int SELL_ROW = 4;
    // The other party is named by a different member on each side: seller in the default row,
    // buyer together with the income in the sale row. What both have in common is filled from the
    // table afterwards.
    if (draft.text("order_type") != "sell")
        return draft.hasText("order_type") && draft.fill({{"[seller]", "seller", As::text}});
    return draft.switchTo(SELL_ROW) && draft.fill({{"[buyer]", "buyer", As::text}, {"[income]", "get_coin"}});
}

constexpr int EQUIPMENT_BUILT_ROW = 12;

bool buildingFinished(Draft& draft) {
    const bool isEquipment = draft.number("type") == 1;
    if (isEquipment && !draft.switchTo(EQUIPMENT_BUILT_ROW)) return false;
    // The same member id is looked up among items or among ships depending on type, which is why
    // this is filled here and the table lists no blanks for it.
    return draft.fill({{"[num1]", "city_id", As::city}, {"[num2]", "id", isEquipment ? As::item : As::ship}});
}

// A table without a row of its own for the refusal has it in the row that finished equipment uses too.
bool applicationAnswered(Draft& draft) {
    if (draft.number("result") == 1) return true;
    // The refusal is the second row of the same template, so the number is taken from the title
    // once more.
    const SDMail* refusal = rowOfTemplate(StrUtils::toInt(draft.mail.title), SECOND_ROW);
    return draft.switchTo(refusal ? refusal->id : EQUIPMENT_BUILT_ROW);
}

bool prizeWon(Draft& draft) {
    constexpr int ROW_BEFORE_THE_KINDS = 17;
    const int kind = draft.number("type");
    // Kinds 2, 3 and 4 use rows 19, 20 and 21.
    if (kind >= 2 && kind <= 4) draft.switchTo(ROW_BEFORE_THE_KINDS + kind);
    // Only kind 1 goes on to have its rank filled in; the rows of the other kinds are shown as
    // they stand.
    return kind == 1;
}

bool guildNews(Draft& draft) {
    // 64 bits wide so that adding a kind near the limit of int cannot overflow; switchTo then
    // refuses the result. Kind 2 leads to row 23.
    constexpr int64_t ROW_BEFORE_THE_KINDS = 21;
    const int kind = draft.number("type");
    return kind == 1 || draft.switchTo(ROW_BEFORE_THE_KINDS + kind);
}

bool lotteryWon(Draft& draft) {
    if (!draft.fill({{"[player]", "player", As::text}})) return false;
    for (const json::Value& reward : json::getArray(draft.details, "reward")) {
        if (!json::member(reward, "reward_text").IsString()) continue;
        // The first reward worded in the player's language is used and ends the loop. If there is
        // none, the placeholder stays in the body.
        if (json::getInt(reward, "lang") != Utils::getLanguage()) continue;
        draft.body.fill("[lotto_reward]", json::getText(reward, "reward_text"));
        break;
    }
    return true;
}

bool presentSent(Draft& draft) {
    constexpr int SILVER_ROW = 39;
    return draft.mail.coinNum == 0 || draft.switchTo(SILVER_ROW);
}

bool rankingEnded(Draft& draft) {
    const int kind = draft.number("type"), rank = draft.number("rank");
    const SDRanking* board = SDRanking::GetElementByIntId(kind);
    // Kind and rank come from the mail, so both are held to the tables: a board of length 100
    // accepts ranks 1 to 100. Otherwise neither text is filled.
    if (!board || kind < 1 || kind > SDRanking::GetIntTable().size()) return false;
    if (rank < 1 || rank > board->length) return false;
    // Draft::fill reaches the body alone, so the name of the ranking is put into the title by
    // hand.
    for (Wording* wording : {&draft.title, &draft.body})
        wording->fill("[rankingname]", ui::phrase(board->rank_name));
    return true;
}

// How the mails of the listed numbers are filled. Without a prepare function the blanks are filled
// at once.
struct SystemTemplate {
    std::vector<int> numbers;
    std::vector<Blank> blanks;
    bool (*prepare)(Draft&) = nullptr;
};

// A placeholder has its meaning only within its template: [name] is a text in 3, a ship in 33 and
// an item in 34. Numbers absent from the table, such as 11 or 16, get the generic blanks.
const SystemTemplate SYSTEM_TEMPLATES[] = {
    {{1}, {{"[item]", "item_id", As::thing}, {"[amount]", "amount"}}, orderEnded},
    {{2},
        {{"[item]", "item_id", As::thing}, {"[amount]", "amount"}, {"[total]", "total"}, {"[price]", "price"},
            {"[tax]", "tax"}},
        orderFilled},
    {{3}, {{"[name]", "name", As::text}}},
    {{4, 5, 6}, {{"[city1]", "city_id", As::city}}},
    {{7}, {{"[num1]", "coins"}}},
    {{8}, {{"[num2]", "days"}}},
    {{9}, {}, buildingFinished},
    {{10}, {{"[guildname]", "name", As::text}}, applicationAnswered},
    {{12, 13}, {{"[FriendName]", "sender_name", As::text}}},
    {{14}, {{"[ranking]", "rank"}}, prizeWon},
    {{15}, {{"[guildname]", "guild_name", As::text}}, guildNews},
    {{17}, {{"[levelnum]", "level"}}},
    {{18}, {}, lotteryWon},
    {{19}, {{"[player]", "invited_name:", As::text}}},  // the server writes that colon
    {{20}, {{"[num]", "gold"}}},
    {{21}, {{"[name]", "name", As::text}, {"[level]", "level", As::tenLevels}}},
    {{22}, {{"[cityname]", "city_id", As::city}, {"[coinnums]", "rob_coins"}}},
    {{23}, {{"[cityname]", "city_id", As::city}}},
    {{24, 26, 27}, {{"[nationname1]", "nation_a", As::nation}, {"[nationname2]", "nation_b", As::nation}}},
    {{25}, {{"[goldsNum]", "golds"}, {"[sailorCoinsNum]", "sailor_coins"}, {"[fameNum]", "fame"}}},
    {{29}, {{"[sendname]", "sender_name", As::text}}, presentSent},
    {{31}, {{"[sendername]", "sender", As::text}, {"[num]", "nticket"}}},
    {{32}, {{"[level]", "rank"}}, rankingEnded},
    {{33}, {{"[name]", "ship_id", As::ship}, {"[number]", "scroll_num"}}},
    {{34}, {{"[name]", "item_id", As::item}, {"[number]", "scroll_num"}}},
    {{35}, {{"[lv1]", "level_start"}, {"[lv2]", "level_end"}, {"[rank]", "rank"}}},
    {{36}, {{"[city_id]", "city_id", As::city}, {"[cityevent_id]", "cityevent_id", As::cityEvent}},
        [](Draft& draft) { return draft.knowsCityEvent(); }},
};

// For all other templates, each as far as the mail has that member.
constexpr Blank GENERIC_BLANKS[] = {
    {"[city_id]", "city_id", As::city},
    {"[cityevent_id]", "cityevent_id", As::cityEvent},
    {"[item_id]", "item_id", As::thing},
    {"[amount]", "amount"},
    {"[coin]", "coin"},
    {"[sailor_coin]", "sailor_coin"},
    {"[N_tickets]", "N_tickets"},
    {"[playername]", "playername", As::text},
    {"[nation_id]", "nation_id", As::nation},
};

void fillIn(Draft& draft, int number) {
    for (const SystemTemplate& known : SYSTEM_TEMPLATES) {
        if (std::ranges::count(known.numbers, number) == 0) continue;
        if (!known.prepare || known.prepare(draft)) draft.fill(known.blanks);
        // A listed number stops here even if its preparation failed, so the generic blanks are not
        // tried on it.
        return;
    }
    // Each blank is filled by itself, so one that the mail lacks does not hold back the rest.
    for (const Blank& blank : GENERIC_BLANKS)
        if (draft.has(blank) && (blank.as != As::cityEvent || draft.knowsCityEvent())) draft.fill({blank});
}

}  // namespace

SystemText getContentParseJson(const Letter& mail) {
    const int number = StrUtils::toInt(mail.title);
    const SDMail* row = rowOfTemplate(number, DEFAULT_ROW);
    // A title without a template row is an ordinary text, shown with its message word for word.
    if (!row) return {ui::literally(mail.title), ui::literally(mail.message)};

    const json::Document details = json::parse(mail.message);
    Draft draft = {mail, details, Wording(row->mail_title), Wording(row->mail_content)};
    // Members can be looked up only in an object; with any other message the row's text keeps its
    // placeholders.
    if (details.IsObject()) fillIn(draft, number);
    return {draft.title.finished(), draft.body.finished()};
}
