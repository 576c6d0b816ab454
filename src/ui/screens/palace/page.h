// The base of the palace's five panels, and what they share for the length of a visit.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/screens/palace/court.h"
#include "ui/screens/palace/rules.h"

namespace wire {
struct GetFriendValueResult;
struct GetPalaceInfoResult;
}  // namespace wire

namespace palace {

class Page;

struct Visit {
    explicit Visit(UIBasicLayer& screen);

    UIBasicLayer& screen;
    Court court{screen};
    Page* m_currentPanel = nullptr;
    wire::Owned<wire::GetPalaceInfoResult> m_palaceInfo;    // all zeros until the first reply
    wire::Owned<wire::GetFriendValueResult> m_friendValue;  // null until a page has asked for it
    Relations m_friendValues;
    Cycle cycle;  // counted down since the last reply
};

class Page : public ScreenPart {
public:
    virtual void open() = 0;  // its main button was pressed

    // These reach the current page alone.
    virtual void palaceTold() {}

    virtual void friendsTold() {}

    virtual void timeShow() {}  // once a second

    void showHelp(const char* title, const char* text);

protected:
    explicit Page(Visit& visit) : ScreenPart(visit.screen), visit(visit) {}

    Visit& visit;

    bool isCurrent() const { return visit.m_currentPanel == this; }  // a late reply opens nothing

    const wire::GetPalaceInfoResult& info() const { return *visit.m_palaceInfo; }

    void needFriendValues();                               // friendsTold follows, at once if they are known
    void showSkill(Widget* view, int skillId, int level);  // of the hero, if it helps here
};

// The handler of a help button.
inline auto help(const char* title, const char* text) {
    return [=](Page& page) { page.showHelp(title, text); };
}

}  // namespace palace
