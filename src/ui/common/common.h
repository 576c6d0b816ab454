// The layer of the pop-ups that many screens share. Each owner has its own, a child that is made on first use
// and ends with it:
//
//     UICommon::openCommonView(*this).flushGoodsDetail(goodsId);
//
// This header is the table of contents. Every view has its own source file, wires its own buttons and keeps
// its own state, in its handlers or in a ViewKeeper. What it reports to its screen is a function given with
// the call, which runs after the view has closed. Main thread only.
#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "net/proto/message.h"
#include "ui/common/details/arguments.h"
#include "ui/framework/screen.h"

class UICommon : public UIBasicLayer {
public:
    using Answer = std::function<void()>;

    static UICommon& openCommonView(Node& owner, bool closeOthers = true);
    static UICommon* of(const Node& owner);  // null before its first pop-up

    // What a thing is (details/). `own` is the server's record of one piece, or null for the table's values;
    // it is copied. A drop button shows only when there is a function for it.
    void flushGoodsDetail(int goodsId, Answer drop = nullptr);
    void flushItemsDetail(int itemId, Answer drop = nullptr);
    void flushDrawingDetail(int itemId, Answer drop = nullptr);
    void flushSpecialDetail(int specialId, Answer drop = nullptr);
    void flushEquipsDetail(
        const wire::EquipmentDefine* own, int itemId, const EquipmentActions& actions = {});
    void flushShipDetail(const wire::ShipDefine* own, int shipClassId, const Disposal& disposal = {});
    void flushSkillView(const SKILL_DEFINE& skill, bool showLevel = true);

    // What an icon means (details/legend.h).
    void flushImageDetail(const Widget& icon);  // the icon's tag is a legendTag()
    void explainOnTouch(Widget* icon, int tag);

    // Questions that cost something.
    void flushSilverConfirmView(const CostQuestion& question, Answer yes, Answer no = nullptr);
    void flushNConfirmView(const CostQuestion& question, Answer yes, Answer no = nullptr);

    // A ship's fittings.
    void flushShipPartsView(const ShipFittings& fittings);
    void flushShipCabinsView(int shipClassId);

    // Help.
    void flushInfoBtnView(const std::string& title, const std::string& text, int number = -1);

    // For the views themselves.

    // Opens the file afresh and above the other views. Null without such a file.
    Widget* showView(const std::string& file, int z = 0);
    void closeViewOf(const Node& part);  // the view that this widget or keeper lies in

    // The button closes its view, and then the function runs.
    void onAnswer(Widget* view, std::string_view button, Answer then = nullptr);

    // A button that no view has wired: "button_close" closes its view, any other goes to the owning screen.
    void menuCall_func(Widget& touched) override;

    UICommon();
};

// The part of a view that has state, asks the server or hears events. It lives as long as the view is open:
//
//     getView(FILE)->add(make<FleetKeeper>(*this, view));
//
// Its onExit() is the place for what must happen however the view closes.
class ViewKeeper : public UIBasicLayer {
public:
    ViewKeeper(UICommon& layer, Widget* view) : layer(layer), view(view) {}

    void menuCall_func(Widget&) override {}  // of the widgets that it listens to

protected:
    UICommon& layer;
    Widget* const view;
};
