#include "mobile/tables/trades/TradeListItemPhoneLayout.h"

#include "base/DeviceClass.h"
#include "mobile/tables/LayoutStyle.h"

namespace mobile {

TradeListItemPhoneLayout::TradeListItemPhoneLayout(std::string_view styleName)
    : TradeItemLayoutBase(LayoutStyle(styleName)),
      mFiguresTop(LayoutStyle(styleName).number("grossPLPaddingTop")) {}

bool TradeListItemPhoneLayout::showsStopAndLimit() const { return !base::DeviceClass::current().isPortrait(); }

}  // namespace mobile
