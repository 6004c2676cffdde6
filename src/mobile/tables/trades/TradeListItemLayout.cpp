#include "mobile/tables/trades/TradeListItemLayout.h"

#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/IDetailedListItemRenderer.h"

namespace mobile {

TradeListItemLayout::Places TradeListItemLayout::placesOfDevice() {
    const auto coarse =
        TradingApplication::instance().isWideDisplay() ? Places{330, 20, 180} : Places{210, 24, 120};
    return stage::byDensity<Places>(coarse, coarse, {660, 40, 360});
}

TradeListItemLayout::TradeListItemLayout(std::string_view styleName)
    : TradeListItemLayout(LayoutStyle(styleName), placesOfDevice()) {}

TradeListItemLayout::TradeListItemLayout(const LayoutStyle& style, const Places& places)
    : TradeItemLayoutBase(style, {{TradeDetails::Amount, places.amount},
                                  {TradeDetails::PL, places.pips},
                                  {TradeDetails::GrossPL, style.number("headerPaddingRight")}}),
      mFiguresTop(places.top) {}

// The second line of a closed position has no room for them.
double TradeListItemLayout::figuresTop(ui::IDetailedListItemRenderer& row) const {
    return row.getLabel(TradeDetails::CloseInfoShort) ? row.paddingTop() : mFiguresTop;
}

}  // namespace mobile
