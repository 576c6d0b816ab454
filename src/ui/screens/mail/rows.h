// The rows of the two lists of mail, each a fresh copy of its template.
#pragma once
#include "ui/screens/mail/mail_box.h"

class Node;
class UIEmail;
class Widget;

void showInboxRow(UIEmail& mail, Widget* row, const Letter& letter);
void showSystemRow(UIEmail& mail, Widget* row, const Letter& letter);

// What is attached, in colour while it can be taken and grey afterwards. A tap on a slot tells what it holds.
void showMailSlot(
    Node& owner, Widget* slot, const MAIL_ITEM_INFO& thing, bool isWaiting, bool isEnhanced = false);
void showMailSilver(Widget* place, const Letter& letter);
