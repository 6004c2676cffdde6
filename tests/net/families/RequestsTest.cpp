// What the command factories of the protocol families write, side by side.
#include <gtest/gtest.h>

#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "base/Context.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/history/CommandHistoryRegistry.h"
#include "net/quil/FakeMessageTransport.h"
#include "net/quil/session/QuilTradingPlatform.h"
#include "net/quil/trading/CommandFactory.h"
#include "net/quil/trading/ICommandFactorySession.h"
#include "net/vorn/CommandFactory.h"
#include "net/vorn/ExecutableCommandBunch.h"
#include "net/vorn/TableMessages.h"
#include "net/vorn/VORNChartRequestFactory.h"
#include "net/vorn/VORNTradingPlatform.h"
#include "net/vorn/XmlTradingRequest.h"
#include "net/vorn2/VORN2TradingPlatform.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"
#include "net/vorn2/commands/CommandBunch.h"
#include "net/vorn2/commands/CommandFactory.h"

namespace net {

namespace {

using enum model::ExecutionType;
using enum model::MarketSide;
using enum model::TimeInForceType;

class RemoteRequests : public testing::Test {
protected:
    RemoteRequests() {
        vorn.init(model);
        vorn2.init(model, std::make_shared<vorn2::XmlMessageDecoder>());
        const auto rows = base::XmlNode::parse(R"(<all>
            <PairMsg Op="I" BRIXASymId="1" Symbol="EUR/USD" Precision="5" PointSize="0.0001" BidPx="1.25" AskPx="1.5"/>
            <AccountMsg Op="I" AccountId="7"/>
            <TradeMsg Op="I" Ticket="T" OfferId="1" AccountId="7" Side="B" Lots="9"/>
            <OrderMsg Op="I" OrderId="Stray" OfferId="1" AccountId="7" Side="S" Stage="C" MarketSide="-1" Rate="1"/>
            <OrderMsg Op="I" OrderId="Bare" OfferId="1" AccountId="7" Side="B" Stage="O" MarketSide="1" Rate="2" Lots="4"/>
            <OrderMsg Op="I" OrderId="Stop" TradeId="T" OfferId="1" AccountId="7" Side="S" Stage="C" MarketSide="-1" Rate="1"/>
            <OrderMsg Op="I" OrderId="Net" OfferId="1" AccountId="7" Side="S" Stage="O" MarketSide="-1" NetQuantity="Y"/></all>)");
        for (const auto& row : (*rows)->elements()) vorn::TableMessages(model).apply(*row);
    }

    // The method or message type, then the fields that are set.
    static std::string textOf(const std::shared_ptr<model::ITradingRequest>& request) {
        const auto call = *request->serverMethodCall();
        std::string text;
        if (const auto document = call.params[0].object<base::XmlNode>()) {
            text = call.methodName + " " + std::string(document->name());
            for (const auto& [name, value] : document->attributes()) text += " " + name + "=" + value;
            return text.starts_with("SendOrder Order Type=RPC ") ? text.substr(25) : text;
        }
        const auto message = call.params[0].object<vorn2::TransportMessage>();
        for (const auto& field : message->fields()) {
            if (field.value().hasValue()) text += " " + field.name() + "=" + field.value().toText();
        }
        return message->name() == "OrderReq" ? text.substr(1) : message->name() + text;
    }
    static std::string textOf(const ICommandFactory::Command& command) {
        return command ? textOf(command->request()) : "none";
    }
    model::RowRef order(const char* id) { return model.orders()->findRow("orderId", id); }

    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    vorn::CommandFactory vorn{loop};
    vorn2::CommandFactory vorn2;
};

TEST_F(RemoteRequests, vornWritesNoOrderWithARateThatIsNotFinite) {
    using Limits = std::numeric_limits<double>;
    const auto entry = [&](double rate, double stop) {
        return vorn.createEntryOrder({"7", "EUR/USD", SELL, rate, 2, 0, {stop}, {}, GTC});
    };
    for (const double rate : {Limits::quiet_NaN(), Limits::infinity()}) {
        EXPECT_FALSE(entry(rate, 1.3)->request()->serverMethodCall());
        EXPECT_FALSE(entry(1.25, rate)->request()->serverMethodCall());

        const auto oco = std::dynamic_pointer_cast<vorn::ExecutableCommandBunch>(vorn.createOCOBulk());
        oco->addCommand(entry(1.25, 1.3));
        EXPECT_TRUE(oco->createServerMethodCall("S", "1"));
        oco->addCommand(entry(rate, 1.3));
        EXPECT_FALSE(oco->createServerMethodCall("S", "2"));
    }
}

TEST_F(RemoteRequests, haveTheFieldsOfTheirProtocol) {
    using Factory = ICommandFactory&;
    const auto position = model.openPositions()->getRow(0);
    const struct {
        std::function<ICommandFactory::Command(Factory)> make;
        std::string_view vorn, vorn2;
    } cases[] = {
        {[](Factory f) { return f.openTrade({"7", "EUR/USD", BUY, 1.5, 2, {}, {}, 3.7, ATBEST, GTC}); },
         "Command=N OrderType=OM Symbol=EUR/USD OfferId=1 AccountId=7 Price=1.5 Side=B Lots=2 Stage=O "
         "TrailStepStop=0 TimeInForce=GTC StopRate=0 LimitRate=0",
         "Command=N OrderType=OM AccountID=7 OfferID=1 Side=B Price=1.5 Lots=2 Stage=O TimeInForce=GTC "
         "TrailStepStop=0 StopRate=0 LimitRate=0"},
        {[](Factory f) {
             return f.openTrade({"7", "EUR/USD", SELL, 1.25, 2, {20, 1, 10}, {1.1}, 3.7, MARKETRANGE, IOC});
         },
         "Command=N OrderType=OR Symbol=EUR/USD OfferId=1 AccountId=7 Price=1.25 Side=S Lots=2 Stage=O "
         "TrailStepStop=10 TimeInForce=IOC PeggedStopRate=20 PeggedStopType=1 LimitRate=1.1 AtMarket=3",
         "Command=N OrderType=OR AccountID=7 OfferID=1 Side=S Price=1.25 Lots=2 Stage=O TimeInForce=IOC AtMarket=3 "
         "TrailStepStop=10 LimitRate=1.1 PeggedStopRate=20 PeggedStopType=1"},
        {[](Factory f) { return f.openTrade({"7", "EUR/USD", BUY, 1.5, 2, {}, {}, 2500, LIMIT, GTC}); },
         "Command=N OrderType=OR Symbol=EUR/USD OfferId=1 AccountId=7 Price=1.5 Side=B Lots=2 Stage=O "
         "TrailStepStop=0 TimeInForce=GTC StopRate=0 LimitRate=0 AtMarket=2500",
         "Command=N OrderType=L AccountID=7 OfferID=1 Side=B MarketSide=-1 Price=1.75 Lots=2 Stage=O "
         "TimeInForce=GTC AtMarket=0 TrailStepStop=0 StopRate=0 LimitRate=0"},
        {[](Factory f) { return f.closeTrade({"T", 1.25, 5, 2500, LIMIT, FOK}); },
         "Command=N OrderType=CR TradeId=T Symbol=EUR/USD OfferId=1 AccountId=7 Price=1.25 Side=S Lots=5 Stage=C "
         "TimeInForce=FOK AtMarket=2500",
         "Command=N OrderType=L TradeID=T AccountID=7 OfferID=1 Side=S MarketSide=1 Price=1 Lots=5 Stage=C "
         "TimeInForce=FOK AtMarket=0"},
        {[](Factory f) { return f.createEntryOrder({"7", "EUR/USD", SELL, 1.25, 2, 0, {1.3}, {}, GTC}); },
         "Command=N Symbol=EUR/USD OfferId=1 AccountId=7 Price=1.25 Side=S Lots=2 Stage=O TrailStepStop=0 "
         "MarketSide=-1 TimeInForce=GTC StopRate=1.3 LimitRate=0",
         "Command=N AccountID=7 OfferID=1 Side=S MarketSide=-1 Price=1.25 Lots=2 Stage=O TimeInForce=GTC "
         "TrailStepStop=0 StopRate=1.3 LimitRate=0"},
        {[&](Factory f) { return f.changeStopLimit({position, false, 30, 0, 0}); },
         "Command=N OrderType=C TradeId=T Symbol=EUR/USD OfferId=1 MarketSide=1 Side=S Lots=9 AccountId=7 Stage=C "
         "TrailStep=0 PeggedPrice=30 PeggedPriceType=0",
         "Command=N OrderType=C TradeID=T AccountID=7 OfferID=1 Symbol=EUR/USD Side=S MarketSide=1 PeggedPrice=30 "
         "PeggedPriceType=0 Lots=9 Stage=C TrailStep=0"},
        {[&](Factory f) { return f.changeStopLimit({position, true, 1.1, -1, 1}); },
         "Command=C OrderId=Stop OfferId=1 AccountId=7 TrailStep=1 Price=1.1",
         "Command=C OrderID=Stop AccountID=7 OfferID=1 Price=1.1 TrailStep=1"},
        {[&](Factory f) { return f.deleteStopLimit(position, true); }, "Command=D OrderId=Stop AccountId=7",
         "Command=D OrderID=Stop AccountID=7 OfferID=1"},
        // This entry has no stop, although it shares its empty trade id with one.
        {[&](Factory f) { return f.deleteStopLimit(order("Bare"), true); }, "none", "none"},
        {[&](Factory f) { return f.changeOrderRate({order("Bare"), 3, -1, 0, 0}); },
         "Command=C OrderId=Bare OfferId=1 AccountId=7 TrailStep=0 Lots=4 Price=3",
         "Command=C OrderID=Bare AccountID=7 OfferID=1 Price=3 Lots=4 TrailStep=0"},
        {[&](Factory f) { return f.changeOrderRate({order("Net"), 1, -1, 5, 0}); },
         "Command=C OrderId=Net OfferId=1 AccountId=7 TrailStep=0 Price=1",
         "Command=C OrderID=Net AccountID=7 OfferID=1 Price=1 TrailStep=0"},
        {[](Factory f) { return f.createNetCloseOrder({"7", "EUR/USD", SELL, 1.25, 2, MARKETRANGE, IOC}); },
         "Command=N OrderType=OR Symbol=EUR/USD OfferId=1 AccountId=7 Price=1.25 Side=S NetQuantity=Y Stage=O "
         "AtMarket=2",
         "Command=N OrderType=OR AccountID=7 OfferID=1 Symbol=EUR/USD Side=S Price=1.25 Stage=O AtMarket=2 "
         "NetQuantity=Y"},
        {[](Factory f) { return f.createNetCloseOrder({"7", "XXX/YYY", SELL, 1.25, 0, ATBEST, IOC}); }, "none",
         "none"},
        {[](Factory f) { return f.createNetEntryOrder({"7", "EUR/USD", BUY, 1, model::CloseOrderType::Stop, 10}); },
         "Command=N Symbol=EUR/USD OfferId=1 AccountId=7 Price=1 Side=B NetQuantity=Y Stage=O MarketSide=1 "
         "TrailStep=10",
         "Command=N AccountID=7 OfferID=1 Side=B MarketSide=-1 Price=1 Stage=O TimeInForce=GTC NetQuantity=Y "
         "TrailStep=10 TrailStepStop=10"},
        {[](Factory f) { return f.addOrderToOCO("Bare", 0); },
         "sendContingentOrder AddOrder OrderId=Bare AccountId=7", "AddOrderToNewOCOReq OrderID=Bare AccountID=7"},
        {[](Factory f) { return f.addOrderToOCO("Gone", 3); },
         "sendContingentOrder AddOrderToOCO OrderId=Gone OCOBulkId=3", "none"},
        {[](Factory f) { return f.removeOrderFromOCO("Bare", 3); },
         "sendContingentOrder RemoveOrderFromOCO OrderId=Bare OCOBulkId=3 AccountId=7",
         "RemoveOrderFromOCOReq OrderID=Bare AccountID=7 OCOBulkID=3"},
        {[](Factory f) { return f.acceptOrder("Bare"); }, "none", "AcceptOrderReq OrderID=Bare AccountID=7"},
        {[](Factory f) { return f.changeSubscription("EUR/USD", 2); },
         "Send Unsubscribe Domain=DEV Type=MSG Instrument=EUR/USD SubscriptionType=2",
         "ChangeSubscriptionReq OfferID=1 Status=V"},
        {[](Factory f) { return f.changePassword("abc", "new"); },
         "Send PasswordChange Domain=DEV Type=RPC OldPassword=da853b0d3f88d99b30283a69e6ded6bb NewPassword=new",
         "ChangePasswordReq NewPassword=new"},
        {[](Factory f) { return f.getECNOrders("7", base::CivilTime::of(2026, 1, 2, 3, 4, 5), {}); }, "none",
         "GetECNOrders AccountID=7 BeginDate=01022026030405"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(textOf(each.make(vorn)), each.vorn);
        EXPECT_EQ(textOf(each.make(vorn2)), each.vorn2);
    }
    EXPECT_EQ(model.commandRegistry()->rowCount(), 16u + 16u);
}

TEST_F(RemoteRequests, loginsCarryDigestsOnly) {
    EXPECT_EQ(textOf(vorn.login({"me", "abc", "Demo", "", "", "App", "1"})),
              "Login Login SessionId= RequestId= Domain=DEV Type=RPC UserName=me "
              "Password=da853b0d3f88d99b30283a69e6ded6bb AppCode=App AppVersion=1 Service=Demo Host= OSVersion=");
    EXPECT_TRUE(textOf(vorn.login({"me", "abc", "Demo", "V1", "1234"}))
                    .ends_with(" TradingSystem=V1 PIN=gdyb21LQTcIANtvYMT7QVQ=="));
    EXPECT_EQ(textOf(vorn2.login("me", "abc", "Demo", "1234", "App")),
              "LoginReq Connection=Demo Uid=me Password=da853b0d3f88d99b30283a69e6ded6bb ApplicationCode=App "
              "RemoteName=App ClientTransport=C1 PIN=gdyb21LQTcIANtvYMT7QVQ==");
    EXPECT_EQ(textOf(vorn::VORNChartRequestFactory().getHistory("X", "m1", base::CivilTime::of(2026, 1, 2, 3, 4, 5),
                                                                {}, 9)),
              "GetPriceHistory GetPriceHistory Instrument=X Period=m1 DateFrom=20260102-03:04:05");
}

TEST_F(RemoteRequests, aBunchThatCannotCarryAllItsMembersHasNoCall) {
    const auto bunch = std::static_pointer_cast<vorn2::CommandBunch>(vorn2.createOCOBulk());
    bunch->addCommand(vorn2.addOrderToOCO("Bare", 0));
    bunch->addCommand(vorn2.createEntryOrder({"7", "EUR/USD", SELL, 1, 2, 0, {}, {}, GTC}));
    EXPECT_FALSE(bunch->createServerMethodCall("", ""));
    EXPECT_EQ(bunch->request().message()->getRepeatingGroupByName("AddOrderReq")->groupCount(), 1u);
}

// What happens to each term of an order on its way to the server.
class OrderTerms : public RemoteRequests, private quil::ICommandFactorySession {
protected:
    // Sets one field of a record. Where a family leaves that out, it must say so for the term.
    struct Change {
        std::function<void()> make;
        std::optional<OrderTerm> term;
        unsigned line;
    };
    template <class T>
    static Change set(T& field, std::type_identity_t<T> value, std::optional<OrderTerm> term = {},
                      std::source_location at = std::source_location::current()) {
        return {[&field, value = std::move(value)] { field = value; }, term, at.line()};
    }

    OrderTerms() {
        const auto rows = base::XmlNode::parse(R"(<all>
            <PairMsg Op="I" BRIXASymId="2" Symbol="USD/JPY" Precision="3" PointSize="0.01" BidPx="1.25" AskPx="1.5"/>
            <TradeMsg Op="I" Ticket="T2" OfferId="1" AccountId="7" Side="B" Lots="9"/></all>)");
        for (const auto& row : (*rows)->elements()) vorn::TableMessages(model).apply(*row);
        vornPlatform.commandFactory().init(model);
        vorn2Platform.commandFactory().init(model, std::make_shared<vorn2::XmlMessageDecoder>());
        quilFactory().init(*this);
    }
    ~OrderTerms() override { quilFactory().release(*this); }

    template <class Terms>
    void expectCarried(ICommandFactory::Command (ICommandFactory::*make)(const Terms&), Terms& terms,
                       const std::vector<Change>& changes) {
        const auto original = terms;
        for (ITradingPlatform* platform :
             std::initializer_list<ITradingPlatform*>{&quilPlatform, &vornPlatform, &vorn2Platform}) {
            const auto written = [&] { return requestText((platform->commandFactory().*make)(terms)); };
            const auto before = written();
            for (const auto& change : changes) {
                change.make();
                const bool isCarried = !change.term || platform->canCarry(*change.term);
                EXPECT_EQ(written() != before, isCarried)
                    << platform->id() << ", the change in line " << change.line << " of " << before;
                terms = original;
            }
        }
    }

private:
    static std::string requestText(const ICommandFactory::Command& command) {
        const auto request = std::dynamic_pointer_cast<quil::TradingRequest>(command->request());
        quil::FakeMessageTransport transport;
        return request ? quil::textOf(*request->toMessage(transport)) : textOf(command);
    }
    quil::CommandFactory& quilFactory() {
        return static_cast<quil::CommandFactory&>(quilPlatform.commandFactory());
    }

    model::FXDataModel& dataModel() override { return model; }
    std::optional<model::UserKind> userKind() const override { return model::UserKind::Trader; }
    std::int32_t userId() const override { return 1; }
    quil::IMessageTransport* messageTransport() override { return nullptr; }

    base::FakeHttpClient http{loop};
    base::FakeSockets sockets{loop};
    quil::QuilTradingPlatform quilPlatform{{loop, http, sockets}};
    vorn::VORNTradingPlatform vornPlatform{{loop, http, sockets}};
    vorn2::VORN2TradingPlatform vorn2Platform{{loop, http, sockets}};
};

// A new field doesn't compile before it is added here.
TEST_F(OrderTerms, reachTheServerUnlessTheFamilySaysNo) {
    {
        MarketOrderTerms terms{"7", "EUR/USD", BUY, 1.5, 2, {1.4, -1, 10}, {1.6, -1, 0}, 2, MARKETRANGE, IOC};
        auto& [accountId, symbol, side, rate, amount, stop, limit, marketRange, execution, timeInForce] = terms;
        auto& [stopValue, stopPeg, stopStep] = stop;
        auto& [limitValue, limitPeg, limitStep] = limit;
        expectCarried(
            &ICommandFactory::openTrade, terms,
            {set(accountId, "8"), set(symbol, "USD/JPY"), set(side, SELL), set(rate, 1.51), set(amount, 3),
             set(stopValue, 1.3), set(stopPeg, 1), set(stopStep, 20), set(limitValue, 1.7), set(limitPeg, 0),
             set(limitStep, 10, OrderTerm::MarketLimitTrailingStep), set(marketRange, 3), set(execution, ATBEST),
             set(timeInForce, FOK)});
    }
    {
        EntryOrderTerms terms{"7", "EUR/USD", BUY, 1.2, 2, 0, {1.1, -1, 10}, {1.6, -1, 0}, GTD, base::CivilTime(0)};
        auto& [accountId, symbol, side, rate, amount, trailingStep, stop, limit, timeInForce, expiry] = terms;
        auto& [stopValue, stopPeg, stopStep] = stop;
        auto& [limitValue, limitPeg, limitStep] = limit;
        expectCarried(&ICommandFactory::createEntryOrder, terms,
                      {set(accountId, "8"), set(symbol, "USD/JPY"), set(side, SELL), set(rate, 1.21),
                       set(amount, 3), set(trailingStep, 10, OrderTerm::EntryTrailingStep), set(stopValue, 1.3),
                       set(stopPeg, 1), set(stopStep, 20), set(limitValue, 1.7), set(limitPeg, 0),
                       set(limitStep, 10, OrderTerm::LimitTrailingStep), set(timeInForce, GTC),
                       set(expiry, base::CivilTime(86'400'000), OrderTerm::ExpiryDate)});
    }
    {
        CloseTradeTerms terms{"T", 1.25, 5, 2, MARKETRANGE, IOC};
        auto& [tradeId, rate, amount, marketRange, execution, timeInForce] = terms;
        expectCarried(&ICommandFactory::closeTrade, terms,
                      {set(tradeId, "T2"), set(rate, 1.26), set(amount, 6), set(marketRange, 3),
                       set(execution, ATBEST), set(timeInForce, FOK)});
    }
    for (const char* id : {"T", "T2"}) {  // one has a stop, the other gets one
        const auto find = [this](const char* tradeId) {
            return model.openPositions()->findRow("tradeId", tradeId);
        };
        StopLimitTerms terms{find(id), true, 1.1, -1, 10};
        auto& [row, isStop, rate, pegType, trailingStep] = terms;
        expectCarried(&ICommandFactory::changeStopLimit, terms,
                      {set(row, find(id == std::string("T") ? "T2" : "T")), set(isStop, false), set(rate, 1.2),
                       set(pegType, 1), set(trailingStep, 0)});
    }
    {
        OrderRateTerms terms{order("Bare"), 3, -1, 4, 10};
        auto& [changed, rate, pegType, amount, trailingStep] = terms;
        expectCarried(
            &ICommandFactory::changeOrderRate, terms,
            {set(changed, order("Net")), set(rate, 2), set(pegType, 1), set(amount, 5), set(trailingStep, 0)});
    }
    {
        NetCloseOrderTerms terms{"7", "EUR/USD", SELL, 1.25, 2, MARKETRANGE, IOC};
        auto& [accountId, symbol, side, rate, marketRange, execution, timeInForce] = terms;
        expectCarried(
            &ICommandFactory::createNetCloseOrder, terms,
            {set(accountId, "8"), set(symbol, "USD/JPY"), set(side, BUY), set(rate, 1.26), set(marketRange, 3),
             set(execution, ATBEST), set(timeInForce, FOK, OrderTerm::NetCloseTimeInForce)});
    }
    {
        NetEntryOrderTerms terms{"7", "EUR/USD", BUY, 1, model::CloseOrderType::Stop, 10};
        auto& [accountId, symbol, side, rate, kind, trailingStep] = terms;
        expectCarried(&ICommandFactory::createNetEntryOrder, terms,
                      {set(accountId, "8"), set(symbol, "USD/JPY"), set(side, SELL), set(rate, 1.1),
                       set(kind, model::CloseOrderType::Limit, OrderTerm::NetEntryKind), set(trailingStep, 0)});
    }
}

}  // namespace

}  // namespace net
