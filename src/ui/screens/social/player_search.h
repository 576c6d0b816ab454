// Looking for other players by name, and the list of those who were found.
#pragma once
#include <vector>

#include "ui/common/players/player_row.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct SearchUserByNameResult;
}

class UISocial;

class PlayerSearch : public ScreenPart {
public:
    explicit PlayerSearch(UISocial& social);

    void markAsked(int cid);  // a request for friendship has gone out

private:
    static const ButtonTable<PlayerSearch> buttons;
    static const ReplyTable<PlayerSearch> replies;

    UISocial& social;
    std::vector<PlayerRow> found;

    void open();
    void search();
    void showSearchUserList(const wire::SearchUserByNameResult& result);
    void showFound(Widget* row, const PlayerRow& player);
};
