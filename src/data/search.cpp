/*
 * Lists ids in the order that the tables give for the language. displayOrder places each id, and
 * search drops from that list the ids whose translated name lacks the wanted text, so a row
 * without a valid place is not found either.
 */
#include "data/search.h"

#include "core/platform/utils.h"
#include "core/util/strings.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "data/static/records/economy.h"

namespace {

// Places run from 1 to the number of rows. Of two rows that claim the same one, the lower id has it.
template <class Row>
std::vector<int> displayOrder() {
    const bool english = Utils::getLanguage() == LANGUAGE_ENGLISH;
    const int count = Row::GetIntTable().size();
    std::vector<int> ids(count);
    // Runs downwards so that the lower id writes last and wins. With three rows that claim 2, 2
    // and 5, the list becomes 0, 1, 0, and without the unclaimed places just 1.
    for (int id = count; id >= 1; --id) {
        const int place = english ? Row::row(id).order_eng : Row::row(id).order_ch;
        if (place >= 1 && place <= count) ids[place - 1] = id;
    }
    std::erase(ids, 0);
    return ids;
}

template <class Row>
std::vector<int> search(std::string_view text, std::string Row::*nameKey) {
    const std::string wanted = StrUtils::toLower(StrUtils::trim(text));
    std::vector<int> ids = displayOrder<Row>();
    std::erase_if(ids, [&](int id) {
        return StrUtils::toLower(Localization::GetLocalDict(Row::row(id).*nameKey)).find(wanted) ==
               wanted.npos;
    });
    return ids;
}

}  // namespace

std::vector<int> Utils::getCityOrder() {
    return displayOrder<SDCityInfo>();
}

std::vector<int> Utils::getGoodOrder() {
    return displayOrder<SDGoodsInfo>();
}

std::vector<int> Utils::getSearchVector(std::string_view text, _search_type type) {
    if (type == SEARCH_CITY) return search(text, &SDCityInfo::comment_cn);
    if (type == SEARCH_GOODS) return search(text, &SDGoodsInfo::name_cn);
    return {};
}
