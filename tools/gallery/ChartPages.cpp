// Live charts of the practice broker's market: each kind of series, indicators, and every kind of drawing.
#include <utility>

#include "chart/control/ChartCanvas.h"
#include "chart/elements/PropertiesDialogsManager.h"
#include "chart/host/ChartHistoryEvent.h"
#include "gallery/Page.h"
#include "gallery/chart/ChartHost.h"
#include "gallery/chart/MarketPrices.h"
#include "gallery/chart/SampleElements.h"
#include "mobile/chart/dialogs/ChartDialogs.h"
#include "stage/Stage.h"

namespace gallery {
namespace {

// One row of the page: what to load, how to draw it and what to put on it afterwards.
struct ChartSample {
    std::string_view symbol, barSize;
    chart::ChartMode mode;
    double height;  // at density 320
    // A plain function pointer, which a lambda without captures converts to, so the table below
    // can be constexpr.
    void (*decorate)(chart::ChartControl&);
};

// Callbacks in LiveCharts keep references to these entries, so the table must live as long as the
// program, as it does at namespace scope.
constexpr ChartSample chartSamples[] = {
    {"EUR/USD", "m15", chart::ChartMode::CANDLE, 980,
     [](chart::ChartControl& control) {
         for (const auto* id : {"BB", "MVA", "MACD", "RSI"}) addIndicator(control, id);
     }},
    {"USD/JPY", "m5", chart::ChartMode::BAR, 560,
     [](chart::ChartControl& control) {
         for (const auto add : {addLines, addRectangle, addEllipse, addArrow}) add(control);
     }},
    {"GBP/USD", "m1", chart::ChartMode::LINE, 560,
     [](chart::ChartControl& control) {
         for (const auto add : {addRetracement, addExpansion}) add(control);
     }},
};

// The charts share one host, which needs the ports of the stage.
class LiveCharts final : public stage::Group {
public:
    LiveCharts() {
        auto column = std::make_shared<stage::VerticalLayout>();
        column->setGap(scaled(24));
        setLayout(column);
        setPercentWidth(100);
    }
    // Runs before the members are destroyed, so the host still exists while the charts are
    // finalized.
    ~LiveCharts() override {
        for (const auto& each : mCharts) each->finalize();
    }

protected:
    // The host is made here and not in the constructor because stage() has to supply the loop and
    // the ports.
    void createChildren() override {
        Group::createChildren();
        const auto market = std::make_shared<MarketPrices>(stage()->loop());
        mHost.emplace(stage()->ports(), market, market);
        for (const auto& sample : chartSamples) add(sample);
        mobile::installChartDialogs(stage()->styles());
        const auto buttons = row();
        buttons->addChild(dialogButton("Rectangle dialog", chart::ElementType::RECTANGLE));
        buttons->addChild(dialogButton("Ellipse dialog", chart::ElementType::ELLIPSE));
        // The buttons are built last but inserted at index 0, which puts them above the charts.
        addChildAt(buttons, 0);
    }

private:
    // Opens the chart library's own dialog for the shape of that type.
    std::shared_ptr<stage::Button> dialogButton(std::string label, const chart::ElementType& type) {
        auto button = stage::make<stage::Button>();
        button->setLabel(std::move(label));
        // The type is captured by reference, so the argument must outlive the button; a temporary
        // would dangle. Each matching element on any chart gets its dialog, as the loops don't
        // stop at the first one.
        keep(button->subscribe(stage::click, [this, &type](base::Event&) {
            for (const auto& each : mCharts) {
                for (const auto& element : each->control()->elementsManager().getAllElements()) {
                    if (element->type() == type)
                        chart::PropertiesDialogsManager::showPropertiesDialog(*element,
                                                                              element->area()->elementCanvas());
                }
            }
        }));
        return button;
    }

    void add(const ChartSample& sample) {
        const auto control = mCharts.emplace_back(mHost->createChart())->control();
        // The percentage is cleared so that the fixed height of the next line counts.
        control->setPercentHeight({});
        control->setHeight(scaled(sample.height));
        addChild(control);

        // The drawings are placed by what the chart shows, so they wait for its first paint.
        control->keep(control->subscribe(chart::ChartHistoryEvent::LOADED,
                                         [&sample, &chart = *control, first = true](auto&) mutable {
                                             // True for the first LOADED event only. A later load
                                             // would otherwise put the same indicators and
                                             // drawings on the chart again.
                                             if (std::exchange(first, false))
                                                 chart.callLater([&] { sample.decorate(chart); });
                                         }));
        // Loading is put off until after the subscription above is in place, so the first LOADED
        // event can't be missed. The mode is set before the data is asked for.
        control->callLater([this, &sample, &chart = *control] {
            chart.setChartMode(sample.mode);
            mHost->load(chart, sample.symbol, sample.barSize, 40);
        });
    }

    // Empty until createChildren fills it. It is declared before the charts so that it is
    // destroyed after them.
    std::optional<ChartHost> mHost;
    std::vector<std::unique_ptr<chart::ChartControlImpl>> mCharts;
};

}  // namespace

// The charts are made when the section is filled, so a gallery narrowed to another title never
// creates them.
void addChartSections(Sections& sections) {
    sections.push_back({"Charts", [](stage::Group& column) { column.addChild(stage::make<LiveCharts>()); }});
}

}  // namespace gallery
