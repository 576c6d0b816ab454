/*
 * Shows a window with the ways to earn one currency. showWaysTo hands the currency to the window's
 * constructor; once shown, the window looks up the currency's row and fills its list from it, or
 * closes at once if there is none.
 */
#include "ui/common/details/sources.h"

#include <algorithm>
#include <ranges>

#include "data/static/records/items.h"
#include "engine/core/log.h"
#include "ui/framework/lists.h"
#include "ui/framework/window.h"

namespace {

class UICommonGetPath : public IUIBase {
public:
    // Without an argument the currency is 0, which is none of the enumerators.
    explicit UICommonGetPath(EarnedCurrency currency = {}) : currency(currency) {}

private:
    const EarnedCurrency currency;

    void OnShow() override {
        const SDGetPropsPath* row = findRow();
        // Leaves before the list or its bar is touched; findRow has logged the missing row by
        // then.
        if (!row) return CloseNow();
        showWays(*row);
        ui::addListViewBar(m_mainWidget, "listview_1");
    }

    void OnMenuCallback(Widget&) override { CloseMe(); }

    const SDGetPropsPath* findRow() const {
        constexpr int CURRENCY = 1;
        const SDGetPropsPath* found = SDGetPropsPath::GetIntTable().findIf([this](const SDGetPropsPath& row) {
            return row.props_type == CURRENCY && row.props_id == int(currency);
        });
        if (!found) logLine("props_type :%d, props_id :%d", CURRENCY, int(currency));
        return found;
    }

    void showWays(const SDGetPropsPath& row) {
        const std::pair<std::string_view, std::string_view> ways[] = {{row.path1_title, row.path1_des},
            {row.path2_title, row.path2_des}, {row.path3_title, row.path3_des},
            {row.path4_title, row.path4_des}};
        // The row says how many of its four ways are in use. The clamp keeps the index within the
        // array: 6 becomes 4, and -1 becomes 0, an empty list.
        const int count = std::clamp(row.path_num, 0, int(std::size(ways)));
        // The callback refers to locals of this method, so it must not be kept beyond this call.
        ui::fillList(
            m_mainWidget, "listview_1", "panel_1", std::views::iota(0, count), [&](Widget* entry, int way) {
                const auto& [title, description] = ways[way];
                ui::setPhrase(entry, "label_title", title);
                ui::setPhrase(entry, "label_content", description);
            });
    }
};

constexpr _E_WINDOWS _UI_COMMON_GET_PATH{206};
const Window<UICommonGetPath> window(_UI_COMMON_GET_PATH);

}  // namespace

void ui::showWaysTo(EarnedCurrency currency) {
    UIManager::OpenUI(_UI_COMMON_GET_PATH, make<UICommonGetPath>(currency));
}
