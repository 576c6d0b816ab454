// The actions that are made of other actions.
#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "engine/actions/runner.h"
#include "engine/core/scheduler.h"

namespace {

using act::Curve;
using act::Ptr;

constexpr double RUNNING = -1;

bool wasInterrupted() {
    return actionRunner().wasInterrupted();
}

// A group takes its members, so one that is built from another group's members has copies of them.
std::vector<Ptr> takeAll(const std::vector<Ptr>& actions) {
    std::vector<Ptr> members;
    // The same action twice in one list gives the action itself and then a copy, each with its own
    // progress.
    for (const Ptr& action : actions)
        if (action) members.push_back(action->take());
    return members;
}

class Sequence : public Action {
public:
    explicit Sequence(const std::vector<Ptr>& actions) : members(takeAll(actions)) {}

    void start(Node& node) override {
        current = 0;
        if (!members.empty()) members.front()->start(node);
    }

    // The time one member leaves goes to the next within the same frame: with 0.15 for a wait of
    // 0.1 and then a move, the move's first step is 0.05. Each later member starts when its turn
    // comes, and so reads the node as the one before left it. An empty sequence gives back all its
    // time.
    double step(Node& node, double seconds) override {
        while (current < members.size()) {
            seconds = members[current]->step(node, seconds);
            // Asked before the next start, which would else touch a node that the member has just
            // removed.
            if (seconds < 0 || wasInterrupted()) return RUNNING;
            if (++current < members.size()) members[current]->start(node);
        }
        return seconds;
    }

    // Only the last member with a length swings, and the part is turned into its own terms: in a
    // sequence of 1 second whose last takes 0.25, 1.1 is 0.1 seconds too far and becomes 1.4 for
    // that member.
    void overshoot(Node& node, double part) override {
        const auto last = std::find_if(
            members.rbegin(), members.rend(), [](const Ptr& member) { return member->duration() > 0; });
        if (last != members.rend())
            (*last)->overshoot(node, 1 + (part - 1) * duration() / (*last)->duration());
    }

    double duration() const override {
        double sum = 0;
        for (const Ptr& member : members) sum += member->duration();
        return sum;
    }

    // The members are taken already, so the new group gets copies and shares no progress with this
    // one.
    Ptr copy() const override { return make<Sequence>(members); }

private:
    std::vector<Ptr> members;
    size_t current = 0;
};

class Together : public Action {
public:
    explicit Together(const std::vector<Ptr>& actions) : members(takeAll(actions)) {}

    void start(Node& node) override {
        unfinished.assign(members.begin(), members.end());
        for (const Ptr& member : members) member->start(node);
    }

    double step(Node& node, double seconds) override {
        double left = seconds;
        for (Action*& member : unfinished) {
            if (!member) continue;
            const double ownLeft = member->step(node, seconds);
            if (wasInterrupted()) return RUNNING;
            if (ownLeft >= 0) member = nullptr;
            // The smallest rest counts, and one negative keeps the group running: members of 0.1
            // and 0.3 in a step of 0.35 leave 0.25 and 0.05, so 0.05 is left.
            left = std::min(left, ownLeft);
        }
        return left;
    }

    void overshoot(Node& node, double part) override {
        // Shorter members were over before the group was, and stay at their end.
        for (const Ptr& member : members)
            if (member->duration() >= duration() - TIME_TOLERANCE) member->overshoot(node, part);
    }

    double duration() const override {
        double longest = 0;
        for (const Ptr& member : members) longest = std::max(longest, member->duration());
        return longest;
    }

    Ptr copy() const override { return make<Together>(members); }

private:
    std::vector<Ptr> members;
    // Plain pointers to what `members` keeps alive. One that has ended is null until the next
    // start().
    std::vector<Action*> unfinished;
};

class Rounds : public Action {
public:
    Rounds(Action& action, std::optional<int> count) : member(action.take()), count(count) {}

    void start(Node& node) override {
        done = 0;
        member->start(node);
    }

    double step(Node& node, double seconds) override {
        while (true) {
            const double left = member->step(node, seconds);
            if (left < 0 || wasInterrupted()) return RUNNING;
            if (count && ++done >= *count) return left;
            member->start(node);
            // After a round that used no time, this loop would go on without end. A count bounds
            // it, so all three rounds of a times(3, call(...)) run in one step.
            if (!count && left > seconds - TIME_TOLERANCE)
                return RUNNING;  // rounds without length: one a frame
            seconds = left;
        }
    }

    double duration() const override {
        return count ? *count * member->duration() : std::numeric_limits<double>::infinity();
    }

    Ptr copy() const override { return make<Rounds>(*member, count); }

private:
    Ptr member;
    std::optional<int> count;  // for ever without
    int done = 0;
};

// Bends the passed part t, from 0 to 1, into the part to show. backOut passes 1 at about t = 0.37,
// is highest with 1.1 at about 0.58 and comes back to 1.
double bent(Curve curve, double t) {
    constexpr double QUARTER_TURN = std::numbers::pi / 2;
    constexpr double SWING = 1.70158;  // a tenth past the end
    const double rest = 1 - t;
    switch (curve) {
        case Curve::sineIn: return 1 - std::cos(t * QUARTER_TURN);
        case Curve::sineOut: return std::sin(t * QUARTER_TURN);
        case Curve::cubicIn: return std::pow(t, 3);
        case Curve::cubicOut: return 1 - std::pow(rest, 3);
        case Curve::quarticInOut: return t < 0.5 ? 8 * std::pow(t, 4) : 1 - 8 * std::pow(rest, 4);
        case Curve::quinticOut: return 1 - std::pow(rest, 5);
        case Curve::exponentialIn: return t > 0 ? std::exp2(-10 * rest) : 0;
        case Curve::exponentialOut: return 1 - std::exp2(-10 * t);
        case Curve::backOut: return 1 - (SWING + 1) * std::pow(rest, 3) + SWING * rest * rest;
    }
    return t;
}

class Eased : public Action {
public:
    Eased(Curve curve, Action& action) : curve(curve), member(action.take()) {}

    void start(Node& node) override {
        elapsed = reached = 0;
        memberEnded = false;
        member->start(node);
    }

    double step(Node& node, double seconds) override {
        const double length = duration();
        elapsed += seconds;
        const bool isOver = elapsed >= length - TIME_TOLERANCE;
        const double part = isOver ? 1 : bent(curve, elapsed / length);

        const bool hadEnded = memberEnded;
        if (!hadEnded) {
            // A member can only step forwards, so its time never falls. With cubicIn, 1 second
            // into 2 gives the part 0.125 and puts the member at 0.25 seconds.
            const double target = std::max(part * length, reached);
            memberEnded = member->step(node, target - std::exchange(reached, target)) >= 0;
            if (wasInterrupted()) return RUNNING;
        }
        // A member that has reached its end is not stepped again. The swing out and back is shown
        // through overshoot(), down to exactly 1 in the last step.
        const bool isSwinging = curve == Curve::backOut && (hadEnded || part > 1);
        if (isSwinging) member->overshoot(node, part);
        return isOver ? std::max(elapsed - length, 0.0) : RUNNING;
    }

    double duration() const override { return member->duration(); }

    Ptr copy() const override { return make<Eased>(curve, *member); }

private:
    Curve curve;
    Ptr member;
    double elapsed = 0, reached = 0;  // its own time, and the member's
    bool memberEnded = false;
};

}  // namespace

namespace act {

Ptr sequence(std::vector<Ptr> actions) {
    return make<Sequence>(actions);
}

Ptr together(std::vector<Ptr> actions) {
    return make<Together>(actions);
}

Ptr times(int count, Ptr action) {
    if (!action || count <= 0) return wait(0);
    return make<Rounds>(*action, count);
}

Ptr forever(Ptr action) {
    if (!action) return nullptr;
    return make<Rounds>(*action, std::nullopt);
}

Ptr ease(Curve curve, Ptr action) {
    // Without a finite length there is no part to bend, so such an action runs unchanged.
    if (!action || std::isinf(action->duration())) return action;
    return make<Eased>(curve, *action);
}

}  // namespace act
