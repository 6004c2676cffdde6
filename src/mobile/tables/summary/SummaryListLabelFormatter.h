// The texts of a row that sums up the positions of one instrument. A side without positions has none.
#pragma once

#include "mobile/tables/DefaultListLabelFormatter.h"

namespace mobile {

class SummaryListLabelFormatter final : public DefaultListLabelFormatter {
public:
    static constexpr std::string_view PLMODE_NET = "plModeNet", PLMODE_GROSS = "plModeGross";

    explicit SummaryListLabelFormatter(bool hedging, ListFormats chosen = ListFormats::chosen());

    void cacheValues(const base::ItemRef& row) override;
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;
    bool isStaticFormat(const base::ItemRef& row, const ui::ListItemDetail& detail) const override;

private:
    std::string formatSide(const base::ItemRef& row, const ui::ListItemDetail& detail, bool buy);
    std::string formatNetAmount(const model::Row& row, double amountK) const;

    const bool mHedging;
    bool mHasBuy = false, mHasSell = false;  // of the row being formatted
    const std::string mNetPL, mAverageOpen, mPL, mClose, mNoBuy, mNoSell, mTotalTrades;
};

}  // namespace mobile
