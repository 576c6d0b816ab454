// The layer of the pop-ups that many screens share. Each owner has its own, a child that is made on first use
// and ends with it. A pop-up is a function in the header beside its source file, and takes the owner:
//
//     ui::flushGoodsDetail(*this, goodsId);
//
// That closes the owner's other pop-ups. One that is to lie above them gets the layer in the owner's place:
//
//     ui::flushGoodsDetail(UICommon::openCommonView(*this, false), goodsId);
//
// Every pop-up wires its own buttons and keeps its own state, in its handlers or in a ViewKeeper. What it
// reports to its screen is a function given with the call, which runs after the view has closed. Main thread
// only.
#pragma once
#include <functional>
#include <string>

#include "ui/framework/screen.h"
#include "ui/framework/sounds.h"

class UICommon : public UIBasicLayer {
public:
    using Answer = std::function<void()>;

    // A layer in the owner's place is the layer itself, and stays as it is.
    static UICommon& openCommonView(Node& owner, bool closeOthers = true);
    static UICommon* of(const Node& owner);  // null before its first pop-up

    // The rest is for the pop-ups themselves.
    UICommon();

    // Opens the file afresh and above the other views. Null without such a file.
    Widget* showView(const std::string& file, Level::Name level = Level::page);
    Node* viewAround(const Node& part) const;  // null for what lies in none of this layer's views
    void closeViewOf(const Node& part);        // the view that this widget or keeper lies in

    // The button closes its view, and then the function runs.
    void onAnswer(Widget* view, std::string_view button, Answer then = nullptr, Sound sound = Sound::click);

    // A button that no view has wired: a close button closes its view, any other goes to the owning screen.
    void menuCall_func(Widget& touched) override;

    WeakPtr<Widget> legend;  // the bubble that explains an icon (details/legend.h): any pop-up closes it
    void closeLegend();

private:
    void closeEverything();
};

// The part of a view that has state, asks the server or hears events. It lives as long as the view is open:
//
//     layer.getView(FILE)->add(make<FleetKeeper>(layer, view));
//
// Its onExit() is the place for what must happen however the view closes.
class ViewKeeper : public UIBasicLayer {
public:
    ViewKeeper(UICommon& layer, Widget* view) : layer(layer), view(view) {}

protected:
    UICommon& layer;
    Widget* const view;
};
