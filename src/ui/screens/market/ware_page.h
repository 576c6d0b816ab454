// What the buying and the selling page have in common: seven categories, a list, and the way from a row to
// the choice of a merchant.
#pragma once
#include <optional>

#include "ui/framework/widgets.h"
#include "ui/screens/market/licence.h"
#include "ui/screens/market/wares.h"

namespace wire {
struct GetPriceDataResult;
}

namespace market {

class WarePage : public ScreenPart {
public:
    void close();

protected:
    WarePage(UIBasicLayer& market, Licence& licence, const char* file);

    ThingKind category = ThingKind::goods;
    std::optional<Ware> chosen;  // whose prices were asked for
    wire::Owned<wire::GetPriceDataResult> m_pPriceData;

    Widget* view() const { return screen.getViewRoot(file); }  // null while another page shows

    void openOnGoods();
    void showWares(std::vector<Ware> wares, std::function<void(Widget* row, const Ware&)> show);
    void chooseMerchant(bool forBuying);
    int64_t taxRate() const;

    virtual void askForList() = 0;
    virtual void askForPrices(const Ware& ware) = 0;
    virtual void takePrices(const wire::GetPriceDataResult& prices) = 0;
    virtual void openTrade(
        const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant) = 0;

private:
    static const ReplyTable<WarePage> replies;
    Licence& licence;
    const char* file;

    void changeMinorButtonState(ThingKind kind);
    void tableCellTouched(const Ware& ware);
    void pricesArrived(const wire::GetPriceDataResult& prices);
    void pricesRefused(int code);
};

}  // namespace market
