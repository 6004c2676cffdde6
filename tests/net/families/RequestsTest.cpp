// What the command factories of vorn and vorn2 write, side by side.
#include <gtest/gtest.h>

#include <functional>
#include <limits>
#include <memory>
#include <string>
#include <string_view>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/history/CommandHistoryRegistry.h"
#include "net/vorn/CommandFactory.h"
#include "net/vorn/ExecutableCommandBunch.h"
#include "net/vorn/TableMessages.h"
#include "net/vorn/VORNChartRequestFactory.h"
#include "net/vorn/XmlTradingRequest.h"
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

}  // namespace

}  // namespace net
