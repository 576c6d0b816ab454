// What is being built, what could be, and what that takes. Nothing here touches a widget.
#pragma once
#include <array>
#include <string>
#include <vector>

#include "core/things.h"
#include "ui/common/details/attributes.h"

namespace wire {
struct GetBuildRequireResult;
struct GetBuildingEquipmentResult;
struct GetBuildingShipsResult;
struct GetDrawingsResult;
}  // namespace wire

namespace shipyard {

// A ship or a piece of equipment on the slipway.
struct Build {
    int id = 0;
    int productId = 0;
    int cityId = 0;
    int64_t totalSeconds = 0;
    int64_t secondsLeft = 0;  // when the server told of it
    int cost = 0;

    float percentDone(int64_t secondsSince) const;
    int64_t goldToFinish(int goldAnHour) const;

    int refund() const { return cost / 2; }
};

struct Queue {
    static constexpr int SPEED_SKILL = 25, SLIPWAY_SKILL = 26;

    ThingKind kind = ThingKind::ship;
    std::vector<Build> builds = {};
    int speedLevel = 0, slipwayLevel = 0;  // the second counts for ships only

    int64_t slots() const;
    const Build* find(int id) const;
};

Queue queueOf(const wire::GetBuildingShipsResult& reply);
Queue queueOf(const wire::GetBuildingEquipmentResult& reply);

struct Material {
    int itemId = 0;
    int owned = 0, needed = 0;  // none needed: an empty slot

    bool isShort() const { return needed > 0 && owned < needed; }
};

struct Drawing {
    int id = 0;      // the player's own
    int itemId = 0;  // its row in the items table
    int amount = 0;
    bool isUsableHere = false;
    ThingKind kind = ThingKind::ship;
    int productId = 0;
    std::array<int, 8> figures = {};  // of the product, by Attribute
    int cityManufacture = 0, requiredManufacture = 0;
    std::vector<Material> materials = {};  // how many are needed is asked for each drawing

    int figure(Attribute attribute) const { return figures[size_t(attribute)]; }

    // How the city's craftsmanship bears on silver and materials: 1 is the plain price.
    float manufactureFactor(int pointsForAStep) const;

    // As the table of designs has them.
    std::vector<int> workshopCities() const;
};

std::vector<Drawing> drawingsOf(const wire::GetDrawingsResult& reply);

// A drawing, and what the server asks for building it.
struct BuildOffer {
    static constexpr int MATERIAL_SLOTS = 5;

    Drawing drawing;
    std::array<Material, MATERIAL_SLOTS> materials = {};
    int64_t cost = 0;
    int minutes = 0;

    bool hasMaterials() const;
};

BuildOffer offerOf(const Drawing& drawing, const wire::GetBuildRequireResult& reply);

std::string cityNames(const std::vector<int>& cityIds);  // "A, B and C"

}  // namespace shipyard
