// The periods that the chart's transport supports, labelled in the trader's language.
#pragma once

#include "chart/control/ListAdapter.h"
#include "prices/ServerSupportedPeriodCollection.h"

namespace chart {

// Serves the periods to a list by index, pairing each one's text with its value.
class PeriodsAdapter final : public ListAdapter<prices::ServerSupportedPeriod> {
public:
    explicit PeriodsAdapter(prices::ServerSupportedPeriodCollection periods) : mPeriods(std::move(periods)) {}

    int length() const override { return mPeriods.getLength(); }
    std::optional<Item> getItemAt(int index) const override {
        const auto* period = mPeriods.getSupportedPeriod(index);
        // A null period from the collection becomes an empty optional, so callers must test the
        // result before they read the text or the value.
        return period ? std::optional(Item{period->toString(), *period}) : std::nullopt;
    }
    const prices::ServerSupportedPeriodCollection& periods() const { return mPeriods; }

private:
    prices::ServerSupportedPeriodCollection mPeriods;
};

}  // namespace chart
