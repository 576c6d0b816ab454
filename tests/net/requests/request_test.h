// Requests are tested by tables: a call, and what it sends as text (wire::toText; "" for nothing).
#pragma once
#include "support/game_test.h"

class RequestTest : public GameTest {
protected:
    struct Case {
        void (*call)();
        const char* sent;
    };

    void expectSent(std::initializer_list<Case> cases) {
        for (const Case& row : cases) {
            forgetSent();
            row.call();
            EXPECT_EQ(sentText(), row.sent);
        }
    }
};
