/*
 * Keeps the price lines of an area in step with the chart's settings. `update` can run at any
 * time: it compares each setting with the line that exists and adds or removes only the
 * difference. A host's price first switches its setting, which leads back to `update`, and only
 * then reaches the line. Changes that a line reports travel the other way, through
 * `onCustomPriceChange` to the registered listeners.
 */
#include "chart/control/PriceLines.h"

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/prices/CustomPrice.h"

namespace chart {

namespace {
// The order of the table must follow the codes of the types, which also index `mCustomPrices`.
std::string_view customPriceSetting(CustomPriceType type) {
    constexpr std::string_view settings[] = {"_showCustomPrice", "_showStopPrice", "_showLimitPrice"};
    return settings[code(type)];
}
}  // namespace

void PriceLines::finalize() {
    mMarketPrice.reset();
    for (auto& line : mCustomPrices) {
        // The slot is emptied first, while the exchanged pointer keeps the line alive for the
        // call.
        if (line) std::exchange(line, nullptr)->removePriceListener(this);
    }
}

void PriceLines::update() {
    if (!mArea.chartCtrl() || !mArea.history()) return;
    const bool isSimpleChart = mArea.chartCtrl()->settings().getBoolean(IS_SIMPLE_CHART);
    // Until the history can be shown the lines stay as they are; a simple chart goes on
    // regardless.
    if (!mArea.getCanvas().canShowHistory() && !isSimpleChart) return;
    updateMarketPrice(isSimpleChart);
    for (const auto type : {CustomPriceType::ENTRY, CustomPriceType::STOP, CustomPriceType::LIMIT})
        updateCustomLine(type);
}

void PriceLines::updateMarketPrice(bool isSimpleChart) {
    auto& control = *mArea.chartCtrl();
    if (!control.settings().showMarketPrice()) {
        if (mMarketPrice) control.elementsManager().removeElement(mArea, std::exchange(mMarketPrice, nullptr));
        return;
    }
    // The market price is the main one only while no entry price is shown.
    const bool isMainPrice = !control.settings().getBoolean(customPriceSetting(CustomPriceType::ENTRY));
    if (!mMarketPrice) {
        mMarketPrice =
            isSimpleChart ? std::make_shared<MarketPriceExt>(isMainPrice) : std::make_shared<MarketPrice>();
        control.elementsManager().addElement(mArea, mMarketPrice);
        // The overlay's axis may be older than this line, and its label could not be attached
        // then.
        mArea.overlayRules().createOverlayLabels();
    }
    // Repeated on each update, so that an existing line follows a replaced history.
    mMarketPrice->setElementHistory(mArea.history());
    if (auto* captioned = dynamic_cast<MarketPriceExt*>(mMarketPrice.get())) captioned->setIsMainPrice(isMainPrice);
}

void PriceLines::updateCustomLine(CustomPriceType type) {
    auto& control = *mArea.chartCtrl();
    auto& line = mCustomPrices[code(type)];
    const bool wanted = control.settings().getBoolean(customPriceSetting(type));
    if (wanted && !line) {
        line = std::make_shared<CustomPrice>(type);
        line->addPriceListener(this);
        control.elementsManager().addElement(mArea, line);
    } else if (!wanted && line) {
        line->removePriceListener(this);
        control.elementsManager().removeElement(mArea, std::exchange(line, nullptr));
    }
}

void PriceLines::draw() {
    if (mMarketPrice) mMarketPrice->draw();
    for (const auto& line : mCustomPrices) {
        if (line) line->draw();
    }
}

void PriceLines::updateCustomPrice(CustomPriceType type, bool isBid, double price) {
    if (!mArea.chartCtrl()) return;
    mArea.chartCtrl()->settings().setBoolean(customPriceSetting(type), price != 0);  // its listener calls `update`
    // A price of 0 has switched the setting off, so the line is gone and nothing is passed on.
    // With 1.25 the line was created by the call above, if it was missing, and now gets its value.
    if (const auto line = mCustomPrices[code(type)]) line->updatePrice(isBid, price);
}

void PriceLines::addCustomPriceListener(ICustomPriceListener* listener) {
    if (!mListeners.contains(listener)) mListeners.add(listener);
}

void PriceLines::onCustomPriceChange(CustomPriceType type, double price) {
    mListeners.notify([&](ICustomPriceListener& listener) { listener.onCustomPriceChange(type, price); });
}

}  // namespace chart
