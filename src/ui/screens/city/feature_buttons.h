// The buttons that open a feature of the game over the city, and the city's own information.
#pragma once
#include "ui/common/cities/tax_view.h"
#include "ui/screens/city/visit.h"

namespace wire {
struct GetPlantationResult;
}

class FeatureButtons : public CityPart {
public:
    explicit FeatureButtons(CityVisit& visit);

private:
    static const ButtonTable<FeatureButtons> buttons;
    static const ReplyTable<FeatureButtons> replies;
    static const EventTable<FeatureButtons> events;

    // The last good answer outlasts the panel that shows it.
    const std::shared_ptr<std::vector<NationTax>> m_cityTax = std::make_shared<std::vector<NationTax>>();

    void openCompanions();
    void openCityInformation();
    void foldButtonBar();
    void explainLock(Widget& lock);
    void enterPlantation(const wire::GetPlantationResult& plantation);
};
