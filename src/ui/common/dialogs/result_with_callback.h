// A list of what taking something apart gave, or would give. The parameter is a json object:
//
//     title               a text key
//     items               [{"item_type", "item_id", "item_amount"}, ...]
//     sailor_coin         a row of its own when there are any
//     show_close_btn      a preview: it can be declined, and keeps the amounts of the items secret
//     disassemble_item_type, disassemble_item_id, disassemble_uniqueid     what the preview is about
//
// Whoever wants to hear how it was left opens it at once and sets a callback. Every button and every icon
// closes it. "button_text" confirms, and bears the numbers "item_type", "item_id", "item_unique_id" and
// "has_item" (how many items are listed); an icon bears its own "item_type" and "item_id".
#pragma once
#include <vector>

#include "core/things.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_RESULT_WITH_CALLFUC{237};

class UIResultwithcallfuc : public IUIBase {
public:
    // When both are set, only the first runs.
    void SetVoidCallback(std::function<void()> callback) { voidCallback = std::move(callback); }

    void SetParamsCallback(std::function<void(Widget& touched)> callback) {
        paramsCallback = std::move(callback);
    }

private:
    struct Content {
        std::string title;
        std::vector<ThingAmount> items;
        int sailorCoin = 0;
        bool showCloseButton = false;
        int dismantleItemType = 0, dismantleItemId = 0, dismantleUniqueId = 0;
    };

    Content content;
    std::function<void()> voidCallback;
    std::function<void(Widget&)> paramsCallback;

    void OnParam(const std::string& parameter) override;
    void OnShow() override;
    void OnMenuCallback(Widget& touched) override;

    void showItem(Widget* row, const ThingAmount& item);
    void appendSailorCoins();
    void markConfirmButton();
};
