// The view in which one letter of another player is read.
#pragma once

class UIEmail;
class Widget;
struct Letter;

class MailReader {
public:
    explicit MailReader(UIEmail& mail) : mail(mail) {}

    void openInboxReadView(int mailId);  // the letter counts as read from now on
    void refresh();                      // closes it when its letter has gone

private:
    UIEmail& mail;
    int shownId = 0;

    void showAttachment(Widget* panel, const Letter& letter);
    void showSender(int cid);
};
