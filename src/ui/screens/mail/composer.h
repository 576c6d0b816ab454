// Writing a letter, with silver and one stack of the bag. It lies over the mail screen, or alone over the
// scene. Alone it leaves the player's sight as soon as the letter has gone, and stays only to tell the
// answer.
#pragma once
#include "net/requests/mail.h"
#include "ui/common/typing/amount_field.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetFriendsListResult;
struct GetPersonalItemResult;
}  // namespace wire

class TextEntry;
struct Choice;

class MailComposer : public UIBasicLayer {
public:
    // With a receiver, none is chosen from the friends. With a title to reply to, it is an answer.
    explicit MailComposer(std::string receiver, std::string replyTitle = "", Node* mailScreen = nullptr)
        : receiver(std::move(receiver)), replyTitle(std::move(replyTitle)), mailScreen(mailScreen) {}

private:
    enum Box { RECEIVER, SUBJECT, BODY, BOX_COUNT };

    static const ButtonTable<MailComposer> buttons;
    static const ReplyTable<MailComposer> replies;
    static const EventTable<MailComposer> events;

    const std::string receiver, replyTitle;
    Node* const mailScreen;         // its parent; null when it is alone
    Box firstRewritten = RECEIVER;  // starting anew keeps what was chosen or answered
    AmountField silver;
    request::Mail letter;  // its attachment; the rest is read when it is sent

    void onEnter() override;
    Widget* view() const;
    void close();

    std::string textIn(Box box) const;
    void write(Box box, const std::string& text);
    void rewrite();

    void openChooseFirend(const wire::GetFriendsListResult& list);
    void askForItems(int kind);
    void openComposeEncloseView(const wire::GetPersonalItemResult& bag);
    void openCompostAmountView(const Choice& stack);
    void enclose(const Choice& stack, int amount);

    void sendMail();
    void sent();
    void sendingRefused(int code);
};
