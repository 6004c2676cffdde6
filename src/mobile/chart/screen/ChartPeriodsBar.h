// Fills the period bar of a chart from the option "chartPeriods", and keeps the period that the chart shows.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "prices/Period.h"

namespace stage {
class ButtonBar;
}

namespace mobile {

class ChartPeriodsBar : private ApplicationAccess {
public:
    using BarSizes = std::vector<std::string>;

    // These periods are always on the bar, and no other can be chosen. Call it before `bind`.
    void restrictTo(BarSizes usable) { mUsable = std::move(usable); }

    // The handler is called when the period changes. The bar must stay alive until `release`.
    void bind(stage::ButtonBar& bar, std::function<void()> onChange);
    void release();
    const prices::Period& period() const { return *mPeriod; }  // from `bind` on

private:
    BarSizes offeredPeriods() const;
    bool isUsable(std::string_view barSize) const;
    void fill();
    void selectButton();
    void onButton();

    BarSizes mUsable;  // empty for all
    stage::ButtonBar* mBar = nullptr;
    std::function<void()> mOnChange;
    std::optional<prices::Period> mPeriod;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
