// The base of a strategy's code. It subscribes to prices and calls `ExtUpdate` once for each completed bar or each
// tick. Every preparation of an instance gets an object of its own.
#pragma once

#include <functional>
#include <initializer_list>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "indicators/engine/BrelixObjectBase.h"
#include "indicators/engine/LuaIndicatorFactoryBridge.h"
#include "indicators/engine/LuaIndicatorInstanceBridge.h"
#include "indicators/strategies/LuaStrategyBridge.h"
#include "indicators/strategies/LuaStrategyHostBridge.h"

namespace indicators {

class StrategyImpl : public BrelixObjectBase {
public:
    virtual void Init(LuaStrategyBridge& strategy) const = 0;
    virtual void Prepare() = 0;  // subscribes, creates indicators and names the instance; may throw
    // The prices have changed. A signal may end the run, which `isRunning` then reports.
    void Update(const std::function<bool()>& isRunning);
    void skipMissedTicks();                           // after a stop: only the newest one is still evaluated
    virtual void AsyncOperationFinished(int cookie);  // a history has loaded
    virtual void recalc();                            // a history was reloaded

    void attach(std::string_view id, LuaStrategyHostBridge& host, ParameterValueCollection values);
    const std::string& instanceName() const { return mName; }

    static std::string localizationId(std::string_view id) { return std::string(id) + ".strategy"; }

protected:
    // The strategy's indicators are up to date when it is called.
    virtual void ExtUpdate(int id, const History& history, int period) = 0;

    const std::string& id() const { return mId; }
    LuaStrategyHostBridge& host() const { return *mHost; }
    const History& bid() const { return mBid; }
    const History& ask() const { return mAsk; }
    void name(std::string name) { mName = std::move(name); }

    // An empty instrument is that of the instance. Throws when the history is not offered.
    History ExtSubscribe(int id, std::string_view instrument, std::string_view barSize, prices::PriceType side);
    Nested create(std::string_view id, const Stream& source, std::initializer_list<base::Value> values);

    void ExtSetupSignal(std::string baseMessage, bool showAlert);
    void ExtSignal(const History& history, int period, std::string_view message, std::string_view soundFile);

    // The closes of bars, or the ticks themselves.
    static const Stream& pricesOf(const History& history) { return history.isBar() ? history.close : history; }

private:
    struct Subscription {
        int firstToEvaluate() const;

        History history;
        bool isLoaded = false;
        // By date, because a reload gives the same bars new serials.
        std::optional<base::CivilTime> evaluated;
    };

    std::string mId;
    LuaStrategyHostBridge* mHost = nullptr;  // outlives this object
    base::CivilTime mStart;                  // on the server's clock, as the ticks
    History mBid, mAsk;
    std::string mName;
    std::map<int, Subscription> mSubscriptions;
    std::vector<std::shared_ptr<AIndicatorInstance>> mIndicators;
    std::string mBaseSignalMessage;
    bool mShowAlert = true;
};

using StrategyImplPtr = std::unique_ptr<StrategyImpl>;

}  // namespace indicators
