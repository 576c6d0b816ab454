/*
 * Parses one row of the log into a plain struct and cuts item names to a number of bytes.
 */
#include "ui/screens/bank/log_entry.h"

#include <charconv>

#include "core/platform/chinese.h"
#include "engine/files/json.h"
#include "ui/framework/short_names.h"
#include "ui/screens/bank/amounts.h"

namespace {

std::optional<int64_t> readSeconds(const std::string& digits) {
    int64_t seconds = 0;
    const char* end = digits.data() + digits.size();
    // Reading stops at the first character that is no digit, so the end must have been reached as
    // well: "17x" gives nullopt, and so do an empty text and a number too large for 64 bits.
    const auto read = std::from_chars(digits.data(), end, seconds);
    return read.ec == std::errc() && read.ptr == end ? std::optional(seconds) : std::nullopt;
}

}  // namespace

BankLogEntry BankLogEntry::read(std::string_view text) {
    const json::Document entry = json::parse(text);
    const json::Value& log = json::member(entry, "log");
    // Without a log object even a readable time is dropped.
    if (!log.IsObject()) return {};
    return {
        .type = json::getInt(log, "type"),
        .count = bank::wholeAmount(json::getReal(log, "count")),
        .itemId = json::getInt(log, "itemid"),
        .member = json::getText(log, "name"),
        .time = readSeconds(json::getText(entry, "time")),
    };
}

// A guild's rows also name the member, which leaves less room. Chinese has three bytes to a character.
std::string logItemName(const std::string& name, bool isPersonal) {
    // In Chinese, 30 bytes hold ten characters, in a guild's rows too.
    return ui::cutToBytes(name, isPersonal || isChinese() ? 30 : 15);
}
