/*
 * Finds the bars at which the minute, hour, weekday, month or year differs from that of the
 * previous bar with data. A LOADED or UPDATE event runs updateMarkers, which goes on after the
 * last examined bar and appends to the list. It starts over when the history, its first bar or the
 * last examined bar is no longer the same. setLevel forces that by dropping the remembered
 * history.
 */
#include "chart/axis/MarkersManager.h"

#include <utility>

#include "chart/host/ChartHistoryEvent.h"
#include "prices/history/IHistory.h"
#include "stage/Component.h"

namespace chart {
namespace {

// Ordered from fine to coarse, because getMarkerLevels cuts entries off the front by index.
constexpr MarkersManager::Choice allLevels[] = {{"Minute", MarkerLevel::MINUTE},
                                                {"Hour", MarkerLevel::HOUR},
                                                {"Day", MarkerLevel::DAY},
                                                {"Month", MarkerLevel::MONTH},
                                                {"Year", MarkerLevel::YEAR}};

int markedField(base::CivilTime time, MarkerLevel level) {
    switch (level) {
        case MarkerLevel::MINUTE:
            return time.fields().minute;
        case MarkerLevel::HOUR:
            return time.fields().hour;
        case MarkerLevel::DAY:
            return time.weekday();
        case MarkerLevel::MONTH:
            return time.fields().month;
        default:
            return time.fields().year;
    }
}

}  // namespace

MarkersManager::MarkersManager(IRuleCanvas& canvas) : mCanvas(canvas) {
    for (const auto type : {ChartHistoryEvent::LOADED, ChartHistoryEvent::UPDATE})
        mHistoryEvents += canvas.canvasComponent().subscribe(type, [this](auto&) { updateMarkers(); });
}

std::span<const MarkersManager::Choice> MarkersManager::getMarkerLevels(const prices::Period& period) {
    const std::span<const Choice> all = allLevels;
    switch (period.getUnit()) {
        using enum prices::PeriodUnit;
        case MINUTE:
            return all.subspan(period.getLength() == 1 || period.getLength() == 5 ? 1 : 2);
        case HOUR:
            return all.subspan(2);
        case DAY:
            return all.subspan(3);
        case WEEK:
        case MONTH:
            return all.subspan(4);
        default:
            return all;
    }
}

void MarkersManager::setLevel(MarkerLevel level) {
    if (std::exchange(mLevel, level) != level) mHistory.reset();
    updateMarkers();
}

void MarkersManager::updateMarkers() {
    const auto history = mCanvas.history();
    if (!history || !history->hasData(history->getFirstAvailable())) return;

    const int first = history->getFirstAvailable();
    // On the first call the remembered history is empty, so the first test decides and the initial
    // index -1 is not looked up.
    if (history != mHistory.lock() || history->getSerial(first) != mFirstSerial ||
        !history->hasData(mLastExamined) || history->getSerial(mLastExamined) != mLastExaminedSerial) {
        mMarkers.clear();
        mHistory = history;
        mFirstSerial = history->getSerial(first);
        mLastExamined = first;
    }
    int previous = markedField(history->getDate(mLastExamined), mLevel);
    for (int i = mLastExamined + 1; i < history->getLength(); ++i) {
        if (!history->hasData(i)) continue;
        const int field = markedField(history->getDate(i), mLevel);
        // Bars without data are skipped, so a change across a gap falls on the next bar that has
        // some: hours 9, 9, none, 10 at indexes 0 to 3 give marker 3.
        if (std::exchange(previous, field) != field) mMarkers.push_back(i);
        mLastExamined = i;
    }
    mLastExaminedSerial = history->getSerial(mLastExamined);
}

}  // namespace chart
