// What a visitor can learn about the city: who rules it, what it wants and makes, how the nations stand to
// it, and the tax on the hero's trade. The palace, the products and the friendliness are asked for one after
// the other; the panel opens when all three are in, and the tax follows.
#pragma once
#include <memory>
#include <vector>

#include "data/taxes.h"
#include "ui/common/cities/city_panel.h"
#include "ui/common/cities/city_sheet.h"
#include "ui/common/cities/tax_view.h"

namespace wire {
struct GetCityProducesResult;
struct GetCityTaxResult;
struct GetFriendValueResult;
struct GetPalaceInfoResult;
}  // namespace wire

class CityInformation : public CityPanel {
public:
    // What the arrival in the city has told already.
    struct Known {
        std::vector<int> popularGoods;
        bool hasLicence = false;
        // Shared with the city, so that the last good answer outlasts the panel.
        std::shared_ptr<std::vector<NationTax>> taxes = std::make_shared<std::vector<NationTax>>();
    };

    explicit CityInformation(Known known);
    bool init() override;

private:
    static const ButtonTable<CityInformation> buttons;
    static const ReplyTable<CityInformation> replies;

    Known known;
    wire::Owned<wire::GetPalaceInfoResult> m_palaceInfo;
    wire::Owned<wire::GetCityProducesResult> m_cityProduces;
    Relations relations;
    NationCities nationCities{*this};
    CitySheet sheet;

    void palaceTold(const wire::GetPalaceInfoResult& palace);
    void producesTold(const wire::GetCityProducesResult& produces);
    void friendsTold(const wire::GetFriendValueResult& friends);
    void taxesTold(const wire::GetCityTaxResult& taxes);
    void showTaxes();
    void giveUp();

    void showMaincityInfo(const wire::GetFriendValueResult& friends);
    void showProducts();
    void openTaxList();
};
