// The period converter of a series that is indexed like the main history.
#pragma once

#include <memory>

#include "chart/frames/IPeriodConverter.h"

namespace prices {
class IHistory;
}

namespace chart {

class IdenticalPeriodConverter final : public IPeriodConverter {
public:
    explicit IdenticalPeriodConverter(std::shared_ptr<const prices::IHistory> history)
        : mHistory(std::move(history)) {}

    int convertPeriod(int index, bool /*exact*/ = true) const override { return index; }
    int periodCount() const override;

private:
    std::shared_ptr<const prices::IHistory> mHistory;
};

}  // namespace chart
