// The base of the standard indicators. Each instance has an object of its own. See the README for an example.
#pragma once

#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/Value.h"
#include "indicators/engine/BrelixObjectBase.h"
#include "indicators/engine/LuaHistoryBridge.h"
#include "indicators/engine/LuaIndicatorBridge.h"
#include "indicators/engine/LuaIndicatorInstanceBridge.h"
#include "indicators/engine/LuaIndicatorOutputBridge.h"
#include "indicators/engine/Statistics.h"

namespace indicators {

class LuaIndicatorHostBridge;
class LuaIndicatorInstance;

class IndicatorImpl : public BrelixObjectBase {
public:
    // Declares the kind and the parameters. It runs on an object without an instance.
    virtual void Init(LuaIndicatorBridge& indicator) const = 0;
    // Reads the parameters, names the instance, then creates streams and nested indicators. May throw.
    virtual void Prepare() = 0;
    // Computes one period. The forming bar is computed again on every tick, so whatever a later period needs must
    // be kept in a stream, not in a member.
    virtual void Update(int period) = 0;
    // A request has ended or a timer has ticked. After a tick, return true to have the instance repainted.
    virtual bool AsyncOperationFinished(int /*cookie*/, bool /*success*/, std::string_view /*message*/) {
        return false;
    }

    void attach(LuaIndicatorInstance& instance, ParameterValueCollection values);

protected:
    struct StreamSettings {
        std::string_view id;
        LineParameters line;
        int first = 0;  // the first period with a value
        LineType type = LineType::LINE;
        std::string_view suffix;       // the stream's name is the instance's name followed by this
        std::string_view label;        // where it is left out, the id
        std::optional<int> precision;  // where it is left out, that of the instrument
        int extent = 0;                // how many periods it reaches past the source
        int position = -1;             // in the order of drawing; -1 is on top
        bool mayStayEmpty = false;     // keeps it out of the legend until it has a value
    };

    const History& source() const { return mSource; }
    AIndicatorInstance& instance() const;
    LuaIndicatorHostBridge& host() const;

    // Names the instance "ID(source, value, value)", with that separator.
    void name(std::string_view separator = "", std::initializer_list<base::Value> values = {});

    Output addStream(const StreamSettings& settings);
    Output addInternalStream(int first = 0, int extent = 0);

    bool isRegistered(std::string_view id) const;
    // The values fill the first parameters of that indicator. The others keep their defaults.
    Nested create(std::string_view id, const Stream& source, std::initializer_list<base::Value> values);

    struct Levels {
        int overbought, oversold;
        LineLook look;
    };
    Levels readLevels(const LevelParameters& levels) const;  // throws unless the oversold level is the lower one

    int pricePrecision() const;  // for differences of prices: that of the instrument, and at least 2

private:
    LuaIndicatorInstance* mInstance = nullptr;  // owns this object
    History mSource;
};

using IndicatorImplPtr = std::unique_ptr<IndicatorImpl>;

}  // namespace indicators
