/*
 * Opens windows by calling their functions and doors with random arguments, many of them extreme.
 * openWithOddValues() finds the window's name in a table, whose entry is an instance of opens()
 * that hands one opener to OddValues. There passTo() reads the parameter types from the opener's
 * signature, and any() makes a value for each by its type, going down into the members of structs.
 * All choices draw on the caller's generator, so its state moves on from one call to the next.
 */
#include "support/odd_windows.h"

#include "core/doors/details.h"
#include "core/doors/login.h"
#include "core/doors/proficiency.h"
#include "core/hold.h"
#include "ui/common/cities/city_list.h"
#include "ui/common/details/drawing.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/item.h"
#include "ui/common/details/sources.h"
#include "ui/common/details/thing_sources.h"
#include "ui/common/dialogs/result_with_callback.h"
#include "ui/common/progress/union_points.h"
#include "ui/common/ships/repair_bill.h"
#include "ui/common/storage/quantity_windows.h"
#include "ui/common/story/present.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/training/windows.h"
#include "ui/screens/handbook/landscapes.h"
#include "ui/screens/handbook/teaching/lessons.h"
#include "ui/screens/market/choose_list.h"
#include "ui/screens/maze/windows.h"
#include "ui/screens/plantation/shared.h"
#include "ui/screens/sailing/encounters/battle_warning.h"
#include "ui/screens/sailing/exploration/windows.h"
#include "ui/screens/shipyard/gear/repair_window.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"
#include "ui/screens/union/purchase.h"
#include "ui/screens/union/windows.h"
#include "ui/screens/warehouse/dialogs.h"

namespace {

class OddValues {
public:
    explicit OddValues(std::mt19937& dice) : dice(dice) {}

    // Taking the function by reference lets the compiler deduce its parameter types. Decay strips
    // const and references, so any() makes plain values, which live as temporaries until the call
    // returns.
    template <class... Arguments>
    void passTo(void (&function)(Arguments...)) {
        // C++ leaves the order in which arguments are evaluated open, so the same seed may deal
        // them out differently with another compiler.
        function(any<std::decay_t<Arguments>>()...);
    }

    template <class... Arguments>
    void passTo(const Door<void(Arguments...)>& door) {
        door(any<std::decay_t<Arguments>>()...);
    }

private:
    // Becomes what the place asks for.
    struct Any {
        // Null only in the Any{} of the requires tests, which are checked by the compiler but
        // never run.
        OddValues* values;

        // The compiler picks Value from the member being initialised, so the value is drawn at the
        // moment of conversion.
        template <class Value>
        operator Value() const {
            return values->any<Value>();
        }
    };

    std::mt19937& dice;

    template <class Value>
    Value oneOf(std::initializer_list<Value> choices) {
        // A choice that is listed twice comes up about twice as often, as the 1 among the numbers
        // does. The list must not be empty, or the remainder would divide by zero.
        return choices.begin()[dice() % choices.size()];
    }

    // The order of the branches matters. A bool is also arithmetic, and a string also has a
    // value_type and insert(), so both are caught before the general cases. An optional is always
    // given a value. What fits no branch, such as a std::function or a pointer, goes to nothing().
    template <class Value>
    Value any() {
        // Numbers are converted to the type asked for, so narrow and unsigned types get wrapped
        // values: as a uint8_t, -1 becomes 255 and 99999 becomes 159. An enum gets 0 to 3, whether
        // or not it names that value.
        if constexpr (std::is_same_v<Value, bool>)
            return dice() % 2;
        else if constexpr (std::is_enum_v<Value>)
            return Value(dice() % 4);  // the code's own kinds, which are never far off
        else if constexpr (std::is_arithmetic_v<Value>)
            return Value(oneOf({0, 1, 1, 2, 3, 25, 99999, -1, INT32_MAX, INT32_MIN}));
        else if constexpr (std::is_same_v<Value, std::string>)
            return oneOf<std::string>({"", "Anne", "<html><u>%s\xff,|", std::string(300, 'W')});
        else if constexpr (requires {
                               typename Value::value_type;
                               Value().insert(Value().end(), Any{});
                           })
            return listed<Value>();
        else if constexpr (requires { Value().has_value(); })
            return any<typename Value::value_type>();
        else if constexpr (std::is_aggregate_v<Value>)
            return filled<Value>();
        else
            return nothing(Value());
    }

    template <class List>
    List listed() {
        List list;
        // The length is drawn once, before the loop. Inserting at end() suits sequences as well as
        // sets and maps, but those drop equal keys and may end up shorter than the number drawn.
        for (int left = oneOf({0, 1, 3, 40}); left > 0; --left)
            list.insert(list.end(), any<typename List::value_type>());
        return list;
    }

    // As many members as the struct has.
    template <class Value, class... Members>
    Value filled(Members... members) {
        // Adds one Any at a time until the struct can't be initialised with one more. For a struct
        // of two members, one and two are accepted and three are refused, so it is built from two.
        // Braces evaluate from left to right, so the members are drawn in their declared order.
        if constexpr (requires { Value{members..., Any{}}; })
            return filled<Value>(members..., Any{this});
        else
            return Value{members...};
    }

    // The argument only serves to deduce the signature. The result can be called and returns a
    // default value, whereas calling an empty std::function would throw.
    template <class Result, class... Arguments>
    static std::function<Result(Arguments...)> nothing(const std::function<Result(Arguments...)>&) {
        return [](Arguments...) { return Result(); };
    }

    // Chosen when the more specialised overload for std::function doesn't match. It passes on the
    // value-initialised object, which for a raw pointer is null.
    template <class Value>
    static Value nothing(const Value& value) {
        return value;
    }
};

// Gives openers with different signatures one common type, so that they fit into one table. The
// reference parameter accepts a function as well as a door.
template <auto& opener>
void opens(OddValues& values) {
    values.passTo(opener);
}

struct Opening {
    std::string_view window;
    void (*open)(OddValues&);
};

// A name has to match as a whole, so UIUnion doesn't find UIUnionShop. A wrong signature can't
// slip in, since each line makes its own argument list from its opener.
constexpr Opening OPENINGS[] = {
    {"UIBattleWarning", opens<warnOfBattle>},
    {"UICenterSkillLearn", opens<openTraining>},
    {"UIComonConfirmRepair", opens<ui::askToRepairPieces>},
    {"UICommonCityList", opens<ui::chooseCity>},
    {"UICommonDrawingDetail", opens<ui::showDrawingWindow>},
    {"UICommonEquipDetail", opens<ui::showEquipmentWindow>},
    {"UICommonGetPath", opens<ui::showWaysTo>},
    {"UICommonItemDetail", opens<ui::showItemWindow>},
    {"UICommonItemSlider", opens<ui::askHowManyToStore>},
    {"UICommonResultWithTitle", opens<UIManager::ShowTipsOneBtnWithTitle>},
    {"UICommonRules", opens<UIManager::ShowRulesWithTitle>},
    {"UICommonTip", opens<UIManager::ShowTips>},
    {"UICommonTipOneBtn", opens<UIManager::ShowTipsOneBtn>},
    {"UICommonTipTwoBtn", opens<UIManager::ShowTipsTwoBtnWithTitle>},
    {"UIDropItem", opens<ui::askHowManyToDrop>},
    {"UIGetNpcPresentItem", opens<ui::showPresent>},
    {"UIHumanEquip", opens<doors::showClothing>},
    {"UIItemAcquisitionMethod", opens<showSourcesOf>},
    {"UILWGameWin", opens<offerToLeave>},
    {"UILWOpenChest", opens<offerChest>},
    {"UILandScapeDetail", opens<handbook::openLandscapes>},
    {"UILanguageInform", opens<doors::tellOfTranslation>},
    {"UILevelUpAction", opens<ui::showUnionGain>},
    {"UIMarketChooseList", opens<market::askForMerchant>},
    {"UIPlantationBuildingDetail", opens<plantation::openBuilding>},
    {"UIPlantationBuildingList", opens<plantation::openBuildings>},
    {"UIPlantationBuildingNewBuild", opens<plantation::openNewBuildingChoice>},
    {"UIPlantationUpgrade", opens<plantation::openUpgrade>},
    {"UIProficiencyAddAction", opens<doors::tellGain>},
    {"UIResultwithcallfuc", opens<ui::previewYield>},
    {"UISailEvents", opens<showIncident>},
    {"UISailFloating", opens<showWreck>},
    {"UISailScoutResult", opens<showLandscape>},
    {"UISailSearchResult", opens<showEntrance>},
    {"UISavalageResult", opens<showHaul>},
    {"UIShipRepairEquip", opens<openEquipmentRepair>},
    {"UITeachingResult", opens<teaching::showSearchResult>},
    {"UIUnion", opens<unions::openHall>},
    {"UIUnionBuyItem", opens<unions::askHowMany>},
    {"UIUnionShop", opens<unions::openShop>},
    {"UIUnionTitle", opens<unions::openTitles>},
    {"UIWarehouseExpand", opens<warehouse::offerExpansion>},
    {"UIWarehouseHelp", opens<warehouse::openHelp>},
    {"UIWarehouseItem", opens<warehouse::openStoredThing>},
};

}  // namespace

bool openWithOddValues(const std::string& window, std::mt19937& dice) {
    const auto opening = std::ranges::find(OPENINGS, window, &Opening::window);
    // An unknown name leaves the generator untouched.
    if (opening == std::end(OPENINGS)) return false;
    OddValues values(dice);
    opening->open(values);
    // Says that the opener was called, not that a window appeared.
    return true;
}
