// The look at an NPC's fleet before the player chooses to fight: who it is, its ships, and what it may drop.
#pragma once

namespace wire {
struct EngageInFightResult;
}

class Widget;

void flushFleetinfoNpc(Widget* view, const wire::EngageInFightResult& fight);  // one with both sides
