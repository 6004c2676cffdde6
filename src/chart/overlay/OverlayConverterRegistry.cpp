/*
 * Keeps one `OverlayConverter` per foreign instrument, created by the first registered history and
 * erased with the last. Registering and growing histories widen its overlay range, and
 * `recalcMainHistoryRange` renews the main side. Lookups return references or pointers into the
 * map, so they must not be kept past the unregistration of the instrument's last history.
 */
#include "chart/overlay/OverlayConverterRegistry.h"

#include <algorithm>

#include "indicators/contracts/IIndicatorInstance.h"

namespace chart {

namespace {

double overallMinimum(const prices::IHistory& history) {
    return history.getIntervalMinimum(0, history.getLength());
}
double overallMaximum(const prices::IHistory& history) {
    return history.getIntervalMaximum(0, history.getLength());
}

}  // namespace

OverlayConverterRegistry::OverlayConverterRegistry(bool isMainPriceArea, std::shared_ptr<IConverter> mainConverter,
                                                   prices::HistoryRef mainHistory)
    : mIsMainPriceArea(isMainPriceArea),
      mMainConverter(std::move(mainConverter)),
      mMainHistory(std::move(mainHistory)) {}

const OverlayConverter* OverlayConverterRegistry::find(const prices::Instrument& instrument) const {
    const auto found = mRecords.find(instrument.getName());
    return found == mRecords.end() ? nullptr : &found->second.converter;
}

const IConverter& OverlayConverterRegistry::getConverterByInstr(const prices::Instrument& instrument) const {
    if (const auto* converter = find(instrument)) return *converter;
    return *mMainConverter;
}

const IConverter& OverlayConverterRegistry::getConverter(const prices::IHistory& history) const {
    return getConverterByInstr(*history.getInstrument());
}

const IOverlayRateConverter& OverlayConverterRegistry::getRateConverter(
    const prices::Instrument& instrument) const {
    if (const auto* converter = find(instrument)) return *converter;
    // Prices pass unchanged for an instrument without a converter, the main one included.
    return mDefaultRateConverter;
}

void OverlayConverterRegistry::registerOutput(const prices::IHistory& history) {
    const auto& instrument = *history.getInstrument();
    // Outputs of the main instrument are skipped because they are already drawn in the main scale.
    // A null main history also stops here, so a record implies that there is one.
    if (!mIsMainPriceArea || !mMainHistory || instrument.getName() == mMainHistory->getInstrument()->getName())
        return;
    // An existing record is left as it is; the new one is then discarded.
    const auto [entry, isNew] =
        mRecords.try_emplace(instrument.getName(), Record{{mMainConverter, instrument.getPrecision()}});
    auto& [converter, outputs] = entry->second;
    if (isNew) {
        // The first history sets both ranges; later ones can only widen the overlay's.
        converter.setRange(overallMinimum(*mMainHistory), overallMaximum(*mMainHistory), overallMinimum(history),
                           overallMaximum(history));
    } else {
        scaleOutputConverter(history);
    }
    // Not checked for duplicates: a history registered twice is listed twice and needs two
    // unregistrations.
    outputs.push_back(&history);
}

void OverlayConverterRegistry::unregisterOutput(const prices::IHistory& history) {
    const auto entry = mRecords.find(history.getInstrument()->getName());
    if (entry == mRecords.end()) return;
    auto& outputs = entry->second.outputs;
    // Removes one registration, found by address. The range is not narrowed for the histories that
    // remain.
    if (const auto found = std::ranges::find(outputs, &history); found != outputs.end()) outputs.erase(found);
    if (outputs.empty()) mRecords.erase(entry);
}

void OverlayConverterRegistry::registerIndicatorOutputs(const indicators::IIndicatorInstance& instance) {
    for (int i = 0; i < instance.getOutputCount(); ++i) registerOutput(*instance.getOutput(i));
}

void OverlayConverterRegistry::unregisterIndicatorOutputs(const indicators::IIndicatorInstance& instance) {
    // The outputs are asked for again, so the instance must still return the same objects as when
    // it was registered. Otherwise the old pointers stay listed and keep the converter.
    for (int i = 0; i < instance.getOutputCount(); ++i) unregisterOutput(*instance.getOutput(i));
}

void OverlayConverterRegistry::scaleOutputConverter(const prices::IHistory& history) {
    // Only the instrument is looked up. Without a converter for it, as with the main instrument,
    // nothing happens.
    if (const auto entry = mRecords.find(history.getInstrument()->getName()); entry != mRecords.end())
        entry->second.converter.expandOverlayRange(overallMinimum(history), overallMaximum(history));
}

void OverlayConverterRegistry::recalcMainHistoryRange() {
    // Without records the loop never touches the main history, which may then be null.
    for (auto& [name, record] : mRecords)
        record.converter.setMainRange(overallMinimum(*mMainHistory), overallMaximum(*mMainHistory));
}

}  // namespace chart
