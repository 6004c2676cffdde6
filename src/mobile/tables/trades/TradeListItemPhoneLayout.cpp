#include "mobile/tables/trades/TradeListItemPhoneLayout.h"

#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

TradeListItemPhoneLayout::TradeListItemPhoneLayout(std::string_view styleName)
    : TradeListItemPhoneLayout(LayoutStyle(styleName)) {}

TradeListItemPhoneLayout::TradeListItemPhoneLayout(const LayoutStyle& style)
    : TradeItemLayoutBase(style, {{TradeDetails::Amount, style.number("headerAmountPaddingRight")},
                                  {TradeDetails::GrossPL, style.number("headerPaddingRight")}}),
      mFiguresTop(style.number("grossPLPaddingTop")) {}

bool TradeListItemPhoneLayout::showsStopAndLimit() const {
    return !TradingApplication::instance().isPortraitOrientation();
}

}  // namespace mobile
