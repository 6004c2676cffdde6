// The converters of one canvas for the prices and indicator outputs of other instruments than its own.
// Only the price area has such converters; every other lookup gives the canvas's own.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "chart/overlay/OverlayConverter.h"
#include "prices/history/IHistory.h"

namespace indicators {
class IIndicatorInstance;
}

namespace chart {

class OverlayConverterRegistry {
public:
    OverlayConverterRegistry(bool isMainPriceArea, std::shared_ptr<IConverter> mainConverter,
                             prices::HistoryRef mainHistory);

    const OverlayConverter* find(const prices::Instrument& instrument) const;  // null if it has none of its own
    const IConverter& getConverterByInstr(const prices::Instrument& instrument) const;
    const IConverter& getConverter(const prices::IHistory& history) const;
    const IOverlayRateConverter& getRateConverter(const prices::Instrument& instrument) const;

    // An instrument has its converter while at least one of its histories is registered.
    void registerOutput(const prices::IHistory& history);
    void unregisterOutput(const prices::IHistory& history);
    void registerIndicatorOutputs(const indicators::IIndicatorInstance& instance);
    void unregisterIndicatorOutputs(const indicators::IIndicatorInstance& instance);

    void scaleOutputConverter(const prices::IHistory& history);  // after that history has grown
    void recalcMainHistoryRange();                               // after the main history has grown

private:
    struct Record {
        OverlayConverter converter;
        std::vector<const prices::IHistory*> outputs;  // for identity only
    };

    bool mIsMainPriceArea;
    std::shared_ptr<IConverter> mMainConverter;
    prices::HistoryRef mMainHistory;
    std::map<std::string, Record> mRecords;  // by instrument name
    IdenticalRateConverter mDefaultRateConverter;
};

}  // namespace chart
