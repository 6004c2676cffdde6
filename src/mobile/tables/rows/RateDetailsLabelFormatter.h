// The texts of an instrument that is shown alone.
#pragma once

#include "mobile/tables/rates/RateListLabelFormatter.h"

namespace mobile {

class RateDetailsLabelFormatter : public RateListLabelFormatter {
public:
    RateDetailsLabelFormatter();

    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;
    bool isStaticFormat(const base::ItemRef& row, const ui::ListItemDetail& detail) const override;

private:
    const std::string mRollSell, mRollBuy, mLow, mHigh;
};

}  // namespace mobile
