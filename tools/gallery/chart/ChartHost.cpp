/*
 * Sets up one chart module over a transport and makes charts that share a collection of histories.
 * createChart dresses a control and arranges for it to be enabled once a history is loaded; load
 * then asks for the bars.
 */
#include "gallery/chart/ChartHost.h"

#include "chart/host/ChartHistoryEvent.h"
#include "gallery/chart/ChartLook.h"

namespace gallery {

ChartHost::ChartHost(const base::Ports& ports, std::shared_ptr<prices::ITransport> transport,
                     std::shared_ptr<prices::IQuoteSource> quotes)
    : mTransport(transport),
      mModule(ports, mStores),
      mHistories(std::make_shared<prices::CollectionManager>(ports.loop, transport, std::move(quotes))) {
    mModule.initialize();
    mModule.component().setUseTradingSessionTransport(false);
    // The transport may be moved from here because mTransport and mHistories have already taken
    // their copies.
    mModule.component().bindTransport(std::move(transport));
    setChartOptions();
}

std::unique_ptr<chart::ChartControlImpl> ChartHost::createChart() {
    auto result = mModule.createControl(nullptr, nullptr, false);
    auto& control = *result->control();
    control.setCollectionManager(mHistories);
    dressChart(control);
    control.keep(
        control.subscribe(chart::ChartHistoryEvent::LOADED, [&control](auto&) { control.enableChart(true); }));
    return result;
}

void ChartHost::load(chart::ChartControl& control, std::string_view symbol, std::string_view barSize,
                     int barsInView) const {
    // The symbol and the bar size must be among those the transport supports; the period found is
    // dereferenced at once.
    control.loadHistory(mTransport->getSupportedInstruments()->find(symbol),
                        *mTransport->getSupportedPeriods()->find(prices::Period::fromBarSize(barSize).value()),
                        prices::PriceType::BID, {}, {}, barsInView);
}

}  // namespace gallery
