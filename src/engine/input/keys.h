// Keys, and the text that the player types.
#pragma once
#include <functional>
#include <string>

#include "engine/input/touch.h"

enum class Key { back = 6, backspace, enter };

// Every listener in the running scene hears every key that is released.
ListenerHandle listenKeys(Node& node, std::function<void(Key)> released);
ListenerHandle listenKeys(int priority, std::function<void(Key)> released);

// What takes typed text. One at a time; it stops typing before it ends.
class TextInput {
public:
    virtual void typed(const std::string& text) = 0;
    virtual void erased() = 0;
    virtual void typingEnded() = 0;  // by the key, a touch elsewhere, or another input's start

protected:
    ~TextInput() = default;
};

void startTyping(TextInput& input, Node& node);  // a touch that misses the node ends it
void stopTyping(TextInput& input);               // without typingEnded()
bool isTyping();

// For the window and for tests: handed out in the next frame.
void feedKey(Key key);
void feedText(std::string text);
