// The cards of the mayor and the investors. Here only a guild's administrator is asked whether to invite one
// of them, and it is the ranking list that tells who is one: so each card asks for that list.
#pragma once
#include <optional>

#include "ui/common/players/card.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetRankListResult;
struct GetUserInfoByIdResult;
}  // namespace wire

namespace palace {

class PlayerCards : public ScreenPart {
public:
    explicit PlayerCards(UIBasicLayer& palace);

    void open(int cid);
    CardHandlers handlers();

private:
    static const ReplyTable<PlayerCards> replies;

    std::optional<bool> isAdmin;

    void cardTold(const wire::GetUserInfoByIdResult&);
    void ranksTold(const wire::GetRankListResult& ranking);
    void pressed(const CardPress& press);
};

}  // namespace palace
