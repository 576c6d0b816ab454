// The order in which lists show cities and goods in the player's language, and the search in them.
#pragma once
#include <string_view>
#include <vector>

enum _search_type { SEARCH_GOODS = 0, SEARCH_CITY = 1 };

namespace Utils {

std::vector<int> getCityOrder();
std::vector<int> getGoodOrder();

// The ids, in that order, whose name holds the text in any letter case. An empty text finds all.
std::vector<int> getSearchVector(std::string_view text, _search_type type);

}  // namespace Utils
