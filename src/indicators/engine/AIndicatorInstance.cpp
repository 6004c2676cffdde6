/*
 * Runs an indicator over the periods of its source. An update first drops results that no longer
 * fit the source, then grows the streams to its length, computes what is missing and refreshes the
 * groups. The count of computed periods and the serials recorded for them link one update to the
 * next. Streams, groups and nested instances are added beforehand, and after a release updates do
 * nothing.
 */
#include "indicators/engine/AIndicatorInstance.h"

#include <utility>

#include "base/CrashReport.h"
#include "indicators/contracts/IndicatorHistoryInfo.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"

namespace indicators {

// The last initializer reads the member mSource, since the parameter has been moved from by then.
// The source must not be null.
AIndicatorInstance::AIndicatorInstance(IndicatorRef indicator, prices::HistoryRef source, BrelixHostRef host,
                                       ParameterValueCollection parameters)
    : mIndicator(std::move(indicator)),
      mSource(std::move(source)),
      mHost(std::move(host)),
      mParameters(std::move(parameters)),
      mSourceIndicator(IndicatorHistoryInfo::instanceOf(*mSource)) {}

IndicatorOutputRef AIndicatorInstance::getOutput(int index) const {
    return index >= 0 && index < getOutputCount() ? mOutputArray[index] : nullptr;
}

IndicatorTextOutputRef AIndicatorInstance::getTextOutput(int index) const {
    return index >= 0 && index < getTextOutputCount() ? mOutputTextArray[index] : nullptr;
}

void AIndicatorInstance::update(bool last) {
    if (mReleased || (mStreams.empty() && mOutputTextArray.empty())) return;
    followSource();
    const int length = mSource->getLength();
    growUp(length);
    // With 100 periods computed and a length of 101, last starts at 99, so the formerly newest
    // period is computed again before the new one. Without last, the start is 100.
    computeRange(std::max(mComputed - (last ? 1 : 0), 0), length);
    // Only computed periods get a serial. If the indicator's code threw, the failed period has
    // none and is tried again by the next update.
    for (int period = mSrcSerial.size(); period < mComputed; ++period)
        mSrcSerial.pushBack(mSource->getSerial(period));
}

void AIndicatorInstance::recalc() {
    if (mReleased) return;
    clear();
    update(true);
}

void AIndicatorInstance::updateFrom(int period) {
    if (mReleased) return;
    // An answer may arrive before the owner has updated the instance after a change of the source.
    const int known = mComputed;
    update(false);
    // If the update changed the number of computed periods, the given index may no longer fit, so
    // everything is computed again.
    const int from = mComputed == known ? std::max(period, 0) : 0;
    // A change before the newest period raises the revision, which makes instances built on this
    // one start afresh.
    if (from < mComputed - 1) markRewritten();
    computeRange(from, mComputed);
}

void AIndicatorInstance::release() {
    mReleased = true;
    mIsLoading = false;
    for (const auto& nested : mNested) nested->release();
}

void AIndicatorInstance::runGuarded(const std::function<void()>& code) {
    // The old message is kept for comparison, so a failure that repeats on every tick is logged
    // once. A run without an exception leaves the failure empty.
    const std::string previous = std::exchange(mFailure, "");
    try {
        code();
    } catch (const std::exception& error) {
        mFailure = error.what();
        if (mFailure != previous) base::CrashReport::log("Indicator " + mIndicator->getName() + ": " + mFailure);
    }
}

// Drops the results that no longer belong to the source's periods.
void AIndicatorInstance::followSource() {
    // A new revision means that the producer has rewritten earlier values, so results derived from
    // them are void even if the serials still match.
    if (const auto producer = mSourceIndicator.lock())
        if (std::exchange(mSourceRevision, producer->revision()) != producer->revision()) clear();
    if (mComputed == 0) return;

    const int length = mSource->getLength();
    // An empty source has no first serial to look up; it counts as fully trimmed, which leads to a
    // clear.
    const int trimmed = length > 0 ? trimmedPeriods() : mComputed;
    const int kept = mComputed - trimmed;
    // With 100 computed and 10 trimmed, 90 are kept. A length of 90 or 91 allows trimming, if the
    // streams do too; 89 or 92 forces a clear.
    if (length < kept || (trimmed > 0 && (length > kept + 1 || !canTrimTo(kept))))
        clear();
    else if (trimmed > 0)
        removeFirst(trimmed);
}

// How many computed periods lie before the source's first one. All of them, if it was extended or replaced.
int AIndicatorInstance::trimmedPeriods() const {
    // With recorded serials 5, 6, 7, 8 and a source that now starts at 7, the result is 2.
    return static_cast<int>(std::ranges::find(mSrcSerial, mSource->getSerial(0)) - mSrcSerial.begin());
}

// A shifted stream cannot be trimmed, and no stream can be continued from within its warm-up.
bool AIndicatorInstance::canTrimTo(int length) const {
    const auto survives = [&](const OutputRef& stream) {
        // For a length of 50, a first available period of 48 passes and 49 does not.
        return stream->getExtent() == 0 && stream->getFirstAvailable() < length - 1;
    };
    return length > 1 && std::ranges::all_of(mStreams, survives) &&
           std::ranges::all_of(mNested, [&](const auto& nested) { return nested->canTrimTo(length); });
}

void AIndicatorInstance::computeRange(int from, int end) {
    // An empty range skips the guarded run, which would otherwise erase the message of an earlier
    // failure.
    if (from < end) {
        runGuarded([this, from, end] {
            for (int period = from; period < end; ++period) computeThrough(period);
        });
    }
    for (const auto& group : mGroups) group->update(from);
}

// Must run before computing, so that the streams already cover the periods to be written.
void AIndicatorInstance::growUp(int count) {
    for (const auto& stream : mStreams) stream->growUp(count);
    for (const auto& texts : mOutputTextArray) texts->growUp(count);
    for (const auto& nested : mNested) nested->growUp(count);
}

void AIndicatorInstance::removeFirst(int count) {
    for (const auto& stream : mStreams) stream->removeFirst(count);
    for (const auto& texts : mOutputTextArray) texts->removeFirst(count);
    for (const auto& nested : mNested) nested->removeFirst(count);
    // Each remaining period has moved to a lower index, so the groups are refreshed from the
    // start.
    for (const auto& group : mGroups) group->update(0);
    mSrcSerial.removeFirst(count);
    // A nested instance may have computed fewer periods than are removed: 3 computed and 5 removed
    // give 0.
    mComputed = std::max(mComputed - count, 0);
}

// Empties the streams but keeps the objects, so references to the outputs stay usable. The raised
// revision tells dependent instances that their input is gone.
void AIndicatorInstance::clear() {
    for (const auto& stream : mStreams) stream->clear();
    for (const auto& texts : mOutputTextArray) texts->clear();
    for (const auto& nested : mNested) nested->clear();
    mSrcSerial.clear();
    mComputed = 0;
    markRewritten();
}

AIndicatorInstance::OutputRef AIndicatorInstance::addIndicatorOutput(IndicatorOutput::Settings settings,
                                                                     int position) {
    // The identity needs settings.id, so it is built before the settings are moved away.
    auto info = identity(prices::HistorySourceType::INDIOUTPUT, settings.id);
    auto output = std::make_shared<IndicatorOutput>(mSource, std::move(settings), std::move(info));
    // With two outputs, a position of -1 or 5 becomes 2 and appends. The position affects only the
    // visible order; the main output remains the first one added.
    if (position < 0 || position > getOutputCount()) position = getOutputCount();
    mOutputArray.insert(mOutputArray.begin() + position, output);
    if (!mMainOutput) mMainOutput = output;
    return mStreams.emplace_back(std::move(output));
}

// Computed, trimmed and cleared like the others, but without an identity and not reachable through
// getOutput.
AIndicatorInstance::OutputRef AIndicatorInstance::addInternalStream(int first, int extent) {
    return mStreams.emplace_back(
        std::make_shared<IndicatorOutput>(mSource, IndicatorOutput::Settings{.first = first, .extent = extent}));
}

std::shared_ptr<IndicatorTextOutput> AIndicatorInstance::addTextOutput(IndicatorTextOutput::Settings settings) {
    return mOutputTextArray.emplace_back(std::make_shared<IndicatorTextOutput>(std::move(settings)));
}

void AIndicatorInstance::addOutputGroupCandle(std::string id, std::string label, const OutputRef& open,
                                              const OutputRef& high, const OutputRef& low, const OutputRef& close) {
    for (const auto& stream : {open, high, low, close}) stream->setInGroup(true);
    // Reads the id before the next statement moves it.
    auto info = identity(prices::HistorySourceType::INDIGROUP, id);
    mGroups.push_back(std::make_shared<IndicatorOutputGroupCandle>(
        std::move(id), std::move(label), mSource->getGrouping(),
        IndicatorOutputGroupCandle::Streams{open, high, low, close}, std::move(info)));
}

void AIndicatorInstance::addOutputGroupChannel(std::string id, std::string label, const OutputRef& first,
                                               const OutputRef& second, base::Colour fillColor, int fillPercent) {
    first->setInGroup(true);
    second->setInGroup(true);
    // Dividing by 100.0 keeps the fraction: 30 percent becomes 0.3.
    mGroups.push_back(std::make_shared<IndicatorOutputGroupChannel>(std::move(id), std::move(label), first, second,
                                                                    fillColor, fillPercent / 100.0));
}

std::shared_ptr<const prices::HistoryInfo> AIndicatorInstance::identity(prices::HistorySourceType type,
                                                                        std::string_view id) {
    // The reference is weak because the instance owns the outputs that hold this identity; a
    // strong one would keep both alive forever.
    return std::make_shared<IndicatorHistoryInfo>(weak_from_this(), type, mIndicator->getName(), id);
}

}  // namespace indicators
