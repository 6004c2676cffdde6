/*
 * Checks which messages the factory builds for trading commands. The fixture fills the tables with
 * one quoted instrument, three accounts, three positions and four orders, lends the factory a
 * small session and turns returned commands into one line of text to compare. No command is handed
 * to a queue here: the tests look at the command, its parameters or the tables behind it. Rates,
 * sides and ids in the expected texts come from the shared rows, so a change to that data changes
 * many expectations. init() has to run before commands are asked for, and release() takes the
 * session away again.
 */
#include "net/quil/trading/CommandFactory.h"

#include <limits>
#include <random>

#include "model/commands/Parties.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/offer/Offer.h"
#include "model/tables/AccountTableGroup.h"
#include "net/quil/FakeMessageTransport.h"
#include "net/quil/TablesFixture.h"
#include "net/quil/trading/CommandId.h"
#include "net/quil/trading/ICommandFactorySession.h"
#include "net/session/RowLimit.h"

namespace net::quil {
namespace {

using model::CloseOrderType;
using model::CommandType;
using model::ExecutionType;
using model::MarketSide;
using model::TimeInForceType;

// With this value a stop or limit is a rate, otherwise an offset in pips: {1.09, noPeg, 12} leaves
// as RateS=1.09000, {35.5, 0} as PRICE_OFFSET_PIPS_L=35.5.
constexpr auto noPeg = model::PegBaseType::Undefined;

// Answers what the factory asks about tables, user and transport. It owns the transport but
// borrows the model, which has to outlive it.
struct FactorySession : ICommandFactorySession {
    explicit FactorySession(model::FXDataModel& model) : model(model) {}

    model::FXDataModel& dataModel() override { return model; }
    std::optional<model::UserKind> userKind() const override { return kind; }
    // Comes back as TraderID=77 in the requests of a customer.
    std::int32_t userId() const override { return 77; }
    IMessageTransport* messageTransport() override { return &transport; }

    model::FXDataModel& model;
    // A test changes this after init() and the next call has to follow it, so the factory must not
    // remember the kind.
    model::UserKind kind = model::UserKind::Trader;
    FakeMessageTransport transport;
};

class CommandFactoryTest : public TablesFixture {
protected:
    CommandFactoryTest() {
        factory.init(owner);
        // Five decimals and a pip of 0.0001. The quote below, Q1, has 1.1 for selling and 1.1002
        // for buying.
        addInstrument("7", "EUR/USD", 5, "0.0001");
        answer(9, "7;Q1;x;x;01052026090307;1.1;1.1002");
        // Loading by account asks for A1 and A3 and passes over A2, the row with the extra
        // columns.
        answer(5, "A1\nA2;x;x;x;0;0;N;Hidden;x;x;x;x;x;38\nA3");
        // T1 buys 10 and T2 sells 20 of instrument 7. T3 belongs to instrument 99, which has no
        // offer, and so covers positions without a pip size or a quote.
        answer(10,
               "T1;x;x;x;A1;x;7;0;0;;1.2;x;B;10\nT2;x;x;x;A1;x;7;0;0;;1.2;x;S;20\nT3;x;x;x;A3;x;99;0;0;;1.2;x;B;5");
        // T2 has a stop and a limit, O3 is an entry order, O4 one on the net position.
        answer(8,
               "O1;x;x;x;;W;0;1.3;x;T2;A1;x;7;B;20;C;1\nO2;x;x;x;;W;0;1.0;x;T2;A1;x;7;B;20;C;-1\n"
               "O3;x;x;x;;W;0;1.05;x;T9;A1;x;7;B;30;O;-1\n"
               "O4;x;x;x;;W;0;1.05;x;T8;A3;x;7;B;30;O;-1;x;x;x;x;x;x;x;x;x;x;0;0;GTC;x;x;x;x;x;x;x;x;x;x;x;x;x;x;x;"
               "0;0;"
               "x;x;x;x;-1;Y");
    }
    ~CommandFactoryTest() override { factory.release(owner); }

    model::RowRef row(model::Table* table, const char* key, const char* id) { return table->findRow(key, id); }
    model::RowRef position(const char* id) { return row(model.openPositions(), "tradeId", id); }
    model::RowRef order(const char* id) { return row(model.orders(), "orderId", id); }

    // "34 AcctID=A1 BuySell=B", by name.
    static std::string written(const ICommandFactory::Command& command) {
        // Lets a test compare a missing command as text too.
        if (!command) return "none";
        // A transport of its own, so that reading a command leaves owner.transport untouched.
        FakeMessageTransport transport;
        const auto request = std::dynamic_pointer_cast<TradingRequest>(command->request());
        const auto message = request->toMessage(transport);
        std::string text = message->getStringValue("9028").value();
        // The parameters come sorted by name with capitals first, hence RATE3 before Rate2 and
        // aClientRate at the end.
        for (const auto& parameter : message->getListValue("9016")->groups()) {
            const auto name = parameter->getStringValue("9017").value();
            // These three do not depend on the terms under test. OrdersNameTheScreenThatGaveThem
            // looks at Parties.
            if (name == "QID" || name == "QTXT" || name == "Parties") continue;
            text += " " + name + "=" + parameter->getStringValue("9018").value();
        }
        return text;
    }

    // Declared before the factory, so it is destroyed after it.
    FactorySession owner{model};
    CommandFactory factory;
};

TEST_F(CommandFactoryTest, MarketOrdersSayExactlyWhatWasAsked) {
    const std::string begin = "34 AcctID=A1 BuySell=";
    // The range counts pips on both sides of the stated rate: 3 pips around 1.1002 give
    // RATE3=1.10050 and Rate2=1.09990. A market range of 0 sends Rate instead, with the quote's
    // RateId for GTC but not for IOC. A limit order keeps Rate beside its two bounds. Where
    // neither stop nor limit is given, RateS and RateL leave blank.
    const struct {
        MarketOrderTerms terms;
        std::string expected;
    } cases[] = {
        {{"A1", "EUR/USD", MarketSide::BUY, 1.1002, 10, {}, {}, 0, ExecutionType::ATBEST, TimeInForceType::GTC},
         "B GTC=GTC OfferID=7 Quantity=10 RateL= RateS= Side= Stage=O TradeID= aClientRate=1.10020"},
        {{"A1", "EUR/USD", MarketSide::SELL, 1.1, 10, {}, {}, 0, ExecutionType::MARKETRANGE, TimeInForceType::GTC},
         "S GTC=GTC OfferID=7 Quantity=10 Rate=1.10000 RateId=Q1 RateL= RateS= Side= Stage=O TradeID= "
         "aClientRate=1.10000"},
        {{"A1", "EUR/USD", MarketSide::SELL, 1.1, 10, {}, {}, 0, ExecutionType::MARKETRANGE, TimeInForceType::IOC},
         "S GTC=IOC OfferID=7 Quantity=10 Rate=1.10000 RateL= RateS= Side= Stage=O TradeID= aClientRate=1.10000"},
        {{"A1",
          "EUR/USD",
          MarketSide::BUY,
          1.1002,
          10,
          {},
          {},
          3,
          ExecutionType::MARKETRANGE,
          TimeInForceType::IOC},
         "B GTC=IOC OfferID=7 Quantity=10 RATE3=1.10050 Rate2=1.09990 RateL= RateS= Side= Stage=O TradeID= "
         "aClientRate=1.10020"},
        {{"A1", "EUR/USD", MarketSide::BUY, 1.1002, 10, {}, {}, 2.5, ExecutionType::LIMIT, TimeInForceType::FOK},
         "B GTC=FOK OfferID=7 Quantity=10 RATE3=1.10045 Rate=1.10020 Rate2=1.09995 RateL= RateS= Side= Stage=O "
         "TradeID= aClientRate=1.10020"},
        {{"A1",
          "EUR/USD",
          MarketSide::BUY,
          1.1002,
          2000000,
          {1.09, noPeg, 12},
          {35.5, 0},
          0,
          ExecutionType::ATBEST,
          TimeInForceType::GTC},
         "B GTC=GTC OfferID=7 PEG_TYPEL=0 PRICE_OFFSET_PIPS_L=35.5 Quantity=2000000 RateS=1.09000 Side= Stage=O "
         "TradeID= TrailUpdatePipsS=12 aClientRate=1.10020"},
    };
    for (const auto& [terms, expected] : cases) EXPECT_EQ(written(factory.openTrade(terms)), begin + expected);
    // No offer has this symbol, so there is no instrument to name and no command.
    EXPECT_EQ(factory.openTrade({"A1", "XAU/USD"}), nullptr);
}

TEST_F(CommandFactoryTest, ARateThatIsNoNumberLeavesAsNone) {
    // The terms still say 1.1002, yet the text changes: the aClientRate of a market order is read
    // from the offer, here from its buy side. Infinity leaves as a plain 0, without the usual five
    // decimals.
    model.changeRow(model::TableType::Offers, "offerId", 7, [](auto& offer) {
        static_cast<model::Offer&>(offer).setBuy(std::numeric_limits<double>::infinity());
    });
    const MarketOrderTerms terms{"A1", "EUR/USD", MarketSide::BUY, 1.1002, 10, {}, {}, 0, ExecutionType::ATBEST};
    EXPECT_TRUE(written(factory.openTrade(terms)).ends_with(" aClientRate=0")) << written(factory.openTrade(terms));
}

TEST_F(CommandFactoryTest, PositionsCloseOnTheOtherSide) {
    // Closing turns the side round and takes aClientRate from the quote: T1 was bought and is sold
    // at 1.10000, T2 was sold and is bought back at 1.10020. The stated 1.10005 is the middle of
    // the range, so 1 pip gives 1.10015 and 1.09995. Without a pip size both bounds of T3 fall
    // together at 1.10005.
    const auto close = [&](const char* id, double range, ExecutionType execution) {
        return written(factory.closeTrade({id, 1.10005, 5, range, execution, TimeInForceType::IOC}));
    };
    EXPECT_EQ(close("T1", 0, ExecutionType::ATBEST),
              "34 AcctID=A1 BuySell=S GTC=IOC OfferID=7 Quantity=5 Stage=C TradeID=T1 aClientRate=1.10000");
    EXPECT_EQ(close("T2", 1, ExecutionType::MARKETRANGE),
              "34 AcctID=A1 BuySell=B GTC=IOC OfferID=7 Quantity=5 RATE3=1.10015 Rate2=1.09995 Stage=C TradeID=T2 "
              "aClientRate=1.10020");
    // Its instrument is unknown: the stated rate keeps its decimals all the same.
    EXPECT_EQ(close("T3", 1, ExecutionType::MARKETRANGE),
              "34 AcctID=A3 BuySell=S GTC=IOC OfferID=99 Quantity=5 RATE3=1.10005 Rate2=1.10005 Stage=C TradeID=T3 "
              "aClientRate=0.00000");
    // T4 is not among the positions, which gives no command.
    EXPECT_EQ(close("T4", 0, ExecutionType::ATBEST), "none");
}

TEST_F(CommandFactoryTest, EntryOrdersKnowTheirSideOfTheMarket) {
    // Leaves as month, day, year and time, 02052026090307, and just for GTD: the first case passes
    // it too, but GTC drops it.
    const auto expiry = base::CivilTime::of(2026, 2, 5, 9, 3, 7);
    // The buy at 1.10021 lies one last digit above the 1.1002 of the quote and gets Side=1. The
    // sell at exactly 1.1 counts as below and gets -1. In the second case the stop is an offset of
    // 20 pips and the limit a rate, so RateL is there while RateS is not.
    const struct {
        EntryOrderTerms terms;
        std::string expected;
    } cases[] = {
        {{"A1", "EUR/USD", MarketSide::BUY, 1.10021, 10, 0, {}, {}, TimeInForceType::GTC, expiry},
         "BuySell=B GTC=GTC OfferID=7 Quantity=10 Rate=1.10021 RateL= RateS= Side=1 Stage=O TradeID= "
         "aClientRate=1.10021"},
        {{"A1",
          "EUR/USD",
          MarketSide::SELL,
          1.1,
          10,
          3,
          {20, 1, 4},
          {1.0905, noPeg, 5},
          TimeInForceType::GTD,
          expiry},
         "BuySell=S EXPIRE_DT=02052026090307 GTC=GTD OfferID=7 PEG_TYPES=1 PRICE_OFFSET_PIPS_S=20.0 Quantity=10 "
         "Rate=1.10000 RateL=1.09050 Side=-1 Stage=O TradeID= TrailUpdatePips=3 TrailUpdatePipsL=5 "
         "TrailUpdatePipsS=4 aClientRate=1.10000"},
    };
    for (const auto& [terms, expected] : cases) {
        EXPECT_EQ(written(factory.createEntryOrder(terms)), "34 AcctID=A1 " + expected);
    }
    // A net order names no quantity, NET_QTY_FLG=Y takes its place. The one trailing step of 2
    // fills all three trailing parameters.
    EXPECT_EQ(
        written(factory.createNetEntryOrder({"A1", "EUR/USD", MarketSide::SELL, 1.2, CloseOrderType::Limit, 2})),
        "34 AcctID=A1 BuySell=S GTC=GTC NET_QTY_FLG=Y OfferID=7 Rate=1.20000 RateId= RateL= RateS= Side=1 Stage=O "
        "TradeID= TrailUpdatePips=2 TrailUpdatePipsL=2 TrailUpdatePipsS=2 aClientRate=1.20000");
    // The net close carries the flag as well, but leaves Side blank and has no Rate.
    EXPECT_EQ(
        written(factory.createNetCloseOrder(
            {"A1", "EUR/USD", MarketSide::SELL, 1.1, 0, ExecutionType::ATBEST, TimeInForceType::GTC})),
        "34 AcctID=A1 BuySell=S GTC=GTC NET_QTY_FLG=Y OfferID=7 RateL= RateS= Side= Stage=O TradeID= TrailStep= "
        "aClientRate=1.10000");
}

// Whatever rate the trader types comes out with the same digits.
TEST_F(CommandFactoryTest, EveryDigitOfARateArrives) {
    // The fixed seed gives the same 1800 rates in each run, 200 for each number of decimals from 0
    // to 8.
    std::mt19937 random(1);
    for (int digits = 0; digits <= 8; ++digits) {
        const auto symbol = "S" + std::to_string(digits);
        addInstrument(std::to_string(20 + digits), symbol, digits);
        for (int i = 0; i < 200; ++i) {
            auto text = std::to_string(1 + random() % 1000000000);
            if (digits > 0) {
                // Pads short numbers so that a digit is left before the point. With 5 decimals, 42
                // gets 5 + 1 - 2 = 4 zeros and becomes 000042; the point then goes in at 6 - 5 =
                // 1, which gives 0.00042. Longer numbers get no zeros.
                text.insert(0, text.size() > static_cast<std::size_t>(digits) ? 0 : digits + 1 - text.size(), '0');
                text.insert(text.size() - static_cast<std::size_t>(digits), ".");
            }
            const auto rate = base::toNumber(text);
            // noPeg keeps stop and limit on the path for rates. With a peg they would leave as
            // offsets, and RateS and RateL would be missing.
            const auto command = factory.createEntryOrder(
                {"A1", symbol, MarketSide::BUY, rate, 1, 0, {rate, noPeg}, {rate, noPeg}, TimeInForceType::GTC});
            for (const auto* name : {"Rate", "RateS", "RateL", "aClientRate"}) {
                ASSERT_EQ(std::dynamic_pointer_cast<TradingRequest>(command->request())->getParameter(name), text);
            }
        }
    }
}

TEST_F(CommandFactoryTest, StopsAndLimitsAreMadeOnceAndThenChanged) {
    // T1 has neither stop nor limit, so a new order is made, on the closing side and over the
    // whole quantity of the position. T2 has O1 and O2, which are changed by their ids.
    const auto change = [&](const char* id, bool isStop, double value, std::int32_t peg, std::int32_t trailing) {
        const auto command = factory.changeStopLimit({position(id), isStop, value, peg, trailing});
        EXPECT_EQ(command->type(),
                  id == std::string("T1") ? CommandType::CreateStopLimit : CommandType::ChangeOrder);
        return written(command);
    };
    const std::string stopOfT1 = "34 AcctID=A1 BuySell=S GTC=GTC OfferID=7 ";
    EXPECT_EQ(
        change("T1", true, 1.05, noPeg, 10),
        stopOfT1 + "Quantity=10 Rate=1.05000 Side=-1 Stage=C TradeID=T1 TrailUpdatePips=10 aClientRate=1.05000");
    // Peg 0 makes an offset of the 25, and a trailing step of 0 is left out.
    EXPECT_EQ(
        change("T1", false, 25, 0, 0),
        stopOfT1 + "PEG_TYPE=0 PRICE_OFFSET_PIPS=25.0 Quantity=10 Side=1 Stage=C TradeID=T1 aClientRate=25.00000");
    // Changing a stop writes the trailing step into three parameters, creating one into a single
    // parameter.
    EXPECT_EQ(change("T2", true, 1.35, noPeg, 10),
              "20 AcctID=A1 OrderID=O1 Rate=1.35000 TrailUpdatePips=10 TrailUpdatePipsL=10 TrailUpdatePipsS=10");
    EXPECT_EQ(change("T2", false, -25, 0, 0), "20 AcctID=A1 OrderID=O2 PEG_TYPE=0 PRICE_OFFSET_PIPS=-25.0");
    EXPECT_EQ(written(factory.deleteStopLimit(position("T2"), false)), "19 AcctID=A1 OrderID=O2");
    // T1 has no stop, so there is no order id to delete.
    EXPECT_EQ(factory.deleteStopLimit(position("T1"), true), nullptr);

    // A stop that stands at 0 is still one: a second one would close more than there is.
    update("ORDER;U;O1;!=;!=;!=;!=;!=;!=;0");
    EXPECT_EQ(change("T2", true, 1.35, noPeg, 0), "20 AcctID=A1 OrderID=O1 Rate=1.35000");
}

TEST_F(CommandFactoryTest, OrdersAreChangedAndRemoved) {
    // The message takes the 40 from the terms, not the 30 in the row.
    EXPECT_EQ(written(factory.changeOrderRate({order("O3"), 1.06, noPeg, 40, 0})),
              "20 AcctID=A1 OrderID=O3 Quantity=40 Rate=1.06000");
    EXPECT_EQ(written(factory.deleteOrder(order("O3"))), "19 AcctID=A1 OrderID=O3");
    EXPECT_EQ(written(factory.acceptOrder("O3")), "31 AcctID=A1 OrderID=O3");
    EXPECT_EQ(factory.acceptOrder("O9"), nullptr);
    // A group id of 0 is left out of the message. Removal leaves the id out even for group 5, so
    // its message equals that of adding with 0.
    EXPECT_EQ(written(factory.addOrderToOCO("O3", 0)), "131 AcctID=A1 OrderID=O3");
    EXPECT_EQ(written(factory.addOrderToOCO("O3", 5)), "131 AcctID=A1 CONTINGENCY_ID=5 OrderID=O3");
    EXPECT_EQ(written(factory.removeOrderFromOCO("O3", 5)), "131 AcctID=A1 OrderID=O3");
    EXPECT_EQ(factory.createOCOBulk()->contingencyType(), model::ContingencyType::OCO);
}

TEST_F(CommandFactoryTest, StopAndLimitEntriesHangOnTheirPrimary) {
    const auto entry = [&](MarketSide side, double rate) {
        return factory.createEntryOrder({"A1", "EUR/USD", side, rate, 10, 0, {}, {}, TimeInForceType::GTC});
    };
    const auto primary = entry(MarketSide::BUY, 1.2);
    const auto stop = entry(MarketSide::SELL, 1.15);
    const auto limit = entry(MarketSide::SELL, 30);
    // Changes the commands in place, before they become messages. The primary gets its id S-1
    // here, because the other two have to name it as PRIMARY_QID; they lose their Stage. Side
    // follows the role: the stop at 1.15 lies above the quote's 1.1 but below the primary's 1.2,
    // and leaves with -1. Peg 0 turns the limit's 30 from a rate into an offset.
    factory.initELSRequest(primary, stop, limit, noPeg, 0, model::ContingencyType::ELS);
    const std::string begin = "34 AcctID=A1 BuySell=S GTC=GTC OfferID=7 ";
    EXPECT_EQ(written(stop), begin +
                                 "PRIMARY_QID=S-1 Quantity=10 Rate=1.15000 RateL= RateS= Side=-1 TradeID= "
                                 "aClientRate=1.15000");
    EXPECT_EQ(written(limit), begin +
                                  "PEG_TYPE=0 PRICE_OFFSET_PIPS=30.00000 PRIMARY_QID=S-1 Quantity=10 RateL= RateS= "
                                  "Side=1 TradeID= aClientRate=30.00000");
    EXPECT_EQ(std::dynamic_pointer_cast<TradingRequest>(primary->request())->requestId(), "S-1");

    // This primary already stands in the order table, so it is named by its order id in
    // CONTINGENCY_ID, and Stage stays. O3 buys at 1.05, which puts a sell at 1.15 on the limit
    // side.
    const auto later = entry(MarketSide::SELL, 1.15);
    factory.initSecondaryELSOrder(later, "O3", noPeg);
    EXPECT_EQ(
        written(later),
        "34 AcctID=A1 BuySell=S CONTINGENCY_ID=O3 CONTINGENCY_TYPE=3 GTC=GTC OfferID=7 Quantity=10 Rate=1.15000 "
        "RateL= RateS= Side=1 Stage=O TradeID= aClientRate=1.15000");
}

TEST_F(CommandFactoryTest, TradersLoadAccountByAccount) {
    const auto texts = [](const ICommandFactory::Bunch& bunch) {
        std::string result;
        // A missing bunch gives an empty text.
        for (std::size_t i = 0; bunch && i < bunch->commandCount(); ++i)
            result += written(bunch->getCommand(i)) + "|";
        return result;
    };
    EXPECT_EQ(texts(factory.getOrders()), "46 AcctID=A1|46 AcctID=A3|");
    EXPECT_TRUE(factory.getOrders()->isBunchResponseRequired());
    // A customer's request names the user once instead of going through the accounts.
    owner.kind = model::UserKind::Customer;
    EXPECT_EQ(texts(factory.getTradesForAccounts()), "10 TraderID=77|");
    EXPECT_EQ(written(factory.getClosedTrades()), "67 TraderID=77 size=30");
}

TEST_F(CommandFactoryTest, ATableThatLoadsAnewIsEmptyInAllGroups) {
    // Made before the refresh, so that the table of this group has to be emptied along with the
    // main one.
    const auto details = model.tableGroupManager().createAccountDetails("A1");
    EXPECT_EQ(factory.refreshTable(model::TableType::Offers).index(), 0u);
    // A trader's orders load as a bunch, the third alternative of the result. Index 0 is also what
    // comes back without a session.
    EXPECT_EQ(factory.refreshTable(model::TableType::Orders).index(), 2u);
    EXPECT_EQ(model.orders()->rowCount(), 0u);
    EXPECT_EQ(details->orders()->rowCount(), 0u);
    // Without accounts there is nothing to ask for, so the positions must stay: no answer would
    // fill a cleared table again.
    model.accounts()->removeAll();
    EXPECT_EQ(factory.refreshTable(model::TableType::OpenPositions).index(), 0u);
    EXPECT_EQ(model.openPositions()->rowCount(), 3u);
}

TEST_F(CommandFactoryTest, AFullTableIsNotWorthAnotherTry) {
    // The loop below adds rows until admitRow() refuses one, so the test holds whatever the limit
    // is.
    auto& orders = *model.orders();
    EXPECT_TRUE(factory.canRefreshTable(model::TableType::Orders));
    EXPECT_FALSE(factory.canRefreshTable(model::TableType::Offers));
    while (admitRow(orders)) orders.addRow(orders.createRow());
    EXPECT_FALSE(factory.canRefreshTable(model::TableType::Orders));
}

TEST_F(CommandFactoryTest, OtherCommands) {
    EXPECT_EQ(written(factory.changePassword("old", "new")), "39 Psw=new");
    EXPECT_EQ(written(factory.changeSubscription("EUR/USD", 1)), "24 OfferID=7 Status=D");
    // An unknown symbol does not stop this command as it stops openTrade(): it leaves with
    // OfferID=-1.
    EXPECT_EQ(written(factory.changeSubscription("XAU/USD", 2)), "24 OfferID=-1 Status=V");
    // Special signs become 0x and two hex digits. The percent sign is 0x25, so the subject 500x25
    // reads as 50 followed by 0x25.
    EXPECT_EQ(written(factory.sendMessage("Desk", "a;b?\r\n", 1, 2, "50%")),
              "49 Feature=2 Subject=500x25 Text=a0x3bb0x3f0x0d0x0a To=Desk Type=1");
}

TEST_F(CommandFactoryTest, LongMailsAreCutBetweenSigns) {
    // The limit of 4000 counts the escaped text, in which a semicolon takes 4 places. 3998 letters
    // and a semicolon would make 4002, so the escape goes as a whole and 3998 remain. A carriage
    // return and its line feed stay together: after 3994 letters the first alone would fit, but
    // both are dropped.
    const struct {
        std::string text;
        std::size_t length;
    } cases[] = {{std::string(3998, 'a') + ";", 3998},
                 {std::string(3996, 'a') + ";b", 4000},
                 {std::string(4001, 'a'), 4000},
                 {std::string(3994, 'a') + "\r\n", 3994},
                 {std::string(3992, 'a') + "\r\n", 4000}};
    for (const auto& [text, length] : cases) {
        const auto command = factory.sendMessage("", text, 0, 0, "");
        EXPECT_EQ(std::dynamic_pointer_cast<TradingRequest>(command->request())->getParameter("Text")->size(),
                  length);
    }
}

TEST_F(CommandFactoryTest, OrdersNameTheScreenThatGaveThem) {
    model::Parties::instance().originatorWindow = "DLG";
    // The window is taken when the command is made, so the switch to LST before the message is
    // built must not show.
    const auto command = factory.deleteOrder(order("O3"));
    model::Parties::instance().originatorWindow = "LST";
    const auto message = std::dynamic_pointer_cast<TradingRequest>(command->request())->toMessage(owner.transport);
    EXPECT_NE(textOf(*message).find("9017=Parties 9018=[example.com,C,13,Pelaweb,4,d,4001,DLG,4004]"),
              std::string::npos);
    // The command has left one row in the registry although it was not posted.
    EXPECT_EQ(model.commandRegistry()->rowCount(), 1u);
}

TEST_F(CommandFactoryTest, WithoutASessionThereIsNothingToSend) {
    // Looked up while the session is there, so a valid row is passed and the missing session alone
    // explains the null.
    const auto entry = order("O3");
    // The destructor of the fixture releases the same owner again, so a second release has to do
    // no harm.
    factory.release(owner);
    EXPECT_EQ(factory.openTrade({"A1", "EUR/USD"}), nullptr);
    EXPECT_EQ(factory.deleteOrder(entry), nullptr);
    EXPECT_EQ(factory.changeStopLimit({entry, true, 1, noPeg, 0}), nullptr);
    EXPECT_EQ(factory.getOrders(), nullptr);
    EXPECT_EQ(factory.refreshTable(model::TableType::Orders).index(), 0u);
}

}  // namespace
}  // namespace net::quil
