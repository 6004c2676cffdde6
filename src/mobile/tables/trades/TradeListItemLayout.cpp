#include "mobile/tables/trades/TradeListItemLayout.h"

#include "base/DeviceClass.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/IDetailedListItemRenderer.h"

namespace mobile {

TradeListItemLayout::TradeListItemLayout(std::string_view styleName)
    : TradeItemLayoutBase(LayoutStyle(styleName)) {}

// In the middle of the row. The second line of a closed position has no room for them.
double TradeListItemLayout::figuresTop(ui::IDetailedListItemRenderer& row) const {
    if (row.getLabel(TradeDetails::CloseInfoShort)) return row.paddingTop();
    const double coarse = base::DeviceClass::current().isWide() ? 20 : 24;
    return stage::byDensity(coarse, coarse, 40.0);
}

}  // namespace mobile
