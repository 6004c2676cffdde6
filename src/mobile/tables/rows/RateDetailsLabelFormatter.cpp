#include "mobile/tables/rows/RateDetailsLabelFormatter.h"

#include "config/texts/ViewResourceId.h"
#include "mobile/tables/rates/RateDetails.h"

namespace mobile {

using config::ViewResourceId;

RateDetailsLabelFormatter::RateDetailsLabelFormatter()
    : mRollSell(text(ViewResourceId::LbRollS)),
      mRollBuy(text(ViewResourceId::LbRollB)),
      mLow(text(ViewResourceId::LbLow)),
      mHigh(text(ViewResourceId::LbHigh)) {}

std::string RateDetailsLabelFormatter::format(const base::ItemRef& row, const ui::ListItemDetail& detail) {
    switch (detail.fieldId) {
        case RateDetails::RollSellLabel:
            return mRollSell;
        case RateDetails::RollBuyLabel:
            return mRollBuy;
        case RateDetails::LowLabel:
            return mLow;
        case RateDetails::HighLabel:
            return mHigh;
        default:
            return RateListLabelFormatter::format(row, detail);
    }
}

bool RateDetailsLabelFormatter::isStaticFormat(const base::ItemRef& row, const ui::ListItemDetail& detail) const {
    switch (detail.fieldId) {
        case RateDetails::RollSellLabel:
        case RateDetails::RollSell:
        case RateDetails::RollBuyLabel:
        case RateDetails::RollBuy:
        case RateDetails::LowLabel:
        case RateDetails::HighLabel:
        case RateDetails::SpreadLabel:
            return true;
        default:
            return RateListLabelFormatter::isStaticFormat(row, detail);
    }
}

}  // namespace mobile
