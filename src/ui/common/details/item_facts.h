// What is shown of an item or a drawing, beyond the plain columns of its row.
#pragma once
#include "core/things.h"
#include "ui/common/details/attributes.h"

struct DRAWINGSDESIGNINFO;
struct ITEM_RES;

std::string itemKindText(const ITEM_RES& item, TextSource text);  // "" for the kinds that have none

const std::string& descriptionOf(
    const ITEM_RES& item);  // where equipment is chosen; a figurehead's is the short one

// A plan is an item that enhances a ship or a piece of equipment.
ITEM_RES itemOrBlank(int id);  // an unknown item keeps its id, for its picture and its sources
bool isPlan(const ITEM_RES& item);
std::vector<Bonus> planBonuses(const ITEM_RES& item);
std::string fitGradeText(const ITEM_RES& item);  // which ships a plan fits; "" for any other item

ThingKind productKind(const DRAWINGSDESIGNINFO& design);
std::string workshopSentence(const DRAWINGSDESIGNINFO& design, TextSource text);
