// The bar and tick forms of HistoryAdapterBase. A period without a match has the value 0.
#pragma once

#include "chart/overlay/HistoryAdapterBase.h"
#include "prices/history/IHistoryBar.h"
#include "prices/history/IHistoryPrice.h"

namespace chart {

// Gives a second history the bar or tick interface while it is indexed like the main one. Each
// value getter hands a member function of the source interface to `valueAt`, which converts the
// index and supplies 0 when nothing matches. The base class shares ownership of the source, and
// the adapters keep a typed reference to the same object for these calls. `HistoryAdapterRegistry`
// picks the adapter from the kind of the second history, while the table adapter for two-sided
// ticks is constructed directly.
class BarHistoryAdapter final : public HistoryAdapterBase, public prices::IHistoryBar {
public:
    BarHistoryAdapter(prices::HistoryRef main, const std::shared_ptr<IHistoryBar>& bars,
                      prices::HistoryRef ranges = {})
        : HistoryAdapterBase(std::move(main), bars, std::move(ranges)), mBars(*bars) {}

    double getOpen(int index) const override { return valueAt(mBars, &IHistoryBar::getOpen, index); }
    double getHigh(int index) const override { return valueAt(mBars, &IHistoryBar::getHigh, index); }
    double getLow(int index) const override { return valueAt(mBars, &IHistoryBar::getLow, index); }
    double getClose(int index) const override { return valueAt(mBars, &IHistoryBar::getClose, index); }
    double getTypical(int index) const override { return valueAt(mBars, &IHistoryBar::getTypical, index); }
    double getMedian(int index) const override { return valueAt(mBars, &IHistoryBar::getMedian, index); }
    double getWeighted(int index) const override { return valueAt(mBars, &IHistoryBar::getWeighted, index); }
    double getVolume(int index) const override { return valueAt(mBars, &IHistoryBar::getVolume, index); }
    // Passed on to the source itself, so other users of the same bars see the change too.
    void setPriceType(prices::PriceType type) override { mBars.setPriceType(type); }

private:
    // Refers to the object that the base class holds as its secondary history, which keeps it
    // alive. Not const, because `setPriceType` writes to it.
    IHistoryBar& mBars;
};

// The interface is a parameter so that the same lookups serve plain ticks and, as the base of the
// table adapter, two-sided ones.
template <class Interface>
class BasicTickHistoryAdapter : public HistoryAdapterBase, public Interface {
public:
    BasicTickHistoryAdapter(prices::HistoryRef main, const std::shared_ptr<prices::IHistoryTick>& ticks,
                            prices::HistoryRef ranges = {})
        : HistoryAdapterBase(std::move(main), ticks, std::move(ranges)), mTicks(*ticks) {}

    double getTick(int index) const override { return valueAt(mTicks, &prices::IHistoryTick::getTick, index); }
    double getVolume(int index) const override { return valueAt(mTicks, &prices::IHistoryTick::getVolume, index); }
    prices::TickPeriodAlign getTickAlign() const override { return mTicks.getTickAlign(); }

private:
    const prices::IHistoryTick& mTicks;
};

using TickHistoryAdapter = BasicTickHistoryAdapter<prices::IHistoryTick>;

// For a table of two-sided ticks: one side of an overlay, and both its sides beside those of the main history.
class OverlayPriceHistoryTableAdapter final : public BasicTickHistoryAdapter<prices::IHistoryPrice> {
public:
    // Any side other than ASK selects the bid. The sides are paired bid with bid and ask with ask,
    // and each pair gets its own adapter with its own remembered offset. The overlay table is
    // needed only during construction, since the adapters hold its side histories.
    OverlayPriceHistoryTableAdapter(const std::shared_ptr<IHistoryPrice>& main, const IHistoryPrice& overlay,
                                    prices::PriceType side)
        : BasicTickHistoryAdapter(main,
                                  side == prices::PriceType::ASK ? overlay.askHistory() : overlay.bidHistory()),
          mBid(std::make_shared<TickHistoryAdapter>(main->bidHistory(), overlay.bidHistory())),
          mAsk(std::make_shared<TickHistoryAdapter>(main->askHistory(), overlay.askHistory())) {}

    std::shared_ptr<IHistoryTick> bidHistory() const override { return mBid; }
    std::shared_ptr<IHistoryTick> askHistory() const override { return mAsk; }
    // The side was fixed by the constructor, so a later change is ignored.
    void setPriceType(prices::PriceType) override {}

private:
    std::shared_ptr<IHistoryTick> mBid, mAsk;
};

struct HistoryAdapterRegistry {
    // Null for a secondary history of two-sided ticks.
    static std::shared_ptr<HistoryAdapterBase> getAdapter(prices::HistoryRef main,
                                                          const prices::HistoryRef& secondary,
                                                          prices::HistoryRef ranges = {}) {
        // The interface is tested before the type, so whatever implements `IHistoryBar` gets the
        // bar adapter. `secondary` must not be null, because its type is read when this cast
        // fails.
        if (const auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(secondary))
            return std::make_shared<BarHistoryAdapter>(std::move(main), bars, std::move(ranges));
        if (secondary->getType() != prices::HistoryType::TICK) return nullptr;
        // A history of type TICK has to implement `IHistoryTick`, since the constructor
        // dereferences the result of this cast.
        return std::make_shared<TickHistoryAdapter>(
            std::move(main), std::dynamic_pointer_cast<prices::IHistoryTick>(secondary), std::move(ranges));
    }
};

}  // namespace chart
