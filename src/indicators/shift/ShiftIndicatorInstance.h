// Owns the instance of another indicator and presents all that it draws, shifted.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/shift/ShiftedIndicatorOutput.h"

namespace indicators {

// wrap has to run before the forwarding calls: getOutputCount, release, isLoading, status and
// others go straight through mShiftedInstance, which the constructor leaves unset. The indicator,
// name, parameters and source are held here and can be asked for at once.
class ShiftIndicatorInstance final : public IIndicatorInstance {
public:
    ShiftIndicatorInstance(IndicatorRef indicator, prices::HistoryRef source, ParameterValueCollection values,
                           std::string name)
        : mIndicator(std::move(indicator)),
          mSource(std::move(source)),
          mParameters(std::move(values)),
          mName(std::move(name)) {}

    void wrap(IndicatorInstanceRef instance, Shift shift);  // once, after construction

    const IndicatorRef& getIndicator() const override { return mIndicator; }
    const std::string& getName() const override { return mName; }
    const ParameterValueCollection& getParameters() const override { return mParameters; }
    int getOutputCount() const override { return mShiftedInstance->getOutputCount(); }
    IndicatorOutputRef getOutput(int index) const override;
    int getTextOutputCount() const override { return mShiftedInstance->getTextOutputCount(); }
    IndicatorTextOutputRef getTextOutput(int index) const override;
    // Answered from this object's own groups, not those of the wrapped instance, whose streams are
    // not shifted.
    const IndicatorOutputGroups& groups() const override { return mGroups; }
    const IndicatorElementCollection& elements() const override;
    const prices::HistoryRef& source() const override { return mSource; }
    IndicatorInstanceRef sourceIndicator() const override { return mShiftedInstance->sourceIndicator(); }
    void update(bool last) override;
    void recalc() override;
    // Counted here, so it need not equal the revision of the wrapped instance, which is remembered
    // separately in mWrappedState.
    int revision() const override { return mRevision; }
    void release() override { mShiftedInstance->release(); }
    bool isLoading() const override { return mShiftedInstance->isLoading(); }
    const std::string& status() const override { return mShiftedInstance->status(); }
    void setStatus(std::string status) override { mShiftedInstance->setStatus(std::move(status)); }
    // Passed inwards, so with several layers of wrapping the call travels on to the instance
    // inside.
    void setWrapper(const IIndicatorInstance& wrapper) override { mShiftedInstance->setWrapper(wrapper); }

private:
    IndicatorOutputRef addShifted(const IndicatorOutputRef& output);
    void addShifted(const IndicatorOutputGroup& group);
    IndicatorElementRef shiftedElement(const IndicatorElementRef& element) const;
    void followWrapped();

    IndicatorRef mIndicator;
    prices::HistoryRef mSource;
    ParameterValueCollection mParameters;
    std::string mName;
    IndicatorInstanceRef mShiftedInstance;
    Shift mShift;

    // The order fixes the indices: with two outputs, the first stream of a group is at index 2.
    std::vector<std::shared_ptr<ShiftedIndicatorOutput>> mStreams;  // the outputs, then the streams of the groups
    std::vector<IndicatorTextOutputRef> mTextOutputs;
    IndicatorOutputGroups mGroups;
    // Mutable, as is the list below, so that the const elements() can bring them up to date. The
    // two must change together, because an entry is matched by its position.
    mutable IndicatorElementCollection mElements;
    mutable std::vector<IndicatorElementRef> mWrappedElements;  // what `mElements` presents, in the same order

    // Empty at first, and an empty optional equals no pair, so the first comparison with a real
    // state finds a difference.
    std::optional<std::pair<int, int>> mWrappedState;  // its revision and the serial of its source's first period
    int mRevision = 0;
};

}  // namespace indicators
