// What replies tell about the totals of the player: money, experience and fame. Most carry some of them, in
// fields of many names: in the schemas (net/proto/*.proto) each says "// total coins" or the like behind it.
// A field without that is something else: a cost, a gain, a balance, or another player's.
#pragma once

struct Reply;

// hero() then has what the reply says. One that was refused, or tells no totals, changes nothing.
void takeTotals(const Reply& reply);
