// The strip through which the chat runs, one line at a time from right to left. ChatData chooses the lines.
// The root has "image_chat", "panel_chat" and "label_chat_content". The owner keeps the ticker.
#pragma once
#include <functional>

#include "engine/core/object.h"

class Node;
class RichText;
class Widget;
struct StripLine;

class ChatTicker {
public:
    // Links open over the owner. `eachRun` is called for every line, and every second without one.
    ChatTicker(Node& owner, Widget* root, std::function<void()> eachRun = nullptr)
        : owner(owner), root(root), eachRun(std::move(eachRun)) {}

    void flushMainChat();  // the next line; it goes on by itself

private:
    Node& owner;
    Widget* root;
    std::function<void()> eachRun;
    WeakPtr<RichText> m_chatRichText;  // its action leads to the next line

    void scroll(RichText& text, const StripLine& line);
};
