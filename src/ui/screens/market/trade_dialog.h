// What the dialogs for buying, selling and ordering share. Each is the keeper of its view: it lies in it,
// holds what the player has chosen so far, and ends with it.
#pragma once
#include "ui/common/chat/chat_hint.h"
#include "ui/framework/screen.h"
#include "ui/screens/market/wares.h"

namespace market {

class TradeDialog : public Node {
public:
    struct Site {
        UIBasicLayer& screen;
        Widget* view;
        const char* file;
    };

    // The dialog's constructor takes a Site and then the arguments. One that is open gives way.
    template <class Dialog, class... Arguments>
    static void open(UIBasicLayer& screen, const char* file, const Arguments&... arguments) {
        close(screen, file);
        if (Widget* view = screen.openView(file))
            screen.getView(file)->add(make<Dialog>(Site{screen, view, file}, arguments...));
    }

    static void close(UIBasicLayer& screen, const char* file);

protected:
    explicit TradeDialog(const Site& site);  // wires the close buttons and the icons that have a legend

    UIBasicLayer& screen;
    Widget* const view;

    void close() { close(screen, file); }

    void onOk(std::function<void()> confirmEvent);  // which runs once the dialog has closed
    void showSubject(const Ware& ware, const char* label = "label_name");

private:
    const char* file;
};

// The server describes that very piece; UIExchange shows its answer.
void getCurrentItemInfo(UIBasicLayer& screen, const ui::ShownThing& thing, int uniqueId);

}  // namespace market
