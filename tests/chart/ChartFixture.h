// A whole chart on a test stage of 640 x 500, set up as the application does it, over a transport and a quote
// source that the test drives.
//
//     load(prices::sample::randomBars(300));
//     auto rsi = addIndicator("RSI");
//     stage.drag(canvas(), {80, 0});
#pragma once

#include <gtest/gtest.h>

#include "base/LocalStore.h"
#include "base/fakes/FolderResources.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControlModule.h"
#include "chart/control/ChartStyles.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "chart/frames/PriceUtils.h"
#include "chart/host/DefaultApplication.h"
#include "chart/host/ITradingProperties.h"
#include "config/options/Options.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/registry/IndicatorFactory.h"
#include "prices/fakes/FakeQuoteSource.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/fakes/SampleBars.h"
#include "stage/TestStage.h"

namespace chart {

// Every service is absent until the test supplies it.
struct TestApplication : DefaultApplication, ITradingProperties {
    net::ITradingTransportProvider* transportProvider() override { return connection; }
    IDialogsManager* dialogsManager() override { return dialogs; }
    IInstrumentsSubscription* instrumentsSubscription() override { return subscription; }
    model::FXDataModel* dataModel() override { return model; }
    ITradingProperties* tradingProperties() override { return this; }
    bool isVolumeSupported() const override { return true; }

    // Plain pointers that own nothing: a test must keep each service alive for as long as the
    // chart can ask for it.
    net::ITradingTransportProvider* connection = nullptr;
    IDialogsManager* dialogs = nullptr;
    IInstrumentsSubscription* subscription = nullptr;
    model::FXDataModel* model = nullptr;
};

// After construction the chart has its settings but no bars, and it is not on the stage yet.
// `load` is the usual next step; `quote`, and `addIndicator` without a source, work from the
// chart's history and so come after it.
class ChartFixture : public testing::Test {
protected:
    using Bars = prices::sample::Bars;

    // The order matters: texts and styles are in place before the module starts, and the cell
    // sizes are set after the module's own setup but before the chart is made. The fixed cells of
    // 80 x 60 keep expected positions independent of the option defaults.
    ChartFixture() {
        base::ResourceManager::instance().load(resources);
        addChartStyles(stage.styles);
        module.initialize();
        module.component().setUseTradingSessionTransport(false);
        module.component().bindTransport(transport);
        config::Options::setValue(ChartOptionId::HorzCellSize, 80);
        config::Options::setValue(ChartOptionId::VertCellSize, 60);
        createChart();
    }

    // It is displayed by the first `load`, so that a test can change its settings before.
    void createChart() {
        // `chart` owns the result and `control` only points into it. A second call replaces both,
        // so references taken from the former chart must not be used afterwards.
        chart = module.createControl(nullptr, nullptr, false);
        control = chart->control().get();
        control->setHostApplication(application);
        control->setCollectionManager(manager);
        auto& settings = control->settings();
        for (const auto id : {ChartViewSettings::SHOW_CURSOR, ChartViewSettings::SHOW_RULE_UNITS})
            settings.setBoolean(id, false);
        settings.setShowMarketPrice(true);
        settings.showLabel = settings.wrapLegendLabel = settings.isHistoryExtendable = true;
        settings.autoScaleIndicators = false;
        settings.defaultHistoryDepth = 120;
    }

    // Only asks for the bars; nothing arrives until the test lets the transport answer. Use it
    // instead of `load` to look at the chart while it waits, or to answer in some other way.
    void request(std::string_view period = "m1", std::string_view instrument = "EUR/USD", int barsInView = 70) {
        // A control that already has a stage is not shown again, so later requests reuse the view.
        if (!control->stage()) stage.show(chart->view());
        control->loadHistory(transport->instruments.find(instrument), transport->period(period),
                             prices::PriceType::BID, {}, {}, barsInView);
    }
    void load(const Bars& bars, std::string_view period = "m1", std::string_view instrument = "EUR/USD") {
        // Requests left over from earlier calls are dropped first, so that the answer below meets
        // only what this call has asked for.
        transport->waiting.clear();
        request(period, instrument);
        transport->answer(bars);
        control->enableChart(true);
        stage.settle();
    }
    void load(int count = 300) { load(prices::sample::randomBars(count)); }

    // A live quote for the last bar, or for one that many minutes later. The chart has shown it on return.
    void quote(double bid, int minutesLater = 0) {
        // The time counts from the start of the last bar, and the extra second below puts the
        // quote inside a bar instead of on its edge. With m1 bars and a last bar at 10:05,
        // `minutesLater` of 2 sends 10:07:01, which belongs to a later bar. The history must not
        // be empty, as the index would be -1.
        const auto time = history().getDate(history().getLength() - 1) + std::chrono::minutes(minutesLater);
        quotes->send(history().getInstrument()->getName(), time + std::chrono::seconds(1), bid, bid + 0.0002);
        // Simulated time has to pass before the frame, so that work the chart has put off for up
        // to half a second is done when it is drawn.
        stage.loop.advance(std::chrono::milliseconds(500));
        stage.frame();
    }

    // With its default parameters. An oscillator gets a new area unless one is given.
    IndicatorElementRef addIndicator(std::string_view id, prices::HistoryRef source = {},
                                     ChartArea* area = nullptr) {
        // An unknown id throws, while an instance that cannot be created gives a null result, so a
        // test should check the element before using it.
        const auto profile = indicators::IndicatorFactory::getInst().findIndicator(id);
        if (!profile) throw std::runtime_error("no such indicator");
        if (!source) {
            // A source given by the caller is used as it is. Otherwise the chart's history is
            // converted to what the profile requires: whole bars, or closing prices alone.
            const bool needsBars = profile->getRequiredSource() == indicators::RequiredSource::BAR;
            source = PriceUtils::convertHistory(control->getHistory(),
                                                needsBars ? prices::HistoryInfo::BAR : prices::HistoryInfo::CLOSE);
        }
        const auto instance = profile->createInstance(source, control->brelixHost(), {});
        if (!instance.ok()) return nullptr;
        auto element = std::make_shared<IndicatorElement>(instance.value());
        element->setShowLegend(true);
        // An explicit area wins even for an oscillator. When a new area is wanted, the price area
        // is still passed along with the flag.
        const bool newArea = !area && profile->getType() == indicators::IndicatorType::OSCILLATOR;
        control->addIndicator(element, area ? area : &priceArea(), newArea);
        return element;
    }

    // A drawing with the default look; `place` fills in its dates and rates.
    template <class Element, class Settings, class Place>
    std::shared_ptr<Element> addDrawing(Place place, ChartArea* area = nullptr) {
        auto settings = std::make_shared<Settings>();
        settings->loadDefaults();
        // Runs after the defaults are loaded, so what it sets wins, and before the element
        // receives the settings, so the element starts with its final dates and rates.
        place(*settings);
        auto element = std::make_shared<Element>();
        element->setSettings(settings);
        elements().addElement(area ? *area : priceArea(), element);
        return element;
    }

    ChartArea& priceArea() const { return *control->getPriceArea(); }
    // `at` throws for an index that has no area, which fails the test instead of reading past the
    // end.
    ChartArea& area(std::size_t index) const { return *control->getAreas().at(index); }
    ChartCanvas& canvas(std::size_t index = 0) const { return area(index).getCanvas(); }
    IConverter& converter(std::size_t index = 0) const { return *canvas(index).converter(); }
    XFrame& window() const { return *priceArea().xframe(); }
    prices::IHistory& history() const { return *control->getHistory(); }
    ChartElementsManager& elements() const { return control->elementsManager(); }
    // Takes a bar index and a value in the units of that area's scale. The converter yields a
    // point on the canvas, which is then moved to stage coordinates for use with the pointer.
    base::Point pointOf(double bar, double value, std::size_t area = 0) const {  // on the stage
        return canvas(area).localToGlobal(converter(area).toScreen({bar, value}));
    }

    // The order of the members is part of the setup: each is built from those above it and
    // destroyed before them. The stage therefore comes first and outlives the chart and the
    // module.
    stage::TestStage stage{{.width = 640, .height = 500}};
    base::FolderResources resources;
    base::Ports ports{stage.loop, stage.ports.http,     stage.ports.sockets, stage.ports.files, stage.ports.secrets,
                      resources,  stage.ports.measurer, stage.device,        stage.device};
    base::LocalStore stores{ports.files};
    std::shared_ptr<TestApplication> application = std::make_shared<TestApplication>();
    std::shared_ptr<prices::FakeTransport> transport = std::make_shared<prices::FakeTransport>();
    std::shared_ptr<prices::FakeQuoteSource> quotes = std::make_shared<prices::FakeQuoteSource>();
    // Shares the transport and the quote source with the test, so what the test answers or sends
    // reaches the chart through this manager.
    std::shared_ptr<prices::CollectionManager> manager =
        std::make_shared<prices::CollectionManager>(stage.loop, transport, quotes);
    ChartControlModule module{ports, stores, application};
    std::unique_ptr<ChartControlImpl> chart;
    ChartControl* control = nullptr;
};

}  // namespace chart
