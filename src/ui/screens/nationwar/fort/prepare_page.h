// The defence while a war is being prepared: four funds, for the wall, the guns, mercenaries and a depot.
#pragma once
#include "ui/common/typing/amount_dialog.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/nationwar/amounts.h"

namespace wire {
struct AddCityAttackPoolResult;
struct AddCityRepairPoolResult;
struct AddSupplyStationResult;
struct GetCityPrepareStatusResult;
}  // namespace wire

namespace nationwar {

class PreparePage : public ScreenPart {
public:
    explicit PreparePage(UIBasicLayer& fort);

    void openPrepareDefendPanel(Widget* page, const wire::GetCityPrepareStatusResult& status);
    // Public apart from openPrepareDefendPanel(), so the mercenaries' fund can be redrawn from a
    // newer status without touching the other three.
    void showReinforcements(const wire::GetCityPrepareStatusResult& status);

private:
    // The wall or the guns.
    struct Works {
        // All in the order in which showWall() and showGuns() get them, by position; keep it when
        // adding a field.
        int64_t funds, strength, ceiling;
        int stars;
    };

    static const ButtonTable<PreparePage> buttons;
    static const ReplyTable<PreparePage> replies;

    AmountDialog goldDialog;
    // Kept between replies, because the answer to a depot gift brings the gold taken but neither
    // the total nor the limit.
    int64_t m_depotPool = 0, m_maxDepot = 0;

    // Looked up anew at each call and not stored, as the page can be closed while this object
    // lives on.
    Widget* view() const;
    void showWall(const Works& wall);
    void showGuns(const Works& guns);
    void showDepot();

    void fundWall(Widget& label);
    void fundGuns(Widget& label);
    void fundMercenaries(Widget& label);
    void showPalaceNumPad(Widget& label);
    void askForSilver(Widget& label, AmountTyped pay);
    // The last step before any of the four payments; pay runs after a yes.
    void costResultPanle(int64_t amount, Currency currency, AmountTyped pay);

    void flushPrepareDurable(const wire::AddCityRepairPoolResult& reply);
    void flushPrepareGun(const wire::AddCityAttackPoolResult& reply);
    void depotFunded(const wire::AddSupplyStationResult& reply);
    void refused(int code);
};

}  // namespace nationwar
