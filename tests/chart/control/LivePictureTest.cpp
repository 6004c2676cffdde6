// At any moment the chart shows what a full repaint in the same view would show, whatever has changed its prices.
#include <gmock/gmock.h>

#include <algorithm>
#include <iterator>
#include <random>

#include "chart/ChartFixture.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/settings/LineSettings.h"

namespace chart {
namespace {

using namespace std::chrono_literals;
namespace sample = prices::sample;
using Lines = std::vector<std::string>;

struct LivePicture : ChartFixture {
    LivePicture() {
        // The newest 300 of the 900 bars are shown, so 600 older ones are left for later requests.
        // The members further down are initialized before this body runs, which is why it can use
        // market.
        load(Bars(market.end() - 300, market.end()));
        addDrawing<GeneralLine, LineSettings>([this](LineSettings& line) {
            const auto last = history().getDate(299);
            line.startDate = last - 30min, line.startRate = lastClose();
            line.endDate = last + 5min, line.endRate = lastClose() + 0.001;  // its end lies beyond the newest bar
            line.isStartExtended = true;
        });
    }

    double lastClose() const { return PriceUtils::getLatestPrice(history()); }
    // Within 20 steps of 0.00002, so at most 0.0004 from the newest price. The cast comes before
    // the subtraction because the generator's numbers are unsigned, and 5 - 20 would wrap around.
    double randomPrice() { return lastClose() + (static_cast<int>(random() % 41) - 20) * 0.00002; }
    base::CivilTime lastDate() const { return history().getDate(history().getLength() - 1); }

    // Every command with its place on the chart, regardless of the order.
    Lines picture() const {
        Lines lines;
        if (const auto snapshot = control->snapshot()) collect(snapshot->image.picture->root, {}, lines);
        // The set_difference calls in expectTruth need sorted lists.
        std::ranges::sort(lines);
        return lines;
    }
    // Adds up the offsets of nested layers, so a node at (10, 5) inside one at (100, 20) is listed
    // at (110, 25). A layer that moves with an unchanged drawing thus changes the lines too.
    static void collect(const base::Picture::Node& node, base::Point outer, Lines& lines) {
        const base::Point origin = outer + base::Point{node.layer.place.tx, node.layer.place.ty};
        const auto place = std::to_string(origin.x) + " " + std::to_string(origin.y) + ": ";
        if (node.drawing) {
            for (const auto& line : stage::DrawingText::of(*node.drawing)) lines.push_back(place + line);
        }
        for (const auto& child : node.children) collect(child, origin, lines);
    }

    void answerRequests() {
        // Time passes before the first look and after each answer, because an answer may lead to
        // further requests. The loop ends once 32 ms bring none.
        for (stage.advance(32); !transport->waiting.empty(); stage.advance(32)) {
            const auto& request = transport->waiting.front().request;
            transport->answerAllFrom(request.period.getUnit() == prices::PeriodUnit::MINUTE ? market : days);
        }
    }

    void expectTruth(const char* change) {
        // The shown picture must be taken first, since the steps below recompute the indicators
        // and the label and so cover up what an update has missed. The next check then starts from
        // a repainted chart and reports its own change.
        const Lines shown = picture();
        for (const auto& element : elements().getIndicatorElements()) element->instance()->recalc();
        control->updateLabel();
        stage.settle();
        const Lines repainted = picture();
        Lines missing, stale;
        std::ranges::set_difference(repainted, shown, std::back_inserter(missing));
        std::ranges::set_difference(shown, repainted, std::back_inserter(stale));
        // Without the minimum, resize would fill a shorter list with empty strings and fail the
        // check.
        missing.resize(std::min<std::size_t>(missing.size(), 5));
        stale.resize(std::min<std::size_t>(stale.size(), 5));
        EXPECT_THAT(stale, testing::IsEmpty()) << "after " << change;
        EXPECT_THAT(missing, testing::IsEmpty()) << "after " << change;
    }

    // The server's bars up to the present, with those that the chart has missed.
    void reloadAfterOutage(int minutes) {
        // The bars start at the newest date of the chart and so overlap it by one bar. The update
        // has to precede the answer, as it makes the request.
        auto bars = sample::randomBars(minutes, {.start = lastDate(), .seed = static_cast<unsigned>(random())});
        control->update();
        transport->answer(bars);
        stage.settle();
    }

    void addShiftedBack(std::string_view id) {
        const auto shift = indicators::IndicatorFactory::getInst().findIndicator("SHIFT_I");
        auto values = shift->getParameters().getValues();
        values.findValue("paramIndicator")->parse(id);
        values.findValue("paramPeriodShift")->parse("-3");
        const auto prices = PriceUtils::convertHistory(control->getHistory(), prices::HistoryInfo::BAR);
        const auto instance = shift->createInstance(prices, control->brelixHost(), values);
        ASSERT_TRUE(instance.ok()) << id;
        control->addIndicator(std::make_shared<IndicatorElement>(instance.value()), &priceArea());
    }

    void playAndCheck() {
        answerRequests();
        expectTruth("its start");
        for (int i = 0; i < 4; ++i) quote(randomPrice());
        expectTruth("ticks");
        quote(randomPrice(), 1);
        quote(randomPrice());
        expectTruth("a new bar");
        quote(randomPrice(), 9);
        expectTruth("a pause");
        // Moves the first visible bar to index 10, for instance from 180 by -170, near the
        // beginning of the loaded bars, so that older ones are needed.
        window().shift(-window().first() + 10);
        answerRequests();
        expectTruth("older bars");
        control->scrollToEnd();
        quote(randomPrice());
        expectTruth("a tick at the end again");
        reloadAfterOutage(20);
        expectTruth("an outage");
        // This tick is not checked by itself: the load follows at once, as it may in use.
        quote(randomPrice());
        load(Bars(market.end() - 300, market.end()), "m1", "GBP/USD");
        quote(randomPrice());
        answerRequests();
        expectTruth("a change of the symbol");
    }

    const Bars market = sample::randomBars(900);
    const Bars days = sample::randomBars(
        40, {.period = *prices::Period::fromBarSize("D1"), .start = base::CivilTime::of(2024, 1, 25)});
    std::mt19937 random{7};
};

TEST_F(LivePicture, EqualsAFullRepaintWithEveryIndicator) {
    constexpr std::size_t atOnce = 6;  // because most of the time goes into the pictures
    const auto& all = indicators::IndicatorFactory::getInst().indicators();
    for (std::size_t first = 0; first < all.size(); first += atOnce) {
        std::string names;
        for (std::size_t i = first; i < std::min(first + atOnce, all.size()); ++i) {
            ASSERT_TRUE(addIndicator(all[i]->getName()));
            names += all[i]->getName() + " ";
        }
        SCOPED_TRACE(names);
        playAndCheck();
        for (const auto& each : elements().getIndicatorElements())
            elements().removeElementFrom(*each->area(), each);
        // playAndCheck ends on GBP/USD, so the next group needs a fresh start.
        load(Bars(market.end() - 300, market.end()));
    }
}

TEST_F(LivePicture, EqualsAFullRepaintWithCandlesBandsAndMarksThatAreShiftedBack) {
    for (const auto* id : {"HA", "ICH", "FRACTAL"}) addShiftedBack(id);
    playAndCheck();
}

}  // namespace
}  // namespace chart
