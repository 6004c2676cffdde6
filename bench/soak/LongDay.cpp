/*
 * Drives a painted client through simulated hours and measures what its frames and seconds cost.
 * The constructor logs in and opens a one-minute chart; after that, passHour() and measureCosts()
 * can be called in turn on the same chart. An hour is made of six trades, and each trade lets time
 * pass through pass(). What the client shows is compared with the broker's own book, and a
 * mismatch is thrown as an exception.
 */
#include "soak/LongDay.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "Measuring.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "driver/DirectOrders.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace bench {
namespace {

using namespace driver::literals;

using namespace std::chrono_literals;
using driver::DirectChart, driver::DirectOrders;

void require(bool condition, const char* failure) {
    if (!condition) throw std::runtime_error(failure);
}

// Sorts its own copy. Of an even number it takes the upper middle value, the 61st of 120. The list
// must not be empty.
double median(std::vector<double> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

}  // namespace

LongDay::LongDay(base::LayoutKind layout, std::string_view connection)
    : mClient("resources", layout == base::LayoutKind::phone ? *qt::DeviceScreen::find(320)
                                                             : *qt::DeviceScreen::find(160, layout)) {
    // Each step needs the screen that the one before leads to, so simulated time passes in between
    // for the client to answer and build it.
    mClient.settle();
    mClient.acceptAgreement();
    mClient.chooseConnection(connection);
    mClient.logIn();
    mClient.advance(5000);
    if (layout == base::LayoutKind::phone) mClient.tapText("EUR/USD");  // a tablet shows the chart from the start
    mClient.advance(2000);
    mClient.tapAt(mClient.visibleText("BtnPeriodMin1"_text));
    mClient.advance(2000);
    for (const auto* id : {"MVA", "RSI"}) DirectChart::addIndicator(*mClient, id);
    shownChart().setViewLock(false);  // the page leaves the view where it is, so new bars would not be painted
    mClient.advance(2000);
}

void LongDay::passHour() {
    const int barsBefore = bars();
    for (int i = 0; i < 6; ++i) trade();
    // One bar less than the sixty minutes is accepted.
    require(bars() >= barsBefore + 59, "the chart has stopped following the market");
    require(bars() <= shownChart().getPriceArea()->xframe()->last(), "the newest bar is out of view");
    mClient.emptyTextCache();  // it is bounded, but takes many hours to fill
}

// Takes ten minutes.
void LongDay::trade() {
    auto& book = mClient.broker.book();
    const auto positions = [] { return DirectOrders::session().dataModel().openPositions()->rowCount(); };
    DirectOrders::session().sendCommand(DirectOrders::marketBuy());
    pass(5min);
    require(book.trades().size() == 1 && positions() == 1, "a position was not opened");
    // A copy, because closing the trade takes it out of the list.
    const auto position = book.trades().front();
    // The broker closes the position, not the client, so the client has to learn of it through its
    // connection.
    require(book.closeTrade(position.id, position.amount).ok(), "the broker did not close a position");
    pass(5min);
    require(positions() == 0, "a closed position is still listed");
}

void LongDay::pass(std::chrono::seconds time) {
    for (auto passed = 0s; passed < time; ++passed) {
        mClient.loop.advance(1s);
        mClient.frame();
        // Otherwise the kept requests would grow with each hour and be taken for growth of the
        // client's heap.
        mClient.http.exchanges.clear();  // the fake keeps all requests
    }
}

LongDay::Costs LongDay::measureCosts() {
    std::vector<double> frames, seconds;
    for (int i = 0; i < 120; ++i) {
        seconds.push_back(timeOf([this] { mClient.advance(1000); }));
        frames.push_back(timeOfRepaint());
    }
    return {median(frames), median(seconds)};
}

double LongDay::timeOfRepaint() {
    bool painted = false;
    mClient.window().surface().onPainted = [&](const QRect&) { painted = true; };
    shownChart().invalidate();
    const double time = timeOf([this] { mClient.frame(); });
    // The callback refers to a local variable and must be gone before this method returns.
    mClient.window().surface().onPainted = nullptr;
    // A frame that painted nothing would be counted as a very fast one.
    require(painted, "the chart was not painted");
    return time;
}

int LongDay::bars() const { return shownChart().getHistory()->getLength(); }

chart::ChartControl& LongDay::shownChart() const { return DirectChart::controller(*mClient).control(); }

}  // namespace bench
