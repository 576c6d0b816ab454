// Lets the player choose who gets a gift from the guild's account.
#pragma once
#include <functional>
#include <string>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetMyGuildDetailsResult;
}

struct PlayerRow;

namespace bank {

struct Member {
    int cid = 0;  // 0 is nobody: the player takes it
    std::string name = "";
};

class MemberPicker : public ScreenPart {
public:
    using Chosen = std::function<void(const Member&)>;

    explicit MemberPicker(UIBasicLayer& bank);

    // Opens once the server has listed the members. `chosen` runs at every tap on one, until it closes.
    void open(Chosen chosen);
    void close();

private:
    static const ReplyTable<MemberPicker> replies;

    Chosen m_chosen;
    int m_chosenCid = 0;

    void guildMenberFind(const wire::GetMyGuildDetailsResult& guild);
    void showRow(Widget* row, const PlayerRow& player);
    void choose(const Member& member);
};

}  // namespace bank
