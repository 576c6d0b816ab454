#include "data/picture_paths.h"

#include "data/legacy/shop_data.h"
#include "data/things.h"

std::string getCountryIconPath(int nation) {
    return "res/country_icon/flag_" + std::to_string(nation == 0 ? 1 : nation) + ".png";
}

std::string getItemIconPath(int itemId, IMAGE_ICON_TYPE size) {
    const bool isCurrency =
        itemId >= int(CurrencyItem::premium) && itemId <= int(CurrencyItem::premiumPicture);
    const int icon = isCurrency ? itemId : tables().m_items[itemId].icon_id;
    const std::string folder = size == IMAGE_ICON_BIG ? "res/items_icon_256" : "res/items_icon_128";
    return folder + "/items_" + std::to_string(icon) + ".png";
}
