// The goal: the list of a drawing's dates opens in under 16 ms over 10,000 bars.
#include <benchmark/benchmark.h>

#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "mobile/chart/selectors/ChartDateSelectionController.h"
#include "prices/fakes/SampleBars.h"
#include "prices/history/HistoryBarPrice.h"
#include "shot/PaintedClient.h"
#include "shot/Scenarios.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace {

using namespace driver::literals;

// Measures opening a list of dates in two parts: filling a combo box from 10,000 bars, and showing
// its popup. The painted client is walked to the line properties once, outside the measured loops.
// Each filling makes a new controller over the same history and combo box, while the opening taps
// a combo box that was filled once beforehand.
struct DateList {
    DateList() {
        shot::walkTo("line-properties", client);
        // Without moving prices, no price work gets mixed into the times.
        client.broker.market().setMoving(false);
        client.tapText("TabTitlePosition"_text);
        auto& shown = client.control<ui::FXComboBox>("startDateCombo");
        combo = std::static_pointer_cast<ui::FXComboBox>(shown.shared_from_this());
    }

    void fill() const {
        mobile::ChartDateSelectionController dates(
            combo, history, std::make_shared<chart::ChartHorzRuleLabelFormatter>(history, nullptr));
        dates.setDate(history->getDate(9000));
        dates.initialize();
    }

    shot::PaintedClient client{"resources", *qt::DeviceScreen::find(320)};
    std::shared_ptr<prices::IHistory> history = prices::sample::barHistory(prices::sample::randomBars(10'000));
    std::shared_ptr<ui::FXComboBox> combo;
};

// Once for each date of a drawing, when its dialog opens.
void fillDateList(benchmark::State& state) {
    const DateList dates;
    for (auto _ : state) dates.fill();
}
BENCHMARK(fillDateList)->Name("app_date_list_fill")->Unit(benchmark::kMillisecond)->Iterations(100);

// From the tap to the painted list, scrolled to the chosen date.
void openDateList(benchmark::State& state) {
    DateList dates;
    dates.fill();
    for (auto _ : state) {
        dates.client.tap(*dates.combo);
        dates.client.frame();
        state.PauseTiming();
        const auto& popups = dates.client->popups().popups();
        // An open popup is not enough: the text of the combo box must be among the visible texts
        // of the topmost one, which fails if the list was not scrolled to the chosen date.
        if (popups.empty() || !std::ranges::count(dates.client.visibleTexts(*popups.back()), dates.combo->text()))
            state.SkipWithError("the list does not show the chosen date");
        dates.combo->closeList();
        // Half a simulated second passes while the timer is paused, so the work of closing is not
        // charged to the next opening.
        dates.client.advance(500);
        state.ResumeTiming();
    }
}
BENCHMARK(openDateList)->Name("app_date_list_open")->Unit(benchmark::kMillisecond)->Iterations(50);

}  // namespace
