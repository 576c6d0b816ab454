/*
 * Builds a plate with the name written on it and places it a little below the marker's position.
 */
#include "ui/screens/sailing/markers/name_plate.h"

RefPtr<Image> makeNamePlate(const Node& marker, const std::string& name) {
    const auto plate = make<Image>("res/city_icon/cityname_bg.png");
    // A marker 100 high at y 200 gets its plate at y 160.
    plate->setPosition(marker.position() - Point{0, 0.4f * marker.bounds().height});

    const auto label = make<Text>(name, "", 20);
    label->setName("label_marker_name");
    label->setColour({255, 191, 38});
    label->setPosition({0.5f * plate->size().width, 0.4f * plate->size().height});
    plate->add(label);
    return plate;
}
