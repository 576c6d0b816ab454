/*
 * Turns a city's type from the city table into a port number, and the number into a text key or a
 * finished phrase.
 */
#include "ui/common/cities/port_type.h"

#include "data/legacy/shop_data.h"
#include "ui/framework/widgets.h"

namespace {

int portTypeOf(int cityId) {
    // Indexed by city type. Types 1 and 4 share port 1, so a city of type 4 gets TIP_PORT_INFO_1;
    // a type outside 0 to 5 counts as port 0.
    constexpr int BY_CITY_TYPE[] = {0, 1, 2, 3, 1, 5};
    const int type = tables().m_cities[cityId].type;
    return type >= 0 && type < std::ssize(BY_CITY_TYPE) ? BY_CITY_TYPE[type] : 0;
}

}  // namespace

bool hasPalace(int cityId) {
    constexpr int WITH_PALACE = 1;
    return tables().m_cities[cityId].palace_type == WITH_PALACE;
}

std::string getPortTypeOrInfo(int cityId, PortText kind) {
    const std::string number = std::to_string(portTypeOf(cityId));
    if (kind == PortText::infoKey) return "TIP_PORT_INFO_" + number;
    const std::string typeKey = "TIP_PORT_TYPE_" + number;
    return kind == PortText::typeKey ? typeKey : ui::phrase(typeKey);
}
