/*
 * Runs a wrapped indicator and mirrors its outputs, text outputs, groups and drawn elements in
 * shifted form. `wrap` must come first, and once, because the other methods use the wrapped
 * instance without a check. `update` and `recalc` pass the call on to it and then bring the
 * shifted streams and groups in line through `followWrapped`. Elements are mirrored on demand,
 * when `elements` is called.
 */
#include "indicators/shift/ShiftIndicatorInstance.h"

#include <algorithm>
#include <limits>

#include "indicators/contracts/IndicatorHistoryInfo.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"
#include "indicators/shift/ShiftedIndicatorElement.h"
#include "indicators/shift/ShiftedIndicatorTextOutput.h"

namespace indicators {

void ShiftIndicatorInstance::wrap(IndicatorInstanceRef instance, Shift shift) {
    mShiftedInstance = std::move(instance);
    mShiftedInstance->setWrapper(*this);
    // Must be set before the first `addShifted`, which gives each stream the shift held here.
    mShift = shift;
    // The plain outputs go into `mStreams` before the streams of the groups, so an output has the
    // same index here as in the wrapped instance.
    for (int index = 0; index < getOutputCount(); ++index) addShifted(mShiftedInstance->getOutput(index));
    for (int index = 0; index < getTextOutputCount(); ++index)
        mTextOutputs.push_back(
            std::make_shared<ShiftedIndicatorTextOutput>(mShiftedInstance->getTextOutput(index), shift));
    for (const auto& group : mShiftedInstance->groups()) addShifted(*group);
}

IndicatorOutputRef ShiftIndicatorInstance::getOutput(int index) const {
    return index >= 0 && index < getOutputCount() ? mStreams[index] : nullptr;
}

IndicatorTextOutputRef ShiftIndicatorInstance::getTextOutput(int index) const {
    return index >= 0 && index < getTextOutputCount() ? mTextOutputs[index] : nullptr;
}

// The wrapped indicator also draws when an answer arrives, outside `update`. Its elements keep their wrappers.
const IndicatorElementCollection& ShiftIndicatorInstance::elements() const {
    const auto& current = mShiftedInstance->elements();
    if (std::ranges::equal(current, mWrappedElements)) return mElements;

    IndicatorElementCollection shifted;
    for (const auto& element : current) {
        // `mWrappedElements` and `mElements` run in parallel, original and wrapper at the same
        // index. If the originals change from A, B to B, C, then B is found at 1 and keeps its
        // wrapper; C gives index 2, the old size, where the code relies on `getElement` returning
        // null, and gets a new one.
        const auto index = std::ranges::find(mWrappedElements, element) - mWrappedElements.begin();
        const auto known = mElements.getElement(static_cast<int>(index));
        shifted.addElement(known ? known : shiftedElement(element));
    }
    mElements = std::move(shifted);
    // Replaced only after the loop, which still searches the old originals, and together with
    // `mElements`, to keep the two parallel.
    mWrappedElements.assign(current.begin(), current.end());
    return mElements;
}

void ShiftIndicatorInstance::update(bool last) {
    mShiftedInstance->update(last);
    followWrapped();
}

void ShiftIndicatorInstance::recalc() {
    mShiftedInstance->recalc();
    followWrapped();
}

void ShiftIndicatorInstance::followWrapped() {
    // An empty source counts as serial 0.
    const std::pair state(mShiftedInstance->revision(), mSource->getLength() > 0 ? mSource->getSerial(0) : 0);
    // `exchange` stores the new state and returns the previous one. A change of the wrapped
    // revision or of the serial makes the streams recalculate and raises this instance's own
    // revision; otherwise they only update.
    const bool isRewritten = std::exchange(mWrappedState, state) != state;
    if (isRewritten) ++mRevision;
    // The streams come before the groups, because the groups are built from them.
    for (const auto& stream : mStreams) isRewritten ? stream->recalc() : stream->update();
    for (const auto& group : mGroups) group->update(isRewritten ? 0 : std::numeric_limits<int>::max());
}

// The info refers back weakly, so it does not keep this instance alive. `weak_from_this` is usable
// only once a shared pointer owns the instance, which is why wrapping cannot happen in the
// constructor.
IndicatorOutputRef ShiftIndicatorInstance::addShifted(const IndicatorOutputRef& output) {
    auto info = std::make_shared<IndicatorHistoryInfo>(weak_from_this(), prices::HistorySourceType::INDIOUTPUT,
                                                       mIndicator->getName(), output->getID());
    return mStreams.emplace_back(std::make_shared<ShiftedIndicatorOutput>(output, mShift, std::move(info)));
}

void ShiftIndicatorInstance::addShifted(const IndicatorOutputGroup& group) {
    // Candle and channel groups are rebuilt on shifted streams; a group of another kind gets no
    // counterpart here.
    if (const auto* candles = dynamic_cast<const IndicatorOutputGroupCandle*>(&group)) {
        // Braces evaluate from left to right, so the streams enter `mStreams` in the order open,
        // high, low, close.
        mGroups.push_back(std::make_shared<IndicatorOutputGroupCandle>(
            group.id(), group.label(), candles->getGrouping(),
            IndicatorOutputGroupCandle::Streams{addShifted(candles->openStream()),
                                                addShifted(candles->highStream()), addShifted(candles->lowStream()),
                                                addShifted(candles->closeStream())},
            std::make_shared<IndicatorHistoryInfo>(weak_from_this(), prices::HistorySourceType::INDIGROUP,
                                                   mIndicator->getName(), group.id())));
    } else if (const auto* channel = dynamic_cast<const IndicatorOutputGroupChannel*>(&group)) {
        mGroups.push_back(std::make_shared<IndicatorOutputGroupChannel>(
            group.id(), group.label(), addShifted(channel->firstStream()), addShifted(channel->secondStream()),
            channel->fillColor(), channel->fillAlpha()));
    }
}

IndicatorElementRef ShiftIndicatorInstance::shiftedElement(const IndicatorElementRef& element) const {
    // Follows the chain of producing indicators back to the first one and takes its source. If
    // this instance runs on the output of an indicator that itself runs on bars, one step leads to
    // those bars; without a producer `mSource` stays.
    auto prices = mSource;
    for (auto producer = sourceIndicator(); producer; producer = producer->sourceIndicator())
        prices = producer->source();

    switch (element->type()) {
        case IndicatorElementType::Label:
            return std::make_shared<ShiftedIndicatorLabel>(element, mShift, prices);
        case IndicatorElementType::Line:
            return std::make_shared<ShiftedIndicatorLine>(element, mShift, prices);
        // Other kinds of element are not shifted: the wrapped instance's own object is shown.
        default:
            return element;
    }
}

}  // namespace indicators
