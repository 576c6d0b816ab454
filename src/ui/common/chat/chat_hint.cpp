/*
 * Builds a button with an unread mark as its child and opens the chat on a tap. The mark starts
 * hidden, and from then on each update asks ChatData whether there is a new message, so nobody has
 * to tell the hint. Either picture may be missing, in which case a fixed size and a title or a red
 * fill stand in.
 */
#include "ui/common/chat/chat_hint.h"

#include "core/doors/social.h"
#include "engine/ui/theme.h"
#include "net/chat/strip.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace {

// For when the pictures are missing.
constexpr Size BUTTON_SIZE = {56, 64}, MARK_SIZE = {30, 30};
constexpr float TITLE_FONT = 18;

RefPtr<Button> makeButton() {
    const auto button = make<Button>(ui::scenePath("login_ui/common/chat_btn.png"));
    button->setName("button_chat");
    if (!button->showsPicture()) {
        button->setFit(false);
        button->setSize(BUTTON_SIZE);
        button->titleLettering().setFontSize(TITLE_FONT);
        ui::setPhrase(button, "", "IDS_CHAT_HINT");
    }
    // Must come after the size is settled. The fallback is 56 wide and so gets x = 28, half its
    // width in from the left edge.
    button->setPosition({button->size().width / 2, DESIGN_SIZE.height / 2});
    return button;
}

RefPtr<Image> makeMark() {
    const auto mark = make<Image>(ui::scenePath("login_ui/social_720/unread.png"));
    mark->setName("image_unread");
    if (!mark->showsPicture()) {
        mark->setFit(false);
        mark->setSize(MARK_SIZE);
        mark->setFill(theme::RED);
    }
    mark->setPosition({34, 50});
    mark->setScale(0.6f);
    mark->setVisible(false);
    return mark;
}

}  // namespace

RefPtr<UIChatHint> UIChatHint::createHint() {
    return make<UIChatHint>();
}

bool UIChatHint::init() {
    const RefPtr<Button> button = makeButton();
    const RefPtr<Image> mark = makeMark();
    button->add(mark);
    add(button);
    unreadMark = mark;
    ui::onTap(button, "", [this] { openChat(); });
    startUpdate();
    return true;
}

void UIChatHint::update(double) {
    // The pointer is weak and doesn't keep the mark alive, hence the test.
    if (unreadMark) unreadMark->setVisible(ChatData::getInstance().GetHasNewMsg());
}

// The parent is used without a test, so the hint must have been added to a screen by then.
void UIChatHint::openChat() {
    doors::openChat(*parent(), "");  // pages of its screen may lie over the hint
}
