// The summary of one instrument in the ECN execution mode. Its child rows are the sell side and the buy side, as
// far as they are not empty.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "model/ecn/ECNBuySellSummary.h"
#include "model/order/Summary.h"
#include "model/rows/IRowsGroup.h"

namespace model {

class ClosedPosition;
class ECNOrder;

class ECNNetSummary final : public Summary, public IRowsGroup {
public:
    explicit ECNNetSummary(Table& table);
    ~ECNNetSummary() override;

    const RowFields& fields() const override;
    void unlink() override;
    void recalcTotal(const Row& row, std::int32_t sign) override;  // sums net summaries only, not their sides

    void addTrade(const std::shared_ptr<OpenPosition>& position) override;
    void removeTrade(const std::shared_ptr<OpenPosition>& position) override;
    void onRateChanged() override;
    void addExecution(const std::shared_ptr<ECNOrder>& order);
    void removeExecution(const std::shared_ptr<ECNOrder>& order);
    // A position is closed by the other side.
    void addClosedPosition(const std::shared_ptr<ClosedPosition>& position);
    void removeClosedPosition(const std::shared_ptr<ClosedPosition>& position);

    std::int32_t groupId() const override { return offerId(); }
    RowsCollection& childRows() override { return mChildRows; }
    const RowsCollection& listedSides() const { return mChildRows; }
    const RowsCollection& ancientPositions() const {
        return mAncientPositions;
    }  // opened by none of the executions

    double amountK() const override;  // never negative
    bool isEmpty() const override { return mBuySide->isEmpty() && mSellSide->isEmpty(); }
    bool isNetBuy() const { return mBuySide->amountK() >= mSellSide->amountK(); }
    bool hasOpen() const { return mBuySide->hasOpen() || mSellSide->hasOpen(); }
    double comBuy() const { return openCommission(true); }
    double comSell() const { return openCommission(false); }
    double com() const { return mBuySide->com() + mSellSide->com(); }
    double plRealized() const { return mBuySide->plRealized() + mSellSide->plRealized(); }
    double plUnrealized() const { return plBuy() + plSell(); }
    double averageRate() const;
    double marketRate() const;

private:
    using SideRef = std::shared_ptr<ECNBuySellSummary>;

    void onTradesCounted() override;
    const SideRef& side(bool isBuy) const { return isBuy ? mBuySide : mSellSide; }
    double openCommission(bool isBuy) const;
    bool hasExecution(const std::string& orderId) const;
    void updateChild(const SideRef& side);
    void onSideChanged(bool isBuy);

    const SideRef mBuySide, mSellSide;
    RowsCollection mChildRows, mAncientPositions;
    bool mIsTotal = false;
};

}  // namespace model
