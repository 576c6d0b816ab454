// A monster's mind. It strolls about its birthplace, hunts the hero when it sees him, and on reaching him
// holds him and calls for a battle (EVT_MAZE_FIGHTING). Each state's tick gives the state of the next one.
#pragma once
#include <optional>
#include <variant>

#include "engine/core/geometry.h"

class LWEntityCharacter;

enum class E_LW_AI_STATE { patrol = 1, hunting = 2, fighting = 3 };

struct LWAIContext {
    LWEntityCharacter& owner;
    Point bornPosition;
    bool sparesHero = false;  // after a battle that did not come about, until he has been out of its sight
};

namespace LWAIHelper {

// The hero, if he is within the radius and can be attacked.
LWEntityCharacter* SearchEnemy(const LWEntityCharacter& searcher, float radius);

}  // namespace LWAIHelper

class LWAIPatrol {
public:
    void OnBegain(LWAIContext& context);
    E_LW_AI_STATE OnTick(LWAIContext& context, float frameTime);

private:
    std::optional<Point> target;
    std::optional<float> waited;  // seconds; none while it walks

    void stroll(const LWAIContext& context);
};

struct LWAIHunting {
    E_LW_AI_STATE OnTick(LWAIContext& context, float frameTime);
};

class LWAIFighting {
public:
    void OnBegain(LWAIContext& context);
    E_LW_AI_STATE OnTick(LWAIContext& context, float frameTime);

private:
    float fadeTimer = 0;
    bool engaged = false;
};

class LWAIRunner {
public:
    explicit LWAIRunner(LWEntityCharacter& owner);

    void OnTick(float frameTime);

private:
    LWAIContext context;
    std::variant<LWAIPatrol, LWAIHunting, LWAIFighting> state;
    std::optional<E_LW_AI_STATE> current;
    E_LW_AI_STATE next = E_LW_AI_STATE::patrol;

    void begin();
};
