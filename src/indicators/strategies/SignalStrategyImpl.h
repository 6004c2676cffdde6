// What the standard strategies share: one watched history, the parameters that choose it, and the notification.
#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "indicators/strategies/StrategyImpl.h"

namespace indicators::strategies {

class SignalStrategyImpl : public StrategyImpl {
public:
    void Init(LuaStrategyBridge& strategy) const final;

protected:
    explicit SignalStrategyImpl(std::string_view defaultBarSize = "m1") : mDefaultBarSize(defaultBarSize) {}

    virtual void addOwnParameters(LuaParametersMetaDataBridge& /*declared*/) const {}
    // The key of the signal at that period of the watched history, or the empty text.
    virtual std::string_view signalAt(int p) = 0;

    // Sets up the notification and subscribes. With `tickError`, ticks are refused with that text.
    void watch(std::string_view tickError = "");
    void nameWith(std::initializer_list<std::string_view> parameterIds);  // "ID(EUR/USD(m1),value,value)"

    const History& watched() const { return mWatched; }
    prices::PriceType side() const;

    // "R_BUY" when the stream crosses over one level, "R_SELL" when it crosses under the other.
    static std::string_view levelSignal(const Stream& stream, int p, double buyLevel, double sellLevel);

private:
    void ExtUpdate(int id, const History& history, int period) final;

    std::string_view mDefaultBarSize;
    History mWatched;
    std::string mSoundFile;
};

}  // namespace indicators::strategies
