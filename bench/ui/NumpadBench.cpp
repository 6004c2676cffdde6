// From the press on a number to the painted frame with its pad, and from a key to the painted digit.
#include <benchmark/benchmark.h>

#include "BenchScreen.h"
#include "stage/PopupManager.h"
#include "stage/controls/Button.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"
#include "ui/controls/numbers/NumericPadView.h"

namespace {

using stage::make;

// As many fields as an order page has.
std::shared_ptr<stage::Group> orderPage(std::shared_ptr<ui::MobileNumberEditBox>& last) {
    // Makes five lines of two fields, ten in all. The parameter is overwritten for each field, so
    // the caller is left with the second field of the fifth line.
    auto page = make<stage::Group>();
    page->setLayout(std::make_shared<stage::VerticalLayout>());
    for (int i = 0; i < 5; ++i) {
        auto line = make<stage::Group>();
        line->setLayout(std::make_shared<stage::HorizontalLayout>());
        line->setPercentWidth(100);
        for (int j = 0; j < 2; ++j) {
            last = make<ui::MobileNumberEditBox>();
            last->setPrecision(5);
            last->setValue(1.08);
            last->setPercentWidth(100);
            line->addChild(last);
        }
        page->addChild(line);
    }
    return page;
}

// Without the release the touch stays down, and the caller has to send the end with the same touch
// number before the next tap.
void tap(bench::BenchScreen& screen, stage::Point at, bool release) {
    screen.theStage->touch({1, stage::Touch::Phase::begin, at, screen.loop.now()});
    if (release) screen.theStage->touch({1, stage::Touch::Phase::end, at, screen.loop.now()});
}

void openNumberPad(benchmark::State& state) {
    bench::BenchScreen screen;
    std::shared_ptr<ui::MobileNumberEditBox> field;
    screen.fill(orderPage(field));
    // Asked for only after fill() has run its frames, since the position on the stage depends on
    // the layout.
    const auto at = field->textInput()->localToGlobal({20, 20});
    std::vector<double> opening, sliding, typing;
    for (auto _ : state) {
        screen.loop.advance(std::chrono::milliseconds(16));
        // Times the press alone with the frame that follows it; the finger is lifted afterwards,
        // untimed.
        opening.push_back(bench::BenchScreen::timeOf([&] {
            tap(screen, at, false);
            screen.loop.frame();
        }));
        screen.theStage->touch({1, stage::Touch::Phase::end, at, screen.loop.now()});
        // Follows the pad for 15 frames, 240 ms of simulated time, and keeps the slowest, because
        // a single late frame is what shows as a jerk and an average would hide it.
        double slowest = 0;
        for (int i = 0; i < 15; ++i)
            slowest = std::max(slowest, bench::BenchScreen::timeOf([&] { screen.frames(1); }));
        sliding.push_back(slowest);
        typing.push_back(bench::BenchScreen::timeOf([&] {
            // The point is counted from the bottom edge: 1136 - 84 - 42 gives y = 1010. It hits a
            // key only while the pad is open and at rest there.
            tap(screen, {80, 1136 - 84 - 42}, true);
            screen.loop.frame();
        }));
        // The popup opened last is at the back. The cast is unchecked, so nothing else may open on
        // top of the pad before this.
        const auto popup = screen.theStage->popups().popups().back();
        std::static_pointer_cast<ui::NumericPadView>(popup)->close();
        // Lets the closing take effect, so that the next round starts from the page without a pad.
        screen.frames(2);
    }
    state.counters["median_ms"] = bench::BenchScreen::median(opening);
    state.counters["worst_ms"] = *std::ranges::max_element(opening);
    state.counters["slide_median_ms"] = bench::BenchScreen::median(sliding);  // of the slowest frame of each
    state.counters["key_median_ms"] = bench::BenchScreen::median(typing);
}
BENCHMARK(openNumberPad)->Name("ui_open_number_pad")->Unit(benchmark::kMillisecond)->Iterations(60);

}  // namespace
