// Out of reach: the game has inform.h. A box with a message that needs no scene file and no table. Whoever
// makes one adds it to a node of its own.
#pragma once
#include <functional>
#include <string>

#include "engine/scene/node.h"

class Text;

class UITips : public Node {
public:
    enum class Buttons { one = 1, two };

    // Each runs after its button has closed the box. The negative button without one ends the program.
    std::function<void()> m_positiveAction, m_negativeAction;

    static RefPtr<UITips> createTip();  // the background and an empty label
    static RefPtr<UITips> createTip(const std::string& message, Size size);  // the message alone
    static RefPtr<UITips> createTip(
        const std::string& message, Buttons buttons);  // a dialog over the whole window

    void setPositiveText(const std::string& text);
    void setNegativeText(const std::string& text);

private:
    Node* addBackground();
    Text* addLabel(const std::string& message, Size size);
    void addButton(const char* name, const std::string& picture, float x, void (UITips::*handler)());
    void positiveCallback();
    void negativeCallback();
};
