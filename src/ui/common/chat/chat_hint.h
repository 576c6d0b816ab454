// The chat button at the left edge of a building's screen, with a mark while a message is unread:
//
//     add(UIChatHint::createHint(), UIChatHint::Z_ORDER);
#pragma once
#include "engine/scene/scene.h"

class UIChatHint : public Layer {
public:
    static constexpr int Z_ORDER = 10;

    static RefPtr<UIChatHint> createHint();

    bool init() override;
    void update(double frameTime) override;

private:
    WeakPtr<Node> unreadMark;

    void openChat();
};
