/*
 * Compares the totals that the client's hero holds with those that the practice server looks up
 * under "$memory.", and puts the first difference into words.
 */
#include "host/desktop/money_fault.h"

#include <utility>
#include <vector>

#include "data/models/hero.h"
#include "host/practice/server.h"
#include "net/protocol.h"

std::string moneyFault(practice::Server& server) {
    if (hero().cid == 0) return "";  // nobody is logged in
    std::vector<std::pair<std::string, int64_t>> totals = {
        {"coins", hero().coins()}, {"golds", hero().golds()}, {"sailorCoins", hero().sailorCoins()}};
    if (!protocol().isNovice) totals.insert(totals.end(), {{"exp", hero().exp()}, {"fame", hero().fame()}});
    // The server answers with text, so the held number is turned into text as well; "0100" would
    // not equal 100.
    for (const auto& [name, held] : totals)
        if (const std::string owned = server.lookUp("$memory." + name); owned != std::to_string(held))
            return "the player holds " + std::to_string(held) + " " + name + ", the server says " + owned;
    return "";
}
