// The base of the tavern's services, each of which has a view of its own. The same names of buttons mean
// different things from page to page, so a page wires its view when it opens it.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/screens/tavern/visit.h"

namespace tavern {

inline constexpr const char* MAIN_VIEW = "tarven/navrelUI_tarven.csb";
inline constexpr const char* TOP_LAYER = "tarven/navrelUI_tarven_2.csb";
inline constexpr const char* CHAT_VIEW = "tarven/navrelUI_tarven_chat.csb";
inline constexpr const char* TASK_VIEW = "tarven/navrelUI_tarven_quest.csb";

// Refusals of which the player hears from the common handling.
inline constexpr int SILVER_IS_SHORT = 100, GOLD_IS_SHORT = 101;

inline constexpr int FREE = 0, FOR_GOLD = 1;  // how the captains or the tasks on offer are renewed

class Page : public ScreenPart {
public:
    virtual void open() = 0;
    virtual void close();

protected:
    static constexpr double SLIDE_SECONDS = 0.4;

    Page(UIBasicLayer& tavern, Visit& visit, const char* file)
        : ScreenPart(tavern), visit(visit), file(file) {}

    Visit& visit;

    Widget* view() const { return screen.getViewRoot(file); }  // null while it is closed

    Widget* slideIn();  // opens the view
    void closeAfterSlide();

    void tell(const char* key);
    void tellRefusal(int code, const char* key, int silentCode);

    void askForSilver(const char* title, const std::string& text, int64_t cost, std::function<void()> yes);

private:
    const char* const file;
};

}  // namespace tavern
