// The texts of a row that sums up the positions of one instrument, and the text styles that they have in its list.
// A side without positions has no texts.
#pragma once

#include "mobile/tables/DefaultListLabelFormatter.h"

namespace ui {
class TableUpDownController;
}

namespace mobile {

class SummaryListLabelFormatter final : public DefaultListLabelFormatter {
public:
    static constexpr std::string_view PLMODE_NET = "plModeNet", PLMODE_GROSS = "plModeGross";

    explicit SummaryListLabelFormatter(bool hedging, ListFormats chosen = ListFormats::chosen());

    void cacheValues(const base::ItemRef& row) override;
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;
    std::string formatCaption(const ui::ListItemDetail& detail, const std::string& text) const override;

    static std::string_view profitField();  // net or gross, as the trader has chosen
    // Without the controller the directions of the close rates are not shown.
    static std::string_view getItemStyle(const base::ItemRef& row, int fieldId,
                                         ui::TableUpDownController* moves = nullptr);

private:
    std::string formatNetAmount(const model::Row& row, double amountK) const;

    const bool mHedging;
    bool mHasBuy = false, mHasSell = false;  // of the row being formatted
    const std::string mNoBuy, mNoSell, mTotalTrades;
};

}  // namespace mobile
