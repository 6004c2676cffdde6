// One side of an instrument's ECN summary: its executions, the open positions that no execution accounts for, and
// the positions that this side has closed. It is a child row of its net summary and never joins the table.
#pragma once

#include <cstdint>

#include "model/rows/RowsCollection.h"

namespace model {

class ECNNetSummary;

class ECNBuySellSummary final : public Row {
public:
    ECNBuySellSummary(ECNNetSummary& netSummary, bool isBuy);

    const RowFields& fields() const override;
    void unlink() override;  // also when the net summary is destroyed first
    std::int32_t ratePrecision() const override;

    void recalc();

    bool isBuy() const { return mIsBuy; }
    RowRef netSummary() const;  // null once it is unlinked
    RowsCollection& executions() const { return mExecutions; }
    RowsCollection& closedPositions() const { return mClosedPositions; }

    double amountK() const { return mAmountK; }
    double averageRate() const { return mAverageRate; }
    double marketRate() const;  // at which this side would close
    double plRealized() const { return mPLRealized; }
    double plUnrealized() const;
    double com() const;
    double roll() const { return 0; }
    bool hasOpen() const;
    bool isEmpty() const { return mAmountK == 0; }

private:
    ECNNetSummary* mNetSummary;
    const bool mIsBuy;
    mutable RowsCollection mExecutions, mClosedPositions;
    double mAmountK = 0, mAverageRate = 0, mPLRealized = 0, mCom = 0;
};

}  // namespace model
