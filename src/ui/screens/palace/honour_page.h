// The hall of honour: the city's investors, by what they have given in this cycle.
#pragma once
#include "ui/screens/palace/page.h"
#include "ui/screens/palace/player_cards.h"

namespace wire {
struct GetRankListResult;
struct RankInfoDefine;
}  // namespace wire

namespace palace {

// A line of the ranking. The investment page shows the first one too.
struct Investor {
    int cid = 0, level = 0, nation = 0;
    std::string name;
    int64_t investment = 0;
    int rank = 0;

    static Investor of(const wire::RankInfoDefine& entry);
    void show(Widget* row) const;  // all but the rank
};

class HonourPage : public Page {
public:
    HonourPage(Visit& visit, PlayerCards& cards);

    void open() override;

private:
    static const ButtonTable<HonourPage> buttons;
    static const ReplyTable<HonourPage> replies;

    PlayerCards& cards;

    void onRankView(const wire::GetRankListResult& ranking);
    void fillRow(Widget* row, const Investor& investor);
};

}  // namespace palace
