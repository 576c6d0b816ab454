// Where a special prop can be had: the ways of its row in SDGetPropsPath. The parameter is "type,id".
#include <algorithm>
#include <ranges>

#include "core/doors/details.h"
#include "core/util/strings.h"
#include "data/static/records/items.h"
#include "engine/core/log.h"
#include "ui/framework/lists.h"
#include "ui/framework/window.h"

class UICommonGetPath : public IUIBase {
    std::vector<std::string> typeAndId;

    void OnParam(const std::string& parameter) override { typeAndId = StrUtils::SplitString(parameter, ','); }

    void OnShow() override {
        const SDGetPropsPath* row = findRow();
        if (!row) return CloseNow();
        showWays(*row);
        ui::addListViewBar(m_mainWidget, "listview_1");
    }

    void OnMenuCallback(Widget&) override { CloseMe(); }

    const SDGetPropsPath* findRow() const {
        if (typeAndId.size() < 2) return nullptr;
        const int type = StrUtils::toInt(typeAndId[0]), id = StrUtils::toInt(typeAndId[1]);
        const SDGetPropsPath* found = SDGetPropsPath::GetIntTable().findIf(
            [=](const SDGetPropsPath& row) { return row.props_type == type && row.props_id == id; });
        if (!found) logLine("props_type :%d, props_id :%d", type, id);
        return found;
    }

    void showWays(const SDGetPropsPath& row) {
        const std::pair<std::string_view, std::string_view> ways[] = {{row.path1_title, row.path1_des},
            {row.path2_title, row.path2_des}, {row.path3_title, row.path3_des},
            {row.path4_title, row.path4_des}};
        const int count = std::clamp(row.path_num, 0, int(std::size(ways)));
        ui::fillList(
            m_mainWidget, "listview_1", "panel_1", std::views::iota(0, count), [&](Widget* entry, int way) {
                const auto& [title, description] = ways[way];
                ui::setDict(entry, "label_title", title);
                ui::setDict(entry, "label_content", description);
            });
    }
};

static const Window<UICommonGetPath> window(_UI_COMMON_GET_PATH);
