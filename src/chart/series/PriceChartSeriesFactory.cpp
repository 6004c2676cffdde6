/*
 * Makes a series over a history, picks its type from the mode, the period unit or the output's
 * line type, and fills in its look. Fields that follow an option are bound in `SeriesBindings`,
 * which is reached through the current context and holds the series weakly. A change of the option
 * writes the field first and then sends the change event, so listeners already read the new look.
 * Overlay and indicator series take their looks from the given settings or output instead, without
 * a binding.
 */
#include "chart/series/PriceChartSeriesFactory.h"

#include <vector>

#include "base/Context.h"
#include "base/EventDispatcher.h"
#include "chart/options/ChartOptionId.h"
#include "chart/series/SeriesLooks.h"
#include "config/options/Options.h"
#include "indicators/outputs/IndicatorOutputGroupCandle.h"

namespace chart {
namespace {

using config::Options;

// Passes each index on to the output unchanged, so the series must be indexed like that output. It
// shares ownership of the output.
class IndicatorOutputCustomization final : public IPeriodOutputCustomization {
public:
    explicit IndicatorOutputCustomization(indicators::IndicatorOutputRef output) : mOutput(std::move(output)) {}

    bool hasColor(int period) const override { return mOutput->isPeriodColorDefined(period); }
    base::Colour getColor(int period) const override { return mOutput->getPeriodColor(period); }
    bool getBreak(int period) const override { return mOutput->getBreak(period); }

private:
    indicators::IndicatorOutputRef mOutput;
};

// The fields of series that follow an option. It does not keep a series alive.
class SeriesBindings : public base::EventDispatcher {
public:
    static SeriesBindings& instance() { return base::Context::current().get<SeriesBindings>(); }

    // Sets the field now and at every change of the option.
    template <class Series, class Owner, class Field>
    void bind(const std::shared_ptr<Series>& series, Field Owner::* field, std::string_view option) {
        // Captures the member pointer and the option's name but not the series, which would
        // otherwise be kept alive by its own binding. The cast holds because the function is
        // stored with the series it was made for. The name is only a view, so its text must
        // outlive the binding.
        const auto apply = [field, option](ChartSeries& target) {
            read(option, static_cast<Series&>(target).*field);
        };
        // The first value is set without an event; only later changes are reported.
        apply(*series);
        // Bindings of destroyed series are cleared out here, at the next bind, and until then they
        // are merely skipped.
        std::erase_if(mBindings, [](const Binding& each) { return each.series.expired(); });
        mBindings.push_back({series, option, apply});
    }

    void release(const ChartSeries& series) {
        // An expired binding locks to null and so matches no series. All fields of the series are
        // released together and keep their last values.
        std::erase_if(mBindings, [&](const Binding& each) { return each.series.lock().get() == &series; });
    }

private:
    struct Binding {
        std::weak_ptr<ChartSeries> series;
        std::string_view option;
        std::function<void(ChartSeries&)> apply;
    };

    // The type of the bound field selects how the option is read; a field of another type needs
    // its own overload.
    static void read(std::string_view option, base::Colour& field) { field = Options::getUint(option); }
    static void read(std::string_view option, bool& field) { field = Options::getBoolean(option); }

    void onOptionChanged(std::string_view option) {
        const auto bindings = mBindings;  // a listener may make or release series
        for (const auto& binding : bindings) {
            // The lock keeps the series alive during the update and the event, even if a listener
            // drops the last other reference.
            const auto series = binding.series.lock();
            if (!series || binding.option != option) continue;
            binding.apply(*series);
            dispatch(ChartSeriesEvent(*series));
        }
    }

    std::vector<Binding> mBindings;
    // Declared after `mBindings`, so it is destroyed before the vector that its listener uses.
    base::Subscription mOptionChanges =
        Options::addOptionChangedListener([this](auto& event) { onOptionChanged(event.optionId()); });
};

// Every type other than BID gets the ask colour.
std::string_view priceLineOption(prices::PriceType type) {
    return type == prices::PriceType::BID ? ChartOptionId::BidColor : ChartOptionId::AskColor;
}

template <class Series>
std::shared_ptr<Series> seriesOver(prices::HistoryRef history) {
    auto series = std::make_shared<Series>();
    series->history = std::move(history);
    return series;
}

std::shared_ptr<LineChartSeries> lineOver(prices::HistoryRef history, base::Colour colour, double width) {
    auto line = seriesOver<LineChartSeries>(std::move(history));
    line->color = colour;
    line->width = width;
    return line;
}

// Null for the modes that draw lines.
std::shared_ptr<CandleChartSeriesBase> barsOver(const prices::HistoryRef& history, ChartMode mode) {
    if (mode == ChartMode::BAR) return seriesOver<CandleBarChartSeries>(history);
    return mode == ChartMode::CANDLE ? seriesOver<CandleChartSeries>(history) : nullptr;
}

}  // namespace

using SeriesRef = PriceChartSeriesFactory::SeriesRef;

base::Subscription PriceChartSeriesFactory::addSeriesListener(std::function<void(ChartSeriesEvent&)> listener) {
    return SeriesBindings::instance().subscribe(ChartSeriesEvent::CHANGE, std::move(listener));
}

base::Colour PriceChartSeriesFactory::getPriceLineColor(prices::PriceType type) {
    return Options::getUint(priceLineOption(type));
}

SeriesRef PriceChartSeriesFactory::createPriceSeries(HistoryRef history, ChartMode mode) {
    const auto side = history->getPriceType();
    // Ticks become a line of width 2 whatever the mode, so this test comes before the choice of
    // bars.
    if (history->getGrouping().getUnit() == prices::PeriodUnit::TICK)
        return lineOver(history, getPriceLineColor(side), 2);

    auto& bindings = SeriesBindings::instance();
    // Both bar types share the base that holds the two colours, so one pair of bindings serves
    // either.
    if (const auto bars = barsOver(history, mode)) {
        bindings.bind(bars, &CandleChartSeriesBase::ascendingColor, ChartOptionId::AscCandleColor);
        bindings.bind(bars, &CandleChartSeriesBase::descendingColor, ChartOptionId::DescCandleColor);
        return bars;
    }
    // LINE, OHLC_LINE and TABLE all arrive here, since `barsOver` returns null for each of them.
    const auto lines = seriesOver<OHLCLineChartSeries>(history);
    bindings.bind(lines, &OHLCLineChartSeries::closeColor, priceLineOption(side));
    bindings.bind(lines, &OHLCLineChartSeries::highColor, ChartOptionId::HighLineColor);
    bindings.bind(lines, &OHLCLineChartSeries::lowColor, ChartOptionId::LowLineColor);
    bindings.bind(lines, &OHLCLineChartSeries::showHigh, ChartOptionId::ShowHighLine);
    bindings.bind(lines, &OHLCLineChartSeries::showLow, ChartOptionId::ShowLowLine);
    return lines;
}

SeriesRef PriceChartSeriesFactory::createOverlaySeries(const OverlayLook& look, HistoryRef history,
                                                       ChartMode mode) {
    // `asLine` takes precedence over the mode.
    if (look.asLine) return lineOver(history, look.lineColor, look.lineWidth);
    if (const auto bars = barsOver(history, mode)) {
        bars->ascendingColor = look.ascendingColor;
        bars->descendingColor = look.descendingColor;
        return bars;
    }
    // The look has no say about highs and lows, so `showHigh` and `showLow` keep their default of
    // true.
    const auto lines = seriesOver<OHLCLineChartSeries>(history);
    lines->closeColor = look.closeColor;
    lines->highColor = look.highColor;
    lines->lowColor = look.lowColor;
    return lines;
}

// Line types other than BAR and DOT become a line, the only one of the three to take the output's
// style. Bars take no width.
SeriesRef PriceChartSeriesFactory::createIndicatorSeries(const indicators::IndicatorOutputRef& output) {
    SeriesRef series;
    if (output->getLineType() == indicators::LineType::BAR) {
        const auto bars = seriesOver<BarChartSeries>(output);
        bars->color = output->getColor();
        series = bars;
    } else if (output->getLineType() == indicators::LineType::DOT) {
        const auto dots = seriesOver<DotChartSeries>(output);
        dots->color = output->getColor();
        dots->width = output->getWidth();
        series = dots;
    } else {
        const auto line = lineOver(output, output->getColor(), output->getWidth());
        line->style = output->getStyle();
        series = line;
    }
    // Set for all three types, so that colours and breaks of single periods come from the output.
    series->periodCustomization = std::make_shared<IndicatorOutputCustomization>(output);
    return series;
}

SeriesRef PriceChartSeriesFactory::createIndicatorCandleGroupSeries(
    const std::shared_ptr<indicators::IndicatorOutputGroupCandle>& group, ChartMode mode) {
    auto series = createPriceSeries(group, mode);
    // The open stream alone answers for the colours and breaks of the whole group.
    series->periodCustomization = std::make_shared<IndicatorOutputCustomization>(group->openStream());
    return series;
}

SeriesRef PriceChartSeriesFactory::createVolumeSeries(HistoryRef history) {
    const auto bars = seriesOver<BarChartSeries>(std::move(history));
    SeriesBindings::instance().bind(bars, &BarChartSeries::color, ChartOptionId::VolumeColor);
    return bars;
}

void PriceChartSeriesFactory::releaseSeries(const ChartSeries& series) {
    SeriesBindings::instance().release(series);
}

}  // namespace chart
