// The base of computed indicators. It owns the streams and keeps them in step with the source, so that a subclass
// only computes one period at a time. A tick costs one period, whatever the length of the history.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "indicators/contracts/IBrelixHost.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/outputs/IndicatorOutput.h"
#include "indicators/outputs/IndicatorTextOutput.h"

namespace indicators {

class AIndicatorInstance : public IIndicatorInstance {
public:
    using OutputRef = std::shared_ptr<IndicatorOutput>;

    const IndicatorRef& getIndicator() const override { return mIndicator; }
    const std::string& getName() const override { return mName; }
    const ParameterValueCollection& getParameters() const override { return mParameters; }
    int getOutputCount() const override { return static_cast<int>(mOutputArray.size()); }
    IndicatorOutputRef getOutput(int index) const override;
    int getTextOutputCount() const override { return static_cast<int>(mOutputTextArray.size()); }
    IndicatorTextOutputRef getTextOutput(int index) const override;
    const IndicatorOutputGroups& groups() const override { return mGroups; }
    const IndicatorElementCollection& elements() const override { return mElements; }
    const prices::HistoryRef& source() const override { return mSource; }
    IndicatorInstanceRef sourceIndicator() const override { return mSourceIndicator.lock(); }
    void update(bool last) override;
    void recalc() override;
    int revision() const override { return mRevision; }
    void release() override;
    bool isLoading() const override { return mIsLoading; }
    const std::string& status() const override { return mFailure.empty() ? mStatus : mFailure; }
    void setStatus(std::string status) override { mStatus = std::move(status); }
    void setWrapper(const IIndicatorInstance& wrapper) override { mShownInstance = &wrapper; }

    // For the preparation. The instance must be owned by a shared_ptr by then.
    void setName(std::string name) { mName = std::move(name); }
    OutputRef addIndicatorOutput(IndicatorOutput::Settings settings, int position = -1);  // -1 appends
    OutputRef addInternalStream(int first, int extent);
    std::shared_ptr<IndicatorTextOutput> addTextOutput(IndicatorTextOutput::Settings settings);
    void addOutputGroupCandle(std::string id, std::string label, const OutputRef& open, const OutputRef& high,
                              const OutputRef& low, const OutputRef& close);
    void addOutputGroupChannel(std::string id, std::string label, const OutputRef& first, const OutputRef& second,
                               base::Colour fillColor, int fillPercent);
    // From now on this instance grows, trims, clears and releases the other, and drives it with `computeThrough`.
    void addNested(std::shared_ptr<AIndicatorInstance> nested) { mNested.push_back(std::move(nested)); }

    IndicatorOutputRef mainOutput() const { return mMainOutput; }  // the first one added, or null
    IndicatorElementCollection& indicatorElements() { return mElements; }
    const BrelixHostRef& host() const { return mHost; }

    // Computes that period, after those before it that have never been computed.
    void computeThrough(int period) {
        for (int next = std::min(mComputed, period); next <= period; ++next) {
            updatePeriod(next);
            mComputed = std::max(mComputed, next + 1);
        }
    }

    void updateFrom(int period);           // computes the known periods from that one on again
    void markRewritten() { ++mRevision; }  // for indicators that change earlier periods while computing a later one
    void setLoading(bool isLoading) { mIsLoading = isLoading; }
    void updateView() { mHost->updateView(*mShownInstance); }

    // Runs code of the indicator. An exception is logged and shown as the status until the next run succeeds.
    void runGuarded(const std::function<void()>& code);

protected:
    AIndicatorInstance(IndicatorRef indicator, prices::HistoryRef source, BrelixHostRef host,
                       ParameterValueCollection parameters);

    virtual void updatePeriod(int period) = 0;

private:
    void followSource();
    int trimmedPeriods() const;
    bool canTrimTo(int length) const;
    void computeRange(int from, int end);

    // These three include the nested instances.
    void growUp(int count);
    void removeFirst(int count);
    void clear();

    std::shared_ptr<const prices::HistoryInfo> identity(prices::HistorySourceType type, std::string_view id);

    IndicatorRef mIndicator;
    prices::HistoryRef mSource;
    BrelixHostRef mHost;
    ParameterValueCollection mParameters;
    std::weak_ptr<IIndicatorInstance> mSourceIndicator;
    const IIndicatorInstance* mShownInstance = this;
    std::string mName;

    std::vector<OutputRef> mStreams;      // the visible and the internal ones
    std::vector<OutputRef> mOutputArray;  // the visible ones
    OutputRef mMainOutput;
    std::vector<std::shared_ptr<IndicatorTextOutput>> mOutputTextArray;
    IndicatorOutputGroups mGroups;
    IndicatorElementCollection mElements;
    std::vector<std::shared_ptr<AIndicatorInstance>> mNested;

    int mComputed = 0;               // the number of periods computed
    prices::Column<int> mSrcSerial;  // their serials in the source; nested instances keep none
    int mRevision = 0;
    int mSourceRevision = 0;
    std::string mStatus;
    std::string mFailure;
    bool mIsLoading = false;
    bool mReleased = false;
};

}  // namespace indicators
