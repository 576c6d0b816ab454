/*
 * Writes three figures into fixed labels of a row; hp goes into label_speed_num.
 */
#include "ui/screens/maze/maze_window.h"

void showMemberValues(Widget* row, int attack, int defence, int hp) {
    ui::setNumber(row, "image_property_1/label_atk_num", attack);
    ui::setNumber(row, "image_property_2/label_defnum", defence);
    ui::setNumber(row, "image_property_3/label_speed_num", hp);
}
