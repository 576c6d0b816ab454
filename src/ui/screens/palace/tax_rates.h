// The city's tax for each nation: what the server has said last, and the mayor's changes until they are
// saved.
#pragma once
#include <optional>

#include "ui/common/cities/tax_view.h"
#include "ui/common/typing/amount_dialog.h"
#include "ui/screens/palace/page.h"

namespace wire {
struct GetCityTaxResult;
}

namespace palace {

class TaxRates : public ScreenPart {
public:
    explicit TaxRates(Visit& visit);

    std::function<void()> told;  // after every answer

    bool areKnown() const { return m_cityTax.has_value(); }

    std::span<const NationTax> rates() const;
    void openList();  // to read

private:
    static const ButtonTable<TaxRates> buttons;
    static const ReplyTable<TaxRates> replies;

    const Relations& relations;
    std::optional<std::vector<NationTax>> m_cityTax;
    std::vector<NationTax> edited;  // row by row
    bool m_taxEditMode = false;     // every answer builds the editor, until the mayor closes it
    int unanswered = 0;             // of the requests that save
    bool wasRefused = false;
    AmountDialog amountDialog{screen};

    void askToEdit();
    void closeEditor();
    void taxesTold(const wire::GetCityTaxResult& reply);
    void InitTaxRate();
    void wireRow(Widget* row, size_t index);
    void SetTaxRateByPlusOrMinus(Widget* row, size_t index, bool isPlus);
    bool takeTyped(Widget* row, size_t index, int64_t rate);
    void change(Widget* row, size_t index, int rate, RateStep::Bound bound);
    Relations::Range GetTaxRateRange(int nation) const;
    void GetRateMinOrMaxWarn(int nation, RateStep::Bound passed);
    void SaveTaxRateSet();
    void saved();
    void savingRefused();
};

}  // namespace palace
