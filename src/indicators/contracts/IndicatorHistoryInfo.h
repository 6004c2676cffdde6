// The identity of an indicator's output or candle group: the indicator's id, the output's id and the instance.
#pragma once

#include <memory>

#include "indicators/contracts/IIndicatorInstance.h"
#include "prices/HistoryInfo.h"

namespace indicators {

class IndicatorHistoryInfo final : public prices::HistoryInfo {
public:
    IndicatorHistoryInfo(std::weak_ptr<IIndicatorInstance> instance, prices::HistorySourceType type,
                         std::string_view sourceId, std::string_view sourceSubId)
        : HistoryInfo(type, sourceId, sourceSubId), mIndicatorInst(std::move(instance)) {}

    // The instance that produces a history; null for prices.
    static IndicatorInstanceRef instanceOf(const prices::IHistory& history);

    IndicatorInstanceRef indicatorInstance() const { return mIndicatorInst.lock(); }  // null once it is destroyed

    // Where both identities have an instance, these must also have equal sources and parameter values.
    bool compare(const prices::HistoryInfo& other) const;

    std::shared_ptr<HistoryInfo> clone() const override { return std::make_shared<IndicatorHistoryInfo>(*this); }

private:
    std::weak_ptr<IIndicatorInstance> mIndicatorInst;
};

}  // namespace indicators
