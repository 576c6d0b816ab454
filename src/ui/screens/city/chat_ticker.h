// The strip through which the chat runs, one line at a time from right to left. ChatData chooses the lines.
#pragma once
#include "engine/core/object.h"

class Node;
class RichText;
class Widget;
struct StripLine;

class ChatTicker {
public:
    ChatTicker(Node& owner, Widget* root) : owner(owner), root(root) {}  // links open over the owner

    void flushMainChat();  // the next line; it goes on by itself

private:
    Node& owner;
    Widget* root;
    WeakPtr<RichText> m_chatRichText;  // its action leads to the next line

    void scroll(RichText& text, const StripLine& line);
};
