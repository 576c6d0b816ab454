// Whether the code that runs does so because the player has touched something or pressed a key, or by itself:
// timers, replies to what he hasn't asked for, and whatever his touch opens, from its first hook to its last.
#pragma once

enum class Cause { game, player };

Cause cause();

// Until the end of the block.
class Because {
public:
    explicit Because(Cause cause);
    ~Because();
    Because(const Because&) = delete;

private:
    const Cause former;
};
