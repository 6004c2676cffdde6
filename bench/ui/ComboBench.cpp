// What the trader waits for after a tap on a combo box of 100 entries: from the press to the painted list.
#include <benchmark/benchmark.h>

#include <vector>

#include "BenchScreen.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "stage/PopupManager.h"
#include "ui/controls/pickers/MobileComboBox.h"

namespace {

// Every round opens the list and closes it again. The library's own time covers both, so the
// figures for the opening alone are the two counters set at the end.
void openedCombo(benchmark::State& state) {
    bench::BenchScreen screen;
    screen.content->setStyleName("application");  // with the veil that lies behind popups
    auto items = std::make_shared<base::ObservableList>();
    for (int i = 0; i < 100; ++i) {
        items->add(std::make_shared<base::Record>(base::Record{{"label", "Entry " + std::to_string(i)}}));
    }
    auto combo = stage::make<ui::MobileComboBox>();
    combo->setItems(items);
    combo->setSelectedItem(items->at(50));
    combo->setWidth(300);
    screen.content->addElement(combo);
    screen.frames(5);

    auto& stage = *screen.theStage;
    std::vector<double> times;
    for (auto _ : state) {
        // A begin and an end with the same touch number and place make the tap. The loop isn't
        // advanced here, so only the work itself is timed.
        times.push_back(bench::BenchScreen::timeOf([&] {
            stage.touch({1, stage::Touch::Phase::begin, {100, 30}, stage.now()});
            stage.touch({1, stage::Touch::Phase::end, {100, 30}, stage.now()});
            stage.frame();
        }));
        // Checked outside the timed part; a tap that missed the box would otherwise count as a
        // very fast opening.
        if (stage.popups().popups().empty()) return state.SkipWithError("no list opened");
        // The next round needs a closed list, and the two frames let the closing take effect
        // untimed.
        combo->closeList();
        screen.frames(2);
    }
    state.counters["median_ms"] = bench::BenchScreen::median(times);
    state.counters["worst_ms"] = std::ranges::max(times);
}
BENCHMARK(openedCombo)->Name("ui_combo_of_100")->Unit(benchmark::kMillisecond)->Iterations(100);

}  // namespace
