// A position's row on the phone: amount, and profit and loss. Stop and limit have room in landscape only.
#pragma once

#include "mobile/tables/trades/TradeItemLayoutBase.h"

#include "stage/styles/ByDevice.h"

namespace mobile {

class TradeListItemPhoneLayout : public TradeItemLayoutBase {
public:
    explicit TradeListItemPhoneLayout(std::string_view styleName);

protected:
    double figuresTop(ui::IDetailedListItemRenderer&) const override { return mFiguresTop; }
    bool showsStopAndLimit() const override;
    double limitOffset() const override { return stage::byDensity(2, 7, 12); }

private:
    explicit TradeListItemPhoneLayout(const LayoutStyle& style);

    const double mFiguresTop;
};

}  // namespace mobile
