/*
 * Connects an indicator with its drawn elements, timers and asynchronous requests. Drawing calls
 * find or create an element by id and type and then overwrite its properties. Finished requests
 * and timer ticks run the handler under the guard of the instance and then refresh the view, while
 * a reloaded history triggers a full recalculation instead. The callbacks hold a reference to the
 * instance while they run, because it owns this object.
 */
#include "indicators/engine/LuaIndicatorHostBridge.h"

#include <algorithm>
#include <chrono>
#include <limits>

#include "indicators/elements/IndicatorLabel.h"
#include "prices/history/IHistoryPriceBar.h"

namespace indicators {

// Finds the element or adds a new one. The cast is unchecked, so a caller must pair Element with
// the matching type.
template <class Element>
Element& LuaIndicatorHostBridge::element(int id, IndicatorElementType type) {
    auto& elements = mInstance.indicatorElements();
    auto found = elements.findElement(id, type);
    if (!found) elements.addElement(found = std::make_shared<Element>(id));
    return static_cast<Element&>(*found);
}

void LuaIndicatorHostBridge::drawLine(int id, const IndicatorLine::Segment& segment, const LineLook& look,
                                      std::string tooltip) {
    auto& line = element<IndicatorLine>(id, IndicatorElementType::Line);
    line.setSegment(segment);
    line.setLook(look);
    line.setTooltip(std::move(tooltip));
}

void LuaIndicatorHostBridge::drawLabel(int id, base::CivilTime date, double level, std::string text) {
    auto& label = element<IndicatorLabel>(id, IndicatorElementType::Label);
    label.setDate(date);
    label.setLevel(level);
    label.setText(std::move(text));
}

// A source without bars gives a default History, which callers can test for.
History LuaIndicatorHostBridge::getAskPrice() const {
    const auto* bars = dynamic_cast<const prices::IHistoryPriceBar*>(mInstance.source().get());
    return bars ? History(bars->askHistory(), isVolumeSupported()) : History();
}

History LuaIndicatorHostBridge::getBidPrice() const {
    const auto* bars = dynamic_cast<const prices::IHistoryPriceBar*>(mInstance.source().get());
    return bars ? History(bars->bidHistory(), isVolumeSupported()) : History();
}

int LuaIndicatorHostBridge::setTimer(int cookie, double seconds) {
    // The cap is 2147483, by integer division. It keeps the cast below within the range of int.
    constexpr double longest = std::numeric_limits<int>::max() / 1000;
    // Fractions are cut off: 2.9 gives 2 and 0.4 gives 1. NaN fails the comparison and gives 1 as
    // well.
    const std::chrono::seconds period(seconds >= 1 ? static_cast<int>(std::min(seconds, longest)) : 1);
    mTimers.push_back(host()->loop().every(period, [this, cookie] { onTimer(cookie); }));
    // The id is the index in mTimers.
    return static_cast<int>(mTimers.size()) - 1;
}

void LuaIndicatorHostBridge::killTimer(int id) {
    // The entry stays in the vector, since erasing it would shift the ids of later timers. Ids out
    // of range are ignored.
    if (id >= 0 && id < std::ssize(mTimers)) mTimers[id].end();
}

void LuaIndicatorHostBridge::release() {
    mTimers.clear();
    LuaHostBridge::release();
}

void LuaIndicatorHostBridge::onOperationFinished(int cookie, bool success, std::string_view message) {
    // The handler may drop the last other reference to the instance. Without this one, the lines
    // after it would use destroyed objects.
    const auto keepAlive = mInstance.shared_from_this();
    mInstance.runGuarded([&] { mHandler(cookie, success, message); });
    // Read after the handler, so that requests it has just started are taken into account.
    mInstance.setLoading(isLoadingHistory());
    mInstance.updateView();
}

void LuaIndicatorHostBridge::onHistoryReloaded() {
    const auto keepAlive = mInstance.shared_from_this();
    mInstance.recalc();
    mInstance.updateView();
}

void LuaIndicatorHostBridge::onTimer(int cookie) {
    const auto keepAlive = mInstance.shared_from_this();
    bool needsRepaint = true;  // also after a failure, which changes the status
    mInstance.runGuarded([&] { needsRepaint = mHandler(cookie, true, ""); });
    if (needsRepaint) mInstance.updateView();
}

}  // namespace indicators
