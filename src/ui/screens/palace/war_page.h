// The wars between the nations and the city's walls. From here a war is declared or joined.
#pragma once
#include "ui/screens/palace/war_declaration.h"

namespace wire {
struct GetCityPrepareStatusResult;
}

namespace palace {

class WarPage : public Page {
public:
    explicit WarPage(Visit& visit);

    void open() override;

    void palaceTold() override { refresh(); }

    void timeShow() override;

private:
    static const ButtonTable<WarPage> buttons;
    static const ReplyTable<WarPage> replies;

    // Its times are counted down. Null from the end of a war's phase until the next answer.
    wire::Owned<wire::GetCityPrepareStatusResult> m_cityPrepareStatus;
    WeakPtr<Widget> armisticeNotice;
    WarDeclaration declaration{screen};

    void refresh();
    void showWar(const wire::GetCityPrepareStatusResult& told);
    void countArmistice();
    void declareWar();
    void enterWar();
    void showWarRuses();
};

}  // namespace palace
