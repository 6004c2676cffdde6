/*
 * Ties each price field to the getter, raw array, name and tick alignment that a bar history has
 * for it, and forwards reads there. One constant table holds these ties, and both the lookup by id
 * and the methods of the wrapper go through it. The table is indexed by the enum's value, so the
 * two must change together.
 */
#include "indicators/fields/HistoryTickWrapper.h"

#include <algorithm>
#include <array>

#include "indicators/BrelixResourceId.h"
#include "indicators/contracts/IndicatorHistoryInfo.h"
#include "prices/history/IHistoryBarRaw.h"
#include "prices/history/MaxMinCache.h"

namespace indicators {

namespace {

using prices::HistoryInfo;
using prices::IHistoryBar;
using prices::IHistoryBarRaw;
using prices::TickPeriodAlign;

// The two member pointers serve the two ways of reading: `value` for a single period, `raw` for
// the whole array.
struct FieldRow {
    std::string_view id;
    std::string_view nameId;
    double (IHistoryBar::*value)(int) const;
    const prices::RawValues& (IHistoryBarRaw::*raw)() const;
    TickPeriodAlign align = TickPeriodAlign::Middle;
};

// In the order of PriceField.
constexpr std::array<FieldRow, 7> fieldRows{{
    {HistoryInfo::SOURCE_OPEN, BrelixResourceId::BrelixHistoryOpen, &IHistoryBar::getOpen,
     &IHistoryBarRaw::getOpenRaw, TickPeriodAlign::Open},
    {HistoryInfo::SOURCE_HIGH, BrelixResourceId::BrelixHistoryHigh, &IHistoryBar::getHigh,
     &IHistoryBarRaw::getHighRaw},
    {HistoryInfo::SOURCE_LOW, BrelixResourceId::BrelixHistoryLow, &IHistoryBar::getLow, &IHistoryBarRaw::getLowRaw},
    {HistoryInfo::SOURCE_CLOSE, BrelixResourceId::BrelixHistoryClose, &IHistoryBar::getClose,
     &IHistoryBarRaw::getCloseRaw, TickPeriodAlign::Close},
    {HistoryInfo::SOURCE_TYPICAL, BrelixResourceId::BrelixHistoryTypical, &IHistoryBar::getTypical,
     &IHistoryBarRaw::getTypicalRaw},
    {HistoryInfo::SOURCE_MEDIAN, BrelixResourceId::BrelixHistoryMedian, &IHistoryBar::getMedian,
     &IHistoryBarRaw::getMedianRaw},
    {HistoryInfo::SOURCE_WEIGHTED, BrelixResourceId::BrelixHistoryWeighted, &IHistoryBar::getWeighted,
     &IHistoryBarRaw::getWeightedRaw},
}};

// There is no range check, so a field added to PriceField needs its row at the same position.
const FieldRow& rowOf(PriceField field) { return fieldRows[static_cast<int>(field)]; }

}  // namespace

std::optional<PriceField> priceFieldFromId(std::string_view id) {
    const auto found = std::ranges::find(fieldRows, id, &FieldRow::id);
    if (found == fieldRows.end()) return std::nullopt;
    // The position in the table is the enum's value: SOURCE_LOW is found at offset 2, which is
    // PriceField::low.
    return static_cast<PriceField>(found - fieldRows.begin());
}

// The bars must not be null. The pointer is copied to the base, not moved, because the
// initialisers after it still read through it.
HistoryTickWrapper::HistoryTickWrapper(std::shared_ptr<IHistoryBar> bars, PriceField field)
    : HistoryAdapter(bars), mBars(*bars), mField(field), mInfo(createWrapperInfo(*bars, rowOf(field).id)) {}

std::shared_ptr<HistoryInfo> HistoryTickWrapper::createWrapperInfo(const prices::IHistory& history,
                                                                   std::string_view fieldId) {
    using enum prices::HistorySourceType;
    const auto& info = history.info();
    if (info.sourceType() != INDIGROUP) return std::make_shared<HistoryInfo>(PRICE, fieldId);
    // The group's sub-id goes in front, so that equal fields of two groups stay apart: "GROUP" and
    // "close" give "GROUP.close".
    return std::make_shared<IndicatorHistoryInfo>(IndicatorHistoryInfo::instanceOf(history), INDIGROUP,
                                                  info.sourceId(), info.sourceSubId() + "." + std::string(fieldId));
}

std::string HistoryTickWrapper::getName() const {
    // Relies on typical, median and weighted standing last in PriceField. For these three even the
    // full name is built from the short name of the bars.
    const bool isDerivedPrice = mField >= PriceField::typical;
    return isDerivedPrice ? getShortName() : kernelText(rowOf(mField).nameId, {mBars.getName()});
}

std::string HistoryTickWrapper::getShortName() const {
    return kernelText(rowOf(mField).nameId, {mBars.getShortName()});
}

double HistoryTickWrapper::getIntervalMinimum(int first, int end) const {
    // The cache lives for this one call, so it cannot go stale when the bars change, but nothing
    // is saved for the next call either.
    return prices::MaxMinCache(*this).getIntervalMinimum(first, end);
}

double HistoryTickWrapper::getIntervalMaximum(int first, int end) const {
    return prices::MaxMinCache(*this).getIntervalMaximum(first, end);
}

double HistoryTickWrapper::getTick(int period) const { return (mBars.*rowOf(mField).value)(period); }

TickPeriodAlign HistoryTickWrapper::getTickAlign() const { return rowOf(mField).align; }

const prices::RawValues& HistoryTickWrapper::getTicksRaw() const {
    // A bar history need not offer raw arrays. The cast then gives null, and the shared empty
    // array is returned.
    const auto* raw = dynamic_cast<const IHistoryBarRaw*>(&mBars);
    return raw ? (raw->*rowOf(mField).raw)() : prices::noRawValues;
}

const prices::RawValues& HistoryTickWrapper::getVolumeRaw() const {
    const auto* raw = dynamic_cast<const IHistoryBarRaw*>(&mBars);
    return raw ? raw->getVolumeRaw() : prices::noRawValues;
}

}  // namespace indicators
