// Food and drink for the whole crew.
#pragma once
#include "ui/screens/tavern/page.h"

namespace wire {
struct BarConsumeResult;
struct BarMenuDefine;
}  // namespace wire

namespace tavern {

enum class Consumption { food = 1, drink = 2, sailorsTreat = 3 };  // the action of a BarConsume

class FoodPage : public Page {
public:
    FoodPage(UIBasicLayer& tavern, Visit& visit);

    void open() override;

private:
    static const ReplyTable<FoodPage> replies;

    void initFoodAndDrink(const char* list, Consumption kind, wire::BarMenuDefine** entries, size_t count);
    void order(Consumption kind, int id, int price);
    void served(const wire::BarConsumeResult& reply);
};

}  // namespace tavern
