/*
 * Gathers part ids by body position, merges the two sets, and runs the operations that the parts
 * name on the skeleton. The dressing operations run once in ApplyBasicParts, which also fills the
 * idle and move lists that are replayed later. A bound figure is a sibling of the skeleton, not
 * its child, so TickModel has to carry it along with its bone.
 */
#include "ui/common/characters/part_handler.h"

#include "core/util/strings.h"
#include "data/static/records/characters.h"
#include "ui/common/characters/character_helper.h"

namespace {

// emplace leaves an entry that is already there, which is how the first part of a position wins.
// Ids of 0 or less are dropped before the table is asked.
void addPart(std::map<int, int>& parts, int id) {
    if (const SDCharacterPart* part = id > 0 ? SDCharacterPart::GetElementByIntId(id) : nullptr)
        parts.emplace(part->part_pos, id);
}

void appendOperations(std::vector<int>& operations, std::string_view list) {
    std::ranges::copy(StrUtils::SplitStringToInt(list), std::back_inserter(operations));
}

const std::string& slotOf(const SDCharacterPartOps& operation) {
    return SDCharacterPartRules::row(operation.link_rule).character_rule_slot;
}

}  // namespace

void NR2DPartHandler::InitWithSpineResID(int characterId) {
    for (const int id : StrUtils::SplitStringToInt(SDCharacter::row(characterId).character_part_ids))
        addPart(basicParts, id);
}

void NR2DPartHandler::AppendAdditionalPartID(int partId) {
    addPart(additionalParts, partId);
}

// Additional parts replace basic ones before the loop, so a replaced part adds no idle or move
// operations. The lists are appended to and not emptied first, hence a second call would double
// them. Without basic parts the additional ones are ignored too.
void NR2DPartHandler::CombineParts() {
    if (basicParts.empty()) return;
    for (const auto& [position, id] : additionalParts) basicParts[position] = id;
    for (const auto& [position, id] : basicParts) {
        appendOperations(idleOperations, SDCharacterPart::row(id).part_idle_op_link);
        appendOperations(moveOperations, SDCharacterPart::row(id).part_walk_op_link);
    }
}

void NR2DPartHandler::ApplyBasicParts() {
    constexpr int LAST_POSITION = 6;
    CombineParts();
    // Runs from 6 down to 1, so the lower position has the last word. If the parts at 5 and 2 both
    // set a skin, that of 2 stays.
    for (int position = LAST_POSITION; position >= 1; --position)
        if (basicParts.contains(position))
            execute(StrUtils::SplitStringToInt(SDCharacterPart::row(basicParts[position]).part_op_link));
}

void NR2DPartHandler::execute(const std::vector<int>& operationIds) {
    for (const int id : operationIds)
        if (id > 0) ExecPartOpsByID(id);
}

void NR2DPartHandler::ExecPartOpsByID(int id) {
    constexpr int SKIN = 1, SLOT = 2, BOUND_FIGURE = 5;
    const SDCharacterPartOps& operation = SDCharacterPartOps::row(id);
    if (operation.part_type == SKIN) ApplySkin(operation);
    if (operation.part_type == SLOT) ApplySlot(operation);
    if (operation.part_type == BOUND_FIGURE) ApplySpine(operation);
}

void NR2DPartHandler::ApplySkin(const SDCharacterPartOps& operation) {
    skeleton->setSkin(operation.part_name);
}

void NR2DPartHandler::ApplySlot(const SDCharacterPartOps& operation) {
    constexpr int HIDE = 1, SHOW = 2;
    const std::string& name = slotOf(operation);
    Figure::Slot* slot = skeleton->slot(name);
    // An operation that is neither hide nor show leaves the slot as it was.
    if (!slot || (operation.part_op != HIDE && operation.part_op != SHOW)) return;
    const bool shows = operation.part_op == SHOW;
    slot->alpha = shows ? 1 : 0;
    // The alpha is already set here. If the attachment can't be set, the slot is emptied, so that
    // it doesn't keep the picture of an earlier part.
    if (!skeleton->setAttachment(name, shows ? operation.part_name : "unknown")) slot->attachment.clear();
}

// The idle and move operations run again at every change of state, and must not pile up figures.
void NR2DPartHandler::ApplySpine(const SDCharacterPartOps& operation) {
    constexpr size_t SHORTEST_NAME = 2;
    // The new figure is added to the skeleton's parent, so the skeleton must be in the tree before
    // a binding operation runs.
    if (operation.part_name.size() < SHORTEST_NAME || !skeleton->parent()) return;
    if (bind && bind->operationId == operation.id) return;
    // There is one binding at a time: another operation takes the old figure away first, even if
    // it was bound to a different slot.
    if (bind && bind->node) bind->node->remove();

    const RefPtr<Figure> node = NRCharacterHelper::GetOrCreateAnim(operation.part_name);
    skeleton->parent()->add(node);
    node->setScale(skeleton->scale().x);
    node->play(operation.part_name_more1, true);
    bind = S_2DBindNode{operation.id, slotOf(operation), node, skeleton->scale()};
    // Places the figure at once, or it would stand at its default position until the next
    // TickModel.
    UpdateBindNode(*bind);
}

void NR2DPartHandler::TickModel() {
    if (bind) UpdateBindNode(*bind);
}

void NR2DPartHandler::UpdateBindNode(const S_2DBindNode& bound) const {
    const std::optional<Point> bone = skeleton->bone(bound.slot);
    // The scale is the one noted at binding, so a later change of the skeleton's scale doesn't
    // reach the figure. A bone at (10, 40) with a scale of 0.5 puts it at (5, 20).
    if (bone && bound.node) bound.node->setPosition({bone->x * bound.scale.x, bone->y * bound.scale.y});
}
