// The chat button at the left edge of a building's screen, with a mark while a message is unread:
//
//     add(UIChatHint::createHint(), Level::bar);
#pragma once
#include "engine/scene/scene.h"
#include "ui/framework/levels.h"

class UIChatHint : public Layer {
public:
    static RefPtr<UIChatHint> createHint();

    bool init() override;
    void update(double frameTime) override;

private:
    WeakPtr<Node> unreadMark;

    void openChat();
};
