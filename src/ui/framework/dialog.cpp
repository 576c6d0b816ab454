/*
 * Opens scene files as views at the notice level of their owner, and wires their buttons so that a
 * tap closes the view before the answer runs. The view is looked up among the owner's children by
 * file name, so no list of open dialogs is kept.
 */
#include "ui/framework/dialog.h"

#include "engine/ui/theme.h"
#include "net/worker.h"
#include "ui/framework/levels.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace ui {

namespace {

// False when it was closed before.
bool takeAway(Widget* dialog) {
    ShownView* view = ShownView::around(dialog);
    if (!view || !view->parent()) return false;
    view->remove();
    return true;
}

// Holds the dialog weakly, so a button's function doesn't keep its own dialog alive. Closing comes
// first, so `then` can open the next dialog of the same file without finding this one.
std::function<void()> closing(Widget* dialog, std::function<void()> then) {
    return [dialog = WeakPtr(dialog), then = std::move(then)] {
        closeDialog(dialog);
        if (then) then();
    };
}

// Searches the whole tree, but doesn't look inside a button once it is found.
void wireButtons(Node& parent, const std::function<void()>& answer) {
    for (const RefPtr<Node>& child : parent.children()) {
        if (child->name().starts_with("button_"))
            onTap(as<Widget>(child), "", answer);
        else
            wireButtons(*child, answer);
    }
}

}  // namespace

Widget* openDialog(Node& owner, const std::string& file) {
    // The old one goes even if the new file then fails to load. No closing is announced for it.
    takeAway(findDialog(owner, file));
    const auto view = make<ShownView>(file);
    if (!view) return nullptr;
    owner.add(view, Level::notice);
    netWorker().noteTold();
    setCameraMask(*view, frontMask());
    ShownView::announceOpened();
    return view->main();
}

Widget* findDialog(const Node& owner, const std::string& file) {
    for (const RefPtr<Node>& child : owner.children())
        if (auto* view = as<ShownView>(child); view && view->z() == Level::notice && view->name() == file)
            return view->main();
    return nullptr;
}

void closeDialog(Widget* dialog) {
    // A dialog that has already gone isn't announced a second time.
    if (takeAway(dialog)) ShownView::announceClosed();
}

void onAnswer(Widget* dialog, std::string_view button, std::function<void()> then, Sound sound) {
    onTap(dialog, button, closing(dialog, std::move(then)), sound);
}

void makeRed(Widget* dialog, std::string_view button) {
    if (Widget* found = find(dialog, button)) found->setFill(theme::DANGER);
}

void onAnyAnswer(Widget* dialog, const std::function<void()>& then) {
    if (dialog) wireButtons(*dialog, closing(dialog, then));
}

}  // namespace ui
