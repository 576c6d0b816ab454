// Dresses a figure from parts (SDCharacterPart), one at each position of its body: the character's own, and
// additional ones such as equipment or a torch, which take their place. A part changes the skin, fills or
// empties a slot, or binds a second figure to a slot's bone. What the tables or the figure lack is skipped.
#pragma once
#include <map>
#include <optional>
#include <vector>

#include "engine/graphics/figure.h"

struct SDCharacterPartOps;

class NR2DPartHandler {
public:
    explicit NR2DPartHandler(Figure& skeleton) : skeleton(&skeleton) {}

    // In this order, once. Of two parts for one position the first counts.
    void InitWithSpineResID(int characterId);
    void AppendAdditionalPartID(int partId);
    void ApplyBasicParts();

    void ApplyIdleParts() { execute(idleOperations); }

    void ApplyMoveParts() { execute(moveOperations); }

    void TickModel();  // a bound figure follows its bone

private:
    using Parts = std::map<int, int>;  // ids by position

    struct S_2DBindNode {
        int operationId;
        std::string slot;
        WeakPtr<Figure> node;
        Point scale;
    };

    RefPtr<Figure> skeleton;
    Parts basicParts, additionalParts;
    std::vector<int> idleOperations, moveOperations;
    std::optional<S_2DBindNode> bind;

    void CombineParts();
    void execute(const std::vector<int>& operationIds);
    void ExecPartOpsByID(int id);
    void ApplySkin(const SDCharacterPartOps& operation);
    void ApplySlot(const SDCharacterPartOps& operation);
    void ApplySpine(const SDCharacterPartOps& operation);
    void UpdateBindNode(const S_2DBindNode& bound) const;
};
