// The small words that every part of the game uses for what a player owns.
#pragma once
#include <cstdint>
#include <optional>

// Which table an id belongs to. The numbers are the server's.
enum class ThingKind : int {
    goods = 0,
    ship = 1,
    shipEquipment = 2,
    item = 3,
    characterEquipment = 4,
    drawing = 5,
    special = 6,
};

// So many of one thing: a reward, a material, a find.
struct ThingAmount {
    ThingKind kind = ThingKind::item;
    int id = 0;
    int amount = 0;

    bool operator==(const ThingAmount&) const = default;
};

// A purse: silver, and the premium currency.
struct Money {
    int64_t coins = 0;
    int64_t golds = 0;

    bool operator==(const Money&) const = default;
};

// What the player has, as far as somebody tells it.
struct Totals {
    std::optional<int64_t> coins = {}, golds = {}, sailorCoins = {}, exp = {}, fame = {};
};

// The currencies have three numberings that do not agree: as a price's money, as items, and in the store.
enum class MoneyId : int { premium = 10000, silver = 10001 };
enum class CurrencyItem : int {
    premium = 10000,
    sailorCoins = 10001,
    silver = 10002,
    premiumPicture = 10003
};
enum class StoreService : int {
    seniorEscort = 10002,
    primaryEscort = 10003,
    lowDropRate = 10004,
    highDropRate = 10005,
};
