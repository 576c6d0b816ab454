/*
 * Checks the guild rules directly, with no screen and no server: the order of a member list,
 * paging through summaries, the length limits on texts and the round of emblems. The tests share
 * no state, so they can run alone or in another order.
 */
#include "ui/screens/guild/rules.h"

#include <gtest/gtest.h>

TEST(GuildRules, MembersStandByRankAndPresence) {
    using enum guild::Rank;
    const std::vector<guild::Member> told = {{2, 0, 0, "a1", administrator, true},
        {3, 0, 0, "a2", administrator, false}, {4, 0, 0, "a3", administrator, true},
        {5, 0, 0, "m1", member, true}, {1, 0, 0, "founder", owner, false}, {6, 0, 0, "m2", member, false},
        {7, 0, 0, "m3", member, true}};
    const auto order = [&](int founder, int hero) {
        std::string names;
        for (const guild::Member& one : guild::inOrderOfRank(told, founder, hero)) names += one.name + " ";
        return names;
    };
    // Within a rank those present come before those absent. The hero moves ahead only of members
    // with the same presence: m1 passes m3 here, but the absent m2 stays last below.
    EXPECT_EQ(order(1, 5), "founder a3 a1 a2 m1 m3 m2 ");
    EXPECT_EQ(order(1, 6), "founder a3 a1 a2 m3 m1 m2 ");
    EXPECT_EQ(order(1, 2), "founder a1 a3 a2 m3 m1 m2 ");
    // Nobody has id 99, so no one heads the list and the owner is sorted among the plain members.
    // As the absent hero he precedes m2, but not m3 and m1.
    EXPECT_EQ(order(99, 1), "a3 a1 a2 m3 m1 founder m2 ");
}

TEST(GuildRules, PagesEndWithTheirGuilds) {
    // Four guilds fill a page, so nine need three and leave one on the last. No guilds still make
    // page 1, and five turns overshoot the end in each case.
    for (const auto& [guilds, lastPage, onIt] : {std::tuple(0, 1, 0u), {4, 1, 4u}, {5, 2, 1u}, {9, 3, 1u}}) {
        guild::Pages pages{std::vector<guild::Summary>(guilds)};
        pages.turn(-1);
        EXPECT_EQ(pages.number(), 1);
        for (int turn = 0; turn < 5; ++turn) pages.turn(1);
        EXPECT_EQ(pages.number(), lastPage);
        EXPECT_EQ(pages.shown().size(), onIt);
    }
}

TEST(GuildRules, TextsAreMeasuredInBytes) {
    const auto of = [](size_t bytes) { return std::string(bytes, 'x'); };
    // The remainder merely tells 4 and 128, which pass, from 3 and 129. Lengths need not be
    // multiples of four.
    for (const size_t bytes : {3, 4, 128, 129}) EXPECT_EQ(guild::isValidKeyword(of(bytes)), bytes % 4 == 0);
    // Two letters, but four bytes in UTF-8.
    EXPECT_TRUE(guild::isValidKeyword("äö"));
    EXPECT_FALSE(guild::faultOfFounding(of(5), of(120)));
    EXPECT_FALSE(guild::faultOfFounding(of(24), of(5)));
    for (const size_t bytes : {4, 25})
        EXPECT_STREQ(guild::faultOfFounding(of(bytes), ""), "TIP_GUILD_GUILD_NAME_TOO_LONGOR_SHORT");
    for (const size_t bytes : {4, 121})
        EXPECT_STREQ(guild::faultOfFounding(of(5), of(bytes)), "TIP_GUILD_GUILD_CONTENT_TOO_LONGOR_SHORT");
}

TEST(GuildRules, EmblemsGoRound) {
    EXPECT_EQ(guild::emblemBeside(1, -1), 5);
    EXPECT_EQ(guild::emblemBeside(5, 1), 1);
    EXPECT_EQ(guild::emblemBeside(2, 1), 3);
}
