#include <gmock/gmock.h>

#include "broker/Broker.h"
#include "broker/quil/Server.h"
#include "chart/ChartFixture.h"
#include "chart/control/MarketVolumeLoader.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/login/TradingConnector.h"
#include "net/session/ITradingSession.h"

namespace chart {
namespace {

using base::CivilTime;
using indicators::MarketVolumeHistory;
using testing::ElementsAre;
using testing::StartsWith;

struct ChartLink : ChartFixture, IInstrumentsSubscription, IInstrumentsStatusListener {
    ~ChartLink() override { application->subscription = nullptr; }

    bool isSubscribed(std::string_view) const override { return true; }
    std::vector<std::string> getSubscribedList() const override { return subscribed; }
    void addListener(IInstrumentsSubscriptionListener* added) override { listener = added; }
    void removeListener(IInstrumentsSubscriptionListener*) override { listener = nullptr; }
    void onInstrumentsStatusChanged() override { ++changes; }

    std::vector<std::string> offered() const {
        std::vector<std::string> names;
        for (int i = 0; const auto item = component.instrDataProvider()->getItemAt(i); ++i)
            names.push_back(item->label);
        return names;
    }

    ChartComponent& component = module.component();
    std::vector<std::string> subscribed;
    IInstrumentsSubscriptionListener* listener = nullptr;
    int changes = 0, completes = 0;
    base::Subscription counting = component.subscribe(ChartComponent::COMPLETE, [this](auto&) { ++completes; });
};

TEST_F(ChartLink, TheSubscriptionFiltersAndOrdersTheInstrumentsOfTheCurrentTransport) {
    EXPECT_THAT(offered(), ElementsAre("EUR/USD", "USD/JPY", "GBP/USD"));
    application->subscription = this;
    component.addInstrumentsListener(this);
    subscribed = {"GBP/USD", "XAU/USD", "EUR/USD"};
    const auto next = std::make_shared<prices::FakeTransport>();
    next->ready = false;
    component.bindTransport(next);
    EXPECT_TRUE(transport->finalized);
    EXPECT_FALSE(component.isConnected());
    EXPECT_EQ(component.instrDataProvider(), nullptr);

    next->ready = true;
    next->client()->onReady(*next);
    EXPECT_EQ(completes, 1);
    EXPECT_THAT(offered(), ElementsAre("GBP/USD", "EUR/USD"));
    EXPECT_EQ(component.periodDataProvider()->getItemAt(1)->data, next->period("m1"));
    subscribed = {"USD/JPY"};
    listener->onSubscriptionChange(*this);
    EXPECT_THAT(offered(), ElementsAre("USD/JPY"));
    EXPECT_EQ(changes, 1);
}

TEST_F(ChartLink, WithoutATradingConnectionNoPricesAreInvented) {
    component.bindTransport();
    EXPECT_EQ(component.transport(), nullptr);
    EXPECT_FALSE(component.isConnected());
    component.setDeveloperSources([&] { return ChartComponent::Sources{transport, quotes}; });
    component.bindTransport();
    EXPECT_TRUE(component.isConnected());
    component.setUseTradingSessionTransport(true);
    EXPECT_FALSE(component.isConnected());
}

TEST_F(ChartLink, ThereIsOneComponentAndNoControlBeforeTheModuleIsInitialized) {
    EXPECT_THROW(ChartControlModule(ports, stores), std::logic_error);
    EXPECT_EQ(ChartComponent::instance(), &component);
    component.finalize();
    ChartControlModule second(ports, stores);
    EXPECT_EQ(second.createControl(), nullptr);
    second.initialize();
    const auto wrapped = second.createControl();
    stage.show(wrapped->view());
    EXPECT_EQ(wrapped->control()->width(), 640);
}

TEST_F(ChartLink, MarketVolumeIsRequestedFromTheAddressThatTheServerNames) {
    const auto weeks = prices::sample::barHistory({}, {1, prices::PeriodUnit::WEEK});
    const MarketVolumeLoader loader(
        {weeks, nullptr, CivilTime::of(2030, 1, 2, 0, 30), CivilTime::of(2030, 11, 12, 23)});
    const auto urlAt = [&](std::string_view address) {
        return loader.url(address, "a&b", 7, std::chrono::seconds(2));
    };
    EXPECT_EQ(urlAt("sum.example,81"),
              "http://sum.example:81/dovro/servlet?RT=KVR&ver=5&sid=a%26b&interval=D1&offerID=7"
              "&timeFrom=203001020030&timeTo=203011122300&rnd=2000");
    EXPECT_THAT(urlAt("https://sum.example/"), StartsWith("https://sum.example/dovro/"));
    EXPECT_THAT(urlAt("httpsum.example"), StartsWith("http://httpsum.example/dovro/"));
}

TEST_F(ChartLink, RowsOfMarketVolumeAddUpWithinAReplyAndReplaceEarlierReplies) {
    const prices::Period hour{1, prices::PeriodUnit::HOUR};
    const auto at = [](int hours) { return CivilTime::of(2030, 3, 4, hours); };
    const auto bars = prices::sample::barHistory(prices::sample::randomBars(5, {hour, at(10)}), hour);
    const auto volumes = std::make_shared<MarketVolumeHistory>();
    const MarketVolumeLoader loader({bars, volumes, at(10), at(14)});
    const auto row = [](std::string time, std::string values) {
        return "ABC" + time + std::string(26, ';') + values + "\r\n";
    };
    const auto candle = [&](int hours) { return volumes->getCandle(MarketVolumeHistory::timeToKey(at(hours))); };

    loader.read(row("203003041300", "9;9;9;9;9;9;9;9") + "header\n" + row("203003041100", "1;10;2;20;3;30;4;40") +
                row("203003041159", "5;1;x;1;0;1;0;1") + row("203003040959", "1;1;1;1;1;1;1;1") +
                row("203013041200", "1;1;1;1;1;1;1;1") + row("203003041200", "1;1;1;1;1;1;1"));
    ASSERT_EQ(volumes->length(), 1);
    EXPECT_THAT(*candle(11), testing::FieldsAre("ABC203003041159", 15, 104, 2, 4, 6, 3));
    EXPECT_TRUE(volumes->covers(MarketVolumeHistory::timeToKey(at(10))));

    loader.read("\n\n" + row("203003041100", "1;1;1;1;1;1;1;1"));
    EXPECT_EQ(candle(11)->volume, 4);
}

struct ChartAtBroker : ChartFixture {
    ChartAtBroker() {
        stage.ports.http.server = broker.server();
        stage.ports.sockets.server = broker.sockets();
        connector.connect("http://broker/", "Demo",
                          std::make_shared<net::AuthenticationParams>("trader", "practice"));
        wait(5);
        connector.selectSession(net::TradingSessionDesc(connector.sessionList().at(0)));
        wait(3);
        application->connection = connector.session().get();
        application->model = &connector.session()->dataModel();
        auto& component = module.component();
        component.setUseTradingSessionTransport(true);
        component.bindTransport();
        wait(2);
        control->setCollectionManager(std::make_shared<prices::CollectionManager>(stage.loop, component.transport(),
                                                                                  component.quoteSource()));
        stage.show(chart->view());
        const auto* period = component.periodDataProvider()->periods().find({5, prices::PeriodUnit::MINUTE});
        control->loadHistory(component.instrDataProvider()->getByName("EUR/USD"), *period, prices::PriceType::BID,
                             {}, {}, 40, 130);
        control->enableChart(true);
        wait(2);
    }
    ~ChartAtBroker() override {
        chart->finalize();
        module.component().finalize();
    }
    void wait(int seconds) {
        for (int step = 0; step < 5 * seconds; ++step) {
            stage.loop.advance(std::chrono::milliseconds(200));
            stage.frame();
        }
    }
    std::string requestVolume() {
        std::string result = "no answer";
        const auto volumes = std::make_shared<MarketVolumeHistory>();
        control->brelixHost()->requestMarketVolume({control->getHistory(), volumes, {}, CivilTime::of(2100, 1, 1)},
                                                   [&](auto error) { result = error; });
        wait(1);
        return result;
    }

    broker::Broker broker{stage.loop};
    net::TradingConnector connector{{stage.loop, ports.http, ports.sockets}, "test", "1.0"};
};

TEST_F(ChartAtBroker, FollowsTheMarketAndShowsItsVolume) {
    ASSERT_GE(history().getLength(), 100);
    EXPECT_EQ(control->checkFeature(model::Feature::OpenPosition), model::FeatureStatus::Enabled);
    EXPECT_EQ(control->brelixHost()->serverTime(), connector.session()->serverTime());

    const auto volume = addIndicator("REALVOLUME");
    ASSERT_TRUE(volume);
    wait(10);
    broker.market().setMoving(false);
    wait(5);
    EXPECT_DOUBLE_EQ(PriceUtils::getLatestPrice(history()), broker.market().quote(1).bid);
    const auto output = volume->instance()->getOutput(0);
    for (int bar = window().first(); bar < history().getLength() - 1; ++bar)
        ASSERT_GT(output->getTick(bar), 0) << bar;
    EXPECT_GE(area(1).yframe()->max(), output->getIntervalMaximum(window().first(), window().last()));
}

TEST_F(ChartAtBroker, AnAverageOfTheVolumeFollowsItsArrivalOnAWeekend) {
    broker.market().setMoving(false);
    wait(5);
    const auto volume = addIndicator("REALVOLUME");
    const auto average = addIndicator("MVA", volume->instance()->getOutput(0), &area(1));
    EXPECT_EQ(average->instance()->getOutput(0)->getTick(100), 0);
    wait(2);
    EXPECT_GT(average->instance()->getOutput(0)->getTick(100), 0);
}

TEST_F(ChartAtBroker, ARequestForVolumeAlwaysEnds) {
    EXPECT_EQ(requestVolume(), "");
    broker.quil().endSessions("ORA-20103: expired");
    EXPECT_EQ(requestVolume(), "Failed to load market volume");
    application->connection = nullptr;
    application->model = nullptr;
    EXPECT_EQ(requestVolume(), "Failed to load market volume");
    EXPECT_EQ(control->checkFeature(model::Feature::OpenPosition), model::FeatureStatus::Hidden);
}

}  // namespace
}  // namespace chart
