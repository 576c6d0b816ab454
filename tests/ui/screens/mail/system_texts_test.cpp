/*
 * Checks how a system mail, which arrives as a template number in its title and JSON values in its
 * message, becomes readable text. A case writes its own wording into one row of the SDMail table,
 * sends the mail through getContentParseJson and compares the plain body. It thereby proves two
 * things at once: which row the mail chose, and what its bracketed blanks turned into. Mails
 * without a usable template are expected back unchanged.
 */
#include "ui/screens/mail/system_texts.h"

#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/static/records/activities.h"
#include "engine/text/markup.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "ui/screens/mail/mail_box.h"

namespace {

class SystemMailTexts : public GameTest {
protected:
    static SystemText read(const std::string& title, const std::string& message, int64_t silver = 0) {
        return getContentParseJson({.title = title, .message = message, .coinNum = silver});
    }

    // Formatting is stripped before the comparison, so a tag that still shows up in the result was
    // carried as literal text.
    static std::string bodyOf(const std::string& title, const std::string& message, int64_t silver = 0) {
        return markup::plain(read(title, message, silver).body);
    }

    static void write(int row, const std::string& text) { putText(SDMail::row(row).mail_content, text); }
};

// An unusable or missing value can leave its blank in brackets. " 5x" still counts as mail 5.
// Among the rewards, the number and the lang 1 entry are passed over and the first lang 0 entry,
// "b", wins. A value that itself reads "[player]" is not filled a second time. Level 5 becomes a
// span from 5 - 9 = -4 to 5. Rank 50 is filled in, 51 is not. A null amount reads as 0, while the
// text "x" leaves its blank alone.
TEST_F(SystemMailTexts, EachTemplateChoosesItsRowAndFillsItsBlanks) {
    // Taken from the loaded tables, so the expectations follow the data instead of fixed names.
    const std::string city = tables().m_cities[3].name, ship = getShipName(2), item = getItemName(21);

    const struct {
        const char *number, *message;
        int row;
        const char* text;
        std::string expected;
    } CASES[] = {
        {"1", R"({"order_type": "buy", "item_type": 3, "item_id": 21, "amount": 2})", 1, "[amount] [item]",
            "2 " + item},
        {"1", R"({"order_type": "sell", "item_type": 1, "item_id": 2})", 2, "[item]",
            ship + "(TIP_EMAIL_TAKEALL_SHIPS)"},
        {"1", R"({"order_type": "sell", "item_id": 10000})", 2, "[amount]", "0"},
        {"1", R"({"amount": 2})", 1, "[amount]", "[amount]"},
        {"2", R"({"order_type": "sell", "buyer": "Ann", "get_coin": 1500000, "total": 1500000})", 4,
            "[buyer] [income] [total]", "Ann 1,500,000 1,500,000"},
        {"2", R"({"order_type": "buy", "seller": 5, "tax": 1})", 3, "[seller] [tax]", "[seller] [tax]"},
        {" 5x", R"({"city_id": 3})", 7, "[city1], [city1]", city + ", " + city},
        {"7", R"({"coins": 3000000000})", 9, "[num1]", "3,000,000,000"},
        {"9", R"({"type": 2, "id": 2, "city_id": 3})", 11, "[num1] [num2]", city + " " + ship},
        {"9", R"({"type": 1, "id": 21})", 12, "[num1]: [num2]", ": " + item},
        {"10", R"({"name": "Salt"})", 14, "No to [guildname]", "No to Salt"},
        {"14", R"({"type": 1, "rank": 4})", 18, "[ranking]", "4"},
        {"14", R"({"type": 3, "rank": 4})", 20, "Share [ranking]", "Share [ranking]"},
        {"15", R"({"type": 2, "guild_name": "Salt"})", 23, "Out of [guildname]", "Out of Salt"},
        {"15", R"({"type": 2147483647, "guild_name": "Salt"})", 22, "[guildname]", "[guildname]"},
        {"18",
            R"({"player": "Ann", "reward": [7, {"lang": 1, "reward_text": "a"}, {"lang": 0, "reward_text": "b"},
                {"lang": 0, "reward_text": "c"}]})",
            27, "[player] [lotto_reward]", "Ann b"},
        {"19", R"({"invited_name:": "[player]"})", 28, "[player]!", "[player]!"},
        {"21", R"({"name": "Ann", "level": 5})", 30, "[name] [level]", "Ann (Lv. -4 -- Lv. 5)"},
        {"23", R"({"city_id": 3, "rob_coins": 9})", 32, "[cityname] [coinnums]", city + " [coinnums]"},
        {"32", R"({"type": 3, "rank": 50})", 42, "[level] [rankingname]", "50 IDS_RANKING_TRADE"},
        {"32", R"({"type": 3, "rank": 51})", 42, "[level]", "[level]"},
        {"36", R"({"city_id": 3, "cityevent_id": 999})", 46, "[city_id]", "[city_id]"},
        {"16", R"({"amount": null, "coin": -5, "sailor_coin": "x", "cityevent_id": 999})", 25,
            "[amount] [coin] [sailor_coin] [N_tickets] [cityevent_id]",
            "0 -5 [sailor_coin] [N_tickets] [cityevent_id]"},
        {"8", "[1]", 10, "[num2]", "[num2]"},
    };

    for (const auto& mail : CASES) {
        // Rows 1, 2 and 42 serve two cases each, so the wording must be written again right before
        // the mail is read.
        write(mail.row, mail.text);
        EXPECT_EQ(bodyOf(mail.number, mail.message), mail.expected) << mail.number << " " << mail.message;
    }
    write(39, "Silver from [sendname]");
    EXPECT_EQ(bodyOf("29", R"({"sender_name": "Ann"})", 250), "Silver from Ann");
}

TEST_F(SystemMailTexts, WithoutATemplateTheMailStandsAsItCame) {
    EXPECT_EQ(read("abc", "Hello").title, "abc");
    EXPECT_EQ(bodyOf("99", "<html><u>Hello</u></html>"), "<html><u>Hello</u></html>");
}

// The row's wording gives the same plain text with and without tags, but tags inside the name must
// come out exactly as they were sent.
TEST_F(SystemMailTexts, OnlyTheRowsOwnWordsAreMarkup) {
    const std::string message = R"({"name": "<html><u>Ann</u></html>"})";
    for (const char* text : {"Hi [name]", "<html><u>Hi</u> [name]</html>"}) {
        write(5, text);
        EXPECT_EQ(bodyOf("3", message), "Hi <html><u>Ann</u></html>");
    }
}

}  // namespace
