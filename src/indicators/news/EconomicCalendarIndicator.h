// The profile "NEWS", which marks the bars in which economic releases fall. A host with a calendar registers it.
#pragma once

#include <string_view>

#include "indicators/contracts/IBrelixHost.h"
#include "indicators/contracts/IIndicatorInstance.h"

namespace indicators {

class EconomicCalendarIndicator final : public IIndicator {
public:
    static constexpr std::string_view PARAM_INSTRUMENT = "instrument";  // true: the releases of all currencies
    static constexpr std::string_view PARAM_IMPORTANCE = "importance";
    static constexpr std::string_view PARAM_COLOR = "color";
    static constexpr std::string_view IMPORTANCE_ALL = "all";
    static constexpr std::string_view IMPORTANCE_ABOVE_MEDIUM = "medium+";
    static constexpr std::string_view IMPORTANCE_HIGH = "high";

    EconomicCalendarIndicator();  // must be owned by a shared_ptr

    IndicatorType getType() const override { return IndicatorType::INDICATOR; }
    std::string getName() const override { return "NEWS"; }
    std::string getFullName() const override;
    std::string getDescription() const override;
    RequiredSource getRequiredSource() const override { return RequiredSource::BAR; }
    ParameterMetaDataCollection& getParameters() override { return mParameters; }
    base::Result<IndicatorInstanceRef> createInstance(prices::HistoryRef source, BrelixHostRef host,
                                                      ParameterValueCollection values) override;

private:
    ParameterMetaDataCollection mParameters;
};

}  // namespace indicators
