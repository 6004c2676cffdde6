// The profile of one kind of indicator: its texts and parameters. It creates the running instances.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/Result.h"
#include "indicators/IndicatorType.h"
#include "indicators/RequiredSource.h"
#include "indicators/parameters/ParameterMetaDataCollection.h"
#include "prices/history/IHistory.h"

namespace indicators {

class IBrelixHost;
class IIndicatorInstance;

class IIndicator : public std::enable_shared_from_this<IIndicator> {
public:
    virtual ~IIndicator() = default;

    virtual IndicatorType getType() const = 0;
    virtual std::string getName() const = 0;  // the id, such as "MVA"; stored charts and colour schemes use it
    virtual std::string getFullName() const = 0;
    virtual std::string getDescription() const = 0;
    virtual RequiredSource getRequiredSource() const = 0;
    virtual ParameterMetaDataCollection& getParameters() = 0;  // colour schemes change the defaults

    // A prepared instance that has computed nothing yet, or an error with the text to show to the trader.
    // The values may come straight from storage: see `ParameterMetaData::usableValue`.
    virtual base::Result<std::shared_ptr<IIndicatorInstance>> createInstance(prices::HistoryRef source,
                                                                             std::shared_ptr<IBrelixHost> host,
                                                                             ParameterValueCollection values) = 0;

    virtual std::string getTag(std::string_view /*name*/) const { return ""; }
};

using IndicatorRef = std::shared_ptr<IIndicator>;

}  // namespace indicators
