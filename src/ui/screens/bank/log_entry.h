// One movement of an account, as the server writes it:
//
//     {"time": "1700000000", "log": {"type": 4, "count": 5, "itemid": 21, "name": "Ann"}}
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

struct BankLogEntry {
    enum Type { silverOut = 1, itemOut = 2, silverIn = 3, itemIn = 4 };

    int type = 0;
    int64_t count = 0;
    int itemId = 0;
    std::string member = "";           // who did it, in a guild's log
    std::optional<int64_t> time = {};  // seconds since 1970

    static BankLogEntry read(std::string_view text);  // what is no entry has no type and no time

    bool isSilver() const { return type == silverOut || type == silverIn; }

    bool isItem() const { return type == itemOut || type == itemIn; }

    bool isDeposit() const { return type == silverIn || type == itemIn; }
};

std::string logItemName(const std::string& name, bool isPersonal);  // short enough for its row
