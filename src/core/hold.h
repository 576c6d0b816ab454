// A counted pause. Who needs the voyage or a battle to stand still takes a hold of it, and keeps that as long
// as he needs it: a panel as a member, a dialog in its answers, a request until its reply. It lets go when
// its owner ends, however he does, and the game moves when nobody holds it:
//
//     const Hold voyage = doors::holdVoyage();
//
// Main thread only.
#pragma once
#include <functional>
#include <memory>

// An empty one holds nothing. A copy holds as well.
using Hold = std::shared_ptr<const void>;

class Holdable {
public:
    // The function hears when the first hold has come and when the last has gone, but never after this has
    // ended.
    explicit Holdable(std::function<void(bool isHeld)> changed = nullptr);

    Hold hold();

    bool isHeld() const { return !current.expired(); }

private:
    using Changed = std::function<void(bool)>;
    struct Grip;

    std::shared_ptr<const Changed> changed;
    std::weak_ptr<const void> current;
};
