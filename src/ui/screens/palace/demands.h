// The three goods that the city asks for in a cycle, and their delivery. They stand in the "panel_demand" of
// an office view, and the server knows them by their place, from 1.
#pragma once
#include "ui/screens/palace/page.h"

namespace wire {
struct DevGoodsDetails;
struct GetDevGoodsCount;
struct GetDevGoodsCountResult;
struct GetDevGoodsInfoResult;
struct ProvideDevGoodsResult;
}  // namespace wire

namespace palace {

class Demands : public ScreenPart {
public:
    explicit Demands(UIBasicLayer& palace);

    void show(Widget* office, const wire::GetDevGoodsInfoResult& demands);
    void showNogoodPanel(Widget* office);  // on the first day
    void closeDialogs();

    static bool areMet(const wire::GetDevGoodsInfoResult& demands);

private:
    static const ButtonTable<Demands> buttons;
    static const ReplyTable<Demands> replies;

    WeakPtr<Widget> panel;

    Widget* slot(int place) const;
    void showDemand(int place, const wire::DevGoodsDetails* demand);
    void showItemDetail(int goodsId);
    void askForStock(Widget& button);
    void showSlider(const wire::GetDevGoodsCountResult& stock, const wire::GetDevGoodsCount& asked);
    void stockRefused(int code, const wire::GetDevGoodsCount& asked);
    void delivered(const wire::ProvideDevGoodsResult& result);
    void showProvideRewards(const wire::ProvideDevGoodsResult& result);
};

}  // namespace palace
