// A position's row on the phone: amount, and profit and loss. Stop and limit have room in landscape only.
#pragma once

#include "mobile/tables/trades/TradeItemLayoutBase.h"

namespace mobile {

class TradeListItemPhoneLayout : public TradeItemLayoutBase {
public:
    explicit TradeListItemPhoneLayout(std::string_view styleName);

protected:
    double figuresTop(ui::IDetailedListItemRenderer&) const override { return mFiguresTop; }
    bool showsStopAndLimit() const override;

private:
    const double mFiguresTop;
};

}  // namespace mobile
