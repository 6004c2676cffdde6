// The lines of orders and positions on a real chart, dragged by a finger and compared with the broker's book.
#include <gmock/gmock.h>

#include "base/NumberText.h"
#include "chart/area/ChartCanvas.h"
#include "chart/control/ChartControlImpl.h"
#include "config/options/Options.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/trading/ClosedPositionLineElement.h"
#include "mobile/chart/trading/OrderLineElement.h"
#include "mobile/chart/trading/TradingLines.h"
#include "mobile/chart/trading/TradingLinesMode.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/fakes/SampleBars.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {
namespace {

using testing::IsEmpty, testing::UnorderedElementsAre;

// The chart covers the main screen and shows 100 pips on both sides of the market.
class TradingLinesOnChart : public TradingOnPhone {
protected:
    TradingLinesOnChart() {
        auto& module = MobileChartModule::instance();
        module.bindToTransport(mTransport, tables());
        module.initialize();
        mChart = module.createControl();
        mChart->view()->setWidth(640);
        mChart->view()->setHeight(1000);
        phone->popups().add(mChart->view(), nullptr, false);
        phone.settle();
        chart().loadHistory(mTransport->instruments.find("EUR/USD"), mTransport->period("m1"),
                            prices::PriceType::BID, {}, {}, 50);
        std::vector<double> closes;
        for (int i = 0; i < 300; ++i) closes.push_back(market + (i % 2 ? 0.01 : -0.01));
        mTransport->answer(prices::sample::barsOfCloses(closes));
        chart().enableChart(true);
        phone.settle();
    }
    ~TradingLinesOnChart() override { phone->popups().remove(*mChart->view()); }

    chart::ChartControl& chart() const { return *mChart->control(); }
    static model::FXDataModel& tables() { return session().dataModel(); }
    static model::RowRef position() { return tables().openPositions()->getRow(0); }

    void showLinesOf(const model::RowRef& row, TradingLinesMode mode = TradingLinesMode::Default) {
        if (lines) lines->finalize();
        config::Options::setValue(config::OptionId::ChartTradingLinesMode, static_cast<int>(mode));
        lines = createTradingLines(row, chart(), TradingApplication::instance().viewConfig());
        if (lines) lines->initialize();
        phone.settle();
    }
    void setStop(const model::RowRef& row, double rate, std::int32_t pegType = -1) {
        session().sendCommand(commands().changeStopLimit(row, true, rate, pegType, 0));
        phone.advance(1000);
    }

    static std::string at(std::string_view style, double rate) {
        return std::string(style) + " " + base::toFixed(rate, 5);
    }
    Texts drawn() const {
        Texts result;
        for (const auto& element : chart().elementsManager().getElements(*chart().getPriceArea())) {
            if (element->type() == ClosedPositionLineElement::TYPE) result.push_back("segment");
            const auto* line = dynamic_cast<chart::HLine*>(element.get());
            if (const auto* settings = line ? dynamic_cast<OrderLineSettings*>(line->settings().get()) : nullptr)
                result.push_back(at(settings->lineStyle, settings->rate));
        }
        return result;
    }
    std::string stopInBook() {
        for (const auto& each : phone.broker.book().orders())
            if (each.kind == broker::Order::Kind::stop && each.closing) return at("lineStop", each.rate);
        return "none";
    }

    // The finger rests on the line, moves it and stays down.
    void pull(double from, double to) {
        auto& canvas = chart().getPriceArea()->getCanvas();
        const auto pointAt = [&](double rate) {
            return canvas.localToGlobal({200, canvas.converter()->toScreenY(rate)});
        };
        phone.press(pointAt(from));
        phone.advance(1000);
        for (int step = 1; step <= 4; ++step) {
            phone.moveTo(pointAt(from + (to - from) * step / 4));
            phone.advance(16);
        }
    }
    void drop() {
        phone.release();
        phone.advance(1000);
    }
    double rateInDialog() { return control<ui::FXNumberEditBox>("rateEdit").value(); }

private:
    std::shared_ptr<prices::FakeTransport> mTransport = std::make_shared<prices::FakeTransport>();
    std::unique_ptr<chart::ChartControlImpl> mChart;

protected:
    const double market = phone.broker.market().quote(1).bid, stop = market - 0.0030;
    std::unique_ptr<ChartTradingLinesController> lines;
};

TEST_F(TradingLinesOnChart, FollowThePosition) {
    buy();
    const auto open = at("lineOpen", position()->getNumber("open"));
    showLinesOf(position());
    EXPECT_THAT(drawn(), UnorderedElementsAre(open));
    for (const double rate : {stop, stop - 0.0010}) {
        setStop(position(), rate);
        EXPECT_THAT(drawn(), UnorderedElementsAre(open, at("lineStop", rate)));
    }

    showLinesOf(position(), TradingLinesMode::All);
    EXPECT_THAT(drawn(), UnorderedElementsAre(open, at("lineEntry", stop - 0.0010),
                                              at("lineNetLong", position()->getNumber("open"))));
    showLinesOf(position(), TradingLinesMode::None);
    EXPECT_THAT(drawn(), IsEmpty());
    showLinesOf(tables().offers()->getRow(0));
    EXPECT_THAT(drawn(), IsEmpty());
}

TEST_F(TradingLinesOnChart, ADraggedStopReachesTheBookAtTheRateShown) {
    buy();
    setStop(position(), stop);
    showLinesOf(position());
    pull(stop, stop - 0.0040);
    drop();
    const double shown = rateInDialog();
    EXPECT_NEAR(shown, stop - 0.0040, 0.0001);
    position()->fireRowChanged();
    phone.advance(100);
    EXPECT_THAT(drawn(), testing::Contains(at("lineStop", shown))) << "it waits for the dialog";

    tapControl("FXOKButton");
    phone.advance(1500);
    EXPECT_EQ(stopInBook(), at("lineStop", shown));
    EXPECT_THAT(drawn(), testing::Contains(stopInBook()));
}

TEST_F(TradingLinesOnChart, ALineThatSendsNothingJumpsBack) {
    buy();
    setStop(position(), stop);
    showLinesOf(position());
    pull(stop, stop - 0.0040);
    drop();
    tapControl("FXCancelButton");
    phone.advance(100);
    EXPECT_THAT(drawn(), testing::Contains(at("lineStop", stop)));

    pull(stop, stop - 0.0040);
    ASSERT_THAT(drawn(), testing::Not(testing::Contains(at("lineStop", stop))));
    chart().setState(chart::ChartState::RULER);
    drop();
    EXPECT_FALSE(phone.find<ui::FXNumberEditBox>("rateEdit"));
    EXPECT_THAT(drawn(), testing::Contains(at("lineStop", stop)));
    EXPECT_EQ(stopInBook(), at("lineStop", stop));
}

TEST_F(TradingLinesOnChart, TheStopOfAnEntryOrderStaysUnderTheFingerWhileItsRowChanges) {
    session().sendCommand(entryOrder(model::MarketSide::BUY, 1, 0.0020));
    phone.advance(1000);
    const auto entry = tables().orders()->getRow(0);
    const double rate = entry->getNumber("rate");
    setStop(entry, rate - 0.0020);
    showLinesOf(entry);
    EXPECT_THAT(drawn(), testing::IsSupersetOf({at("lineStop", rate - 0.0020)}));

    pull(rate - 0.0020, rate - 0.0050);
    entry->fireRowChanged();
    phone.advance(100);
    drop();
    EXPECT_NEAR(rateInDialog(), rate - 0.0050, 0.0001);
}

TEST_F(TradingLinesOnChart, AClosedPositionIsASegment) {
    buy();
    setStop(position(), stop);
    showLinesOf(position(), TradingLinesMode::All);
    session().sendCommand(commands().closeTrade(position()->getString("tradeId"), 0, position()->getInt("lot"), 0,
                                                model::ExecutionType::ATBEST, model::TimeInForceType::GTC));
    phone.advance(1000);
    EXPECT_THAT(drawn(), UnorderedElementsAre("segment"));
}

}  // namespace
}  // namespace mobile
