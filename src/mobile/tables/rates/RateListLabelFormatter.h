// The texts of an instrument's row.
#pragma once

#include "mobile/tables/DefaultListRateLabelFormatter.h"

namespace model {
class CalculationSettings;
}

namespace mobile {

class RateListLabelFormatter : public DefaultListRateLabelFormatter {
public:
    explicit RateListLabelFormatter(ListFormats chosen = ListFormats::chosen());

    void cacheValues(const base::ItemRef& row) override;
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;
    std::string formatCaption(const ui::ListItemDetail& detail, const std::string& text) const override;

private:
    std::string formatMargin(const base::ItemRef& row, const ui::ListItemDetail& detail);

    const model::CalculationSettings* mSettings = nullptr;  // null without a session
    const std::string mLastUpdate;
    std::string mPipCostCaption;
    std::int64_t mSell = 0, mBuy = 0;  // of the row being formatted
};

}  // namespace mobile
