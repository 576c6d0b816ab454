#include "ui/screens/character/equipment/clothing.h"

#include <deque>

#include "core/doors/details.h"
#include "data/legacy/shop_data.h"
#include "ui/common/details/detail_view.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/equipment/outfit_view.h"

namespace {

class UIHumanEquip : public IUIBase {
public:
    explicit UIHumanEquip(int itemId = 0, std::function<void()> drop = nullptr)
        : m_nItemId(itemId), m_drop(std::move(drop)) {}

private:
    static const ButtonTable<UIHumanEquip> buttons;

    const int m_nItemId;
    const std::function<void()> m_drop;

    void OnShow() override {
        use(buttons);
        const ITEM_RES& item = tables().m_items[m_nItemId];
        const DetailView view(m_mainWidget);
        ui::setThing(m_mainWidget,
            {.icon = "image_item", .name = "label_item_name", .lightName = true, .iconSize = IMAGE_ICON_BIG},
            {ThingKind::characterEquipment, m_nItemId});
        ui::setPhrase(m_mainWidget, "label_sort", "TIP_COMMON_ROLLEQUIP_TYPE");
        ui::setPhrase(m_mainWidget, "label_untradable", "IDS_UNTRADABLE");
        view.showUntradable(item.no_trade);
        view.showWeight("label_item_weight_num", item.weight);
        view.showStory("listview_item_story", "label_item_story", item.desc);
        view.offerSources(DetailView::Source::items, m_nItemId);
        showEquipInfoView();
        ui::show(m_mainWidget, "button_drop", m_drop != nullptr);
    }

    // The rows of values that are not 0 close ranks.
    void showEquipInfoView() {
        const EquipValues values = EquipValues::of(m_nItemId);
        FlushHps(m_mainWidget, values);
        std::deque<Point> places;
        for (const auto& [name, value] : {std::pair{"image_property_2", values.attack},
                 {"image_property_3", values.defence}, {"image_property_1", values.speed}}) {
            Widget* row = ui::find(m_mainWidget, name);
            if (!row) continue;
            places.push_back(row->position());
            row->setVisible(value != 0);
            if (value == 0) continue;
            row->setPosition(places.front());
            places.pop_front();
        }
    }

    void drop() {
        CloseNow();
        m_drop();
    }
};

const ButtonTable<UIHumanEquip> UIHumanEquip::buttons = {
    {"button_close", &UIHumanEquip::CloseMe},
    {"button_drop", &UIHumanEquip::drop},
};

constexpr _E_WINDOWS _UI_HUMAN_EQUIP{183};
const Window<UIHumanEquip> window(_UI_HUMAN_EQUIP);

const Hang hang(doors::showClothing, [](int itemId) { openClothing(itemId, nullptr); });

}  // namespace

void openClothing(int itemId, std::function<void()> drop) {
    UIManager::OpenUI(_UI_HUMAN_EQUIP, make<UIHumanEquip>(itemId, std::move(drop)));
}
