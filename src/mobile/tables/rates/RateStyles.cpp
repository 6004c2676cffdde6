/*
 * Maps a field of an instrument's row to the name of its text style. The name, the times and the
 * parts of a price have fixed styles. The spread, and off the phone also the low and the high,
 * leave the choice between a normal, an up and a down style to TradeStyles, which gets the offer
 * and the controller of the moves.
 */
#include "mobile/tables/rates/RateStyles.h"

#include "base/DeviceClass.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/trades/TradeStyles.h"

namespace mobile {

std::string_view rateTextStyle(const base::ItemRef& offer, int fieldId, ui::TableUpDownController* moves) {
    switch (fieldId) {
        case RateDetails::Symbol:
            return "symbolName";
        case RateDetails::LastUpdate:
            return "symbolUpdateLabel";
        case RateDetails::Time:
            return "symbolUpdateTime";
        case RateDetails::SellSmallRate:
        case RateDetails::BuySmallRate:
            return "symbolSmall";
        case RateDetails::SellLargeRate:
        case RateDetails::BuyLargeRate:
            return "symbolLarge";
        case RateDetails::SellHalfPipRate:
        case RateDetails::BuyHalfPipRate:
            return "symbolPip";
        case RateDetails::Spread:
            return TradeStyles::getUpDownValueStyle(offer, "spread", moves, "symbolSpreadNormal", "symbolSpreadUp",
                                                    "symbolSpreadDown");
        case RateDetails::Low:
        case RateDetails::High:
            // The phone returns before the moves are consulted, so there the low and the high keep
            // one style however they change.
            if (base::DeviceClass::current().isPhone()) return "symbolHighLowValue";
            return TradeStyles::getUpDownValueStyle(offer, fieldId == RateDetails::Low ? "low" : "high", moves,
                                                    "detailsRowValue", "detailsRowValuePos", "detailsRowValueNeg");
        default:
            return "symbolHighLowLabel";
    }
}

}  // namespace mobile
