// The page of the player's own guild: a table whose first row is the guild's, and the others its members'.
#pragma once
#include "engine/ui/table.h"
#include "ui/screens/guild/introduction.h"
#include "ui/screens/guild/membership.h"
#include "ui/screens/guild/rules.h"

namespace wire {
struct ExpandGuildCapacityResult;
struct GetMyGuildDetailsResult;
}  // namespace wire

// The page is itself the source of its table, so the table must not ask for rows once the page is
// gone.
class OwnGuildPage : public GuildPart, private TableSource {
public:
    OwnGuildPage(GuildFrame& frame, GuildMembership& membership) : GuildPart(frame), membership(membership) {
        use(buttons, replies);
    }

private:
    static const ButtonTable<OwnGuildPage> buttons;
    static const ReplyTable<OwnGuildPage> replies;

    // Not owned, so it has to outlive the page.
    GuildMembership& membership;
    GuildIntroduction m_introduction{frame};
    // Sorted by inOrderOfRank; their number is also the head count in the first row.
    std::vector<guild::Member> m_members;
    int m_capacity = 0;
    // Both date from the last details reply. The first opens editing and managing, the second only
    // the button for expansion.
    bool m_hasRights = false, m_mayExpand = false;
    // Weak, so that a template destroyed with its view reads as null, which the methods for sizes
    // and cells check.
    WeakPtr<Widget> m_headerTemplate, m_memberTemplate;

    void told(const wire::GetMyGuildDetailsResult& details);
    void flushMyGuild(const wire::GetMyGuildDetailsResult& details, bool inGuild);
    void take(const wire::GetMyGuildDetailsResult& details);
    void showTitle(Widget* title, const wire::GetMyGuildDetailsResult& details);
    // Needs the page open and the fields filled; does nothing if the list or a template is not
    // found.
    void reloadTable();

    int numberOfCellsInTableView(Table&) override;
    Size tableCellSizeForIndex(Table&, int row) override;
    RefPtr<TableCell> tableCellAtIndex(Table&, int row) override;
    void showHeader(Widget* row);
    void showMember(Widget* row, const guild::Member& member);

    bool checkRights() const;  // tells the player when he has none
    void editIntroduction();
    void manage();
    void chatWith(const guild::Member& member);
    void quitGuildEvent(guild::Rank rank);

    void askToExpand();
    void flushMembersNum(const wire::ExpandGuildCapacityResult& result);
    void expansionRefused(int code);
};
