// The profiles "SHIFT_I" and "SHIFT_O": they show an overlay, or an oscillator, moved by bars and by pips.
//
// The value of PARAM_INDICATOR names the wrapped indicator, and its nested list holds that indicator's values.
#pragma once

#include <string_view>

#include "indicators/contracts/IIndicator.h"
#include "indicators/engine/LuaIndicatorFactoryBridge.h"

namespace indicators {

class ShiftIndicator final : public IIndicator {
public:
    static constexpr std::string_view PARAM_INDICATOR = "paramIndicator";
    static constexpr std::string_view PARAM_SHIFT_PERIOD = "paramPeriodShift";
    static constexpr std::string_view PARAM_SHIFT_RATE = "paramRateShift";

    ShiftIndicator(IndicatorType type, ProfileFinder finder) : mType(type), mFinder(finder) {}

    void init();  // declares the parameters, in the current language

    IndicatorType getType() const override { return mType; }
    std::string getName() const override { return isOverlay() ? "SHIFT_I" : "SHIFT_O"; }
    std::string getFullName() const override;
    std::string getDescription() const override;
    RequiredSource getRequiredSource() const override { return RequiredSource::BAR; }
    ParameterMetaDataCollection& getParameters() override { return mParameters; }
    base::Result<IndicatorInstanceRef> createInstance(prices::HistoryRef source, BrelixHostRef host,
                                                      ParameterValueCollection values) override;

private:
    bool isOverlay() const { return mType == IndicatorType::INDICATOR; }

    IndicatorType mType;
    ProfileFinder mFinder;
    ParameterMetaDataCollection mParameters;
};

}  // namespace indicators
