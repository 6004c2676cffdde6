#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/offer/Offer.h"
#include "model/tables/AccountTableGroup.h"
#include "model/tables/ITableGroupManager.h"
#include "net/vorn2/charts/ChartProcessor.h"
#include "net/vorn2/charts/ChartRequestFactory.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"
#include "net/vorn2/processors/TransportMessageProcessorRegistry.h"

namespace net::vorn2 {

namespace {

class Vorn2Processors : public testing::Test {
protected:
    MessageRef response(const std::string& type, const std::string& content, const std::string& attributes = {}) {
        return codec->decodeMessage("<" + type + " SessionId='S' Executed='1' " + attributes + ">" + content +
                                    "</" + type + ">");
    }
    void answer(const std::string& type, const std::string& content, const std::string& attributes = {}) {
        registry.getProcessor(type)->process(*response(type, content, attributes), true);
    }
    static std::string update(const std::string& element, const std::string& operation, const std::string& row) {
        return "<" + element + " SessionId='S' MsgId='1' Fragment='S' Type='M' Timestamp='0' Op='" + operation +
               "'>" + row + "</" + element + ">";
    }
    void push(const std::string& text) {
        const auto message = codec->decodeMessage(text);
        registry.getProcessor(message->name())->process(*message, false);
    }
    static std::string fields(const model::Table* table, std::initializer_list<const char*> names) {
        std::string text;
        for (const auto& row : table->rows().all()) {
            for (const auto* name : names) text += row->get(name).toText() + " ";
            text.back() = ';';
        }
        return text;
    }

    base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model{loop};
    std::shared_ptr<XmlMessageDecoder> codec = std::make_shared<XmlMessageDecoder>();
    LoginAnswer login;
    TransportMessageProcessorRegistry registry{model, [this](LoginAnswer answer) {
                                                   login = std::move(answer);
                                                   EXPECT_EQ(model.accounts()->rowCount(), 1u);
                                               }};
};

TEST_F(Vorn2Processors, theLoginAnswerBringsItsRowsFirstAndItsRulesSilently) {
    int changes = 0;
    const auto listening = model.properties().subscribe(model::propertyChange, [&](auto&) { ++changes; });
    answer("LoginResp",
           "<SystemRules name='MARKET_OPEN' value='N'/><Accounts AccountID='7' MarginType='M' MarginReq='5'/>",
           "NewSession='S1' PriceChannel='a' PriceChannelType='BRIXA' PriceChannelBk='b' PriceChannelBkType='LL'");
    EXPECT_EQ(login.sessionId + login.prices.url + login.backupPrices.url, "S1ab");
    EXPECT_EQ(login.prices.type, ConnectionType::LLEx);
    EXPECT_EQ(login.backupPrices.type, ConnectionType::LL);
    EXPECT_EQ(changes, 0);

    push(update("RuleMsg", "U", "<Rules name='MARKET_OPEN' value='Y'/>"));
    EXPECT_TRUE(model.properties().isMarketOpen());
    EXPECT_EQ(changes, 1);
    push(update("AccountMsg", "U", "<Accounts AccountID='7' Balance='12.5'/>"));
    EXPECT_EQ(fields(model.accounts(), {"balance", "marginReqType", "marginReq"}), "12.5 M 5;");
}

TEST_F(Vorn2Processors, operationsReachEveryGroupAndNeverDoubleARow) {
    const auto group = model.tableGroupManager().createAccountDetails("7");
    const struct {
        const char *operation, *row, *expected;
    } steps[] = {
        {"U", "<Trades TradeID='1' AccountID='7' Lot='1'/>", ""},
        {"I", "<Trades TradeID='1' AccountID='7' Lot='2'/>", "1 2;"},
        {"I", "<Trades TradeID='1' AccountID='7' Lot='3'/>", "1 3;"},
        {"U", "<Trades TradeID='1' AccountID='7' Lot='4'/>", "1 4;"},
        {"X", "<Trades TradeID='1' AccountID='7' Lot='5'/>", "1 4;"},
        {"D", "", "1 4;"},
        {"D", "<Trades TradeID='1'/>", ""},
    };
    for (const auto& [operation, row, expected] : steps) {
        push("<DasMsgBatch SessionId='S'>" + update("TradeInst", operation, row) + "</DasMsgBatch>");
        EXPECT_EQ(fields(model.openPositions(), {"tradeId", "lot"}), expected) << operation << row;
        EXPECT_EQ(fields(group->openPositions(), {"tradeId", "lot"}), expected) << operation << row;
    }
    for (const std::string margin : {"2", "3"}) {  // asked for again, they replace the old ones
        answer("GetLeverageProfilesResp", "<LeverageProfiles AlpID='1' OfferID='1' UsedMargin='" + margin +
                                              "'/><LeverageProfiles AlpID='1' OfferID='2'/>");
        EXPECT_EQ(fields(model.leverageProfiles(), {"profileId", "offerId", "usedMargin"}),
                  "1 1 " + margin + ";1 2 0;");
    }
    answer("GetLeverageProfilesResp", "<LeverageProfiles AlpID='1' OfferID='2'/>");  // 1 has lost its own margin
    EXPECT_EQ(fields(model.leverageProfiles(), {"profileId", "offerId"}), "1 2;");

    model.tableGroupManager().setLoadingGroup(group);
    answer("GetTradesResp", "<Trades TradeID='2' Lot='1'/><Trades TradeID='2' Lot='2'/>");
    EXPECT_EQ(fields(group->openPositions(), {"lot"}) + fields(model.openPositions(), {"lot"}), "2;");
}

TEST_F(Vorn2Processors, eachPartialCloseOfATicketIsKeptOnceEvenIfItsMessageIsRepeated) {
    const auto group = model.tableGroupManager().createAccountDetails("7");
    for (int repetition = 0; repetition < 2; ++repetition) {
        for (const std::string close : {"Lot='1' CloseTime='01022026030405'", "Lot='2' CloseTime='01022026030405'",
                                        "Lot='1' CloseTime='01022026030406'", "Lot='3'"}) {
            push(update("ClosedTradeMsg", "I", "<ClosedTrades TradeID='5' AccountID='7' " + close + "/>"));
        }
        EXPECT_EQ(fields(model.closedPositions(), {"lot"}), "1;2;1;3;");
        EXPECT_EQ(fields(group->closedPositions(), {"lot"}), "1;2;1;3;");
    }
}

TEST_F(Vorn2Processors, aLoginKeepsEachPartialCloseOfATicketOnce) {
    const std::string part = "<ClosedTrades TradeID='5' Lot='1' CloseTime='01022026030405' GrossPL='10'/>";
    for (int repetition = 0; repetition < 2; ++repetition) {
        answer("GetClosedTradesResp",
               part + "<ClosedTrades TradeID='5' Lot='2' CloseTime='01022026030406' GrossPL='-30'/>" + part);
        EXPECT_EQ(fields(model.closedPositions(), {"grossPL"}), "10;-30;");
    }
}

TEST_F(Vorn2Processors, changesFindTheirPartialClose) {
    const auto change = [this](const char* operation, const std::string& row) {
        push(update("ClosedTradeMsg", operation, "<ClosedTrades TradeID='5' " + row + "/>"));
        return fields(model.closedPositions(), {"grossPL"});
    };
    answer("GetClosedTradesResp",
           "<ClosedTrades TradeID='5' Lot='1' CloseTime='01022026030405' GrossPL='10'/>"
           "<ClosedTrades TradeID='5' Lot='2' CloseTime='01022026030405' GrossPL='20'/>"
           "<ClosedTrades TradeID='5' Lot='2' CloseTime='01022026030406' GrossPL='30'/>");
    EXPECT_EQ(change("U", "Lot='2' CloseTime='01022026030406' GrossPL='31'"), "10;20;31;");
    EXPECT_EQ(change("D", "Lot='2' CloseTime='01022026030405'"), "10;31;");
    EXPECT_EQ(change("D", "Lot='7'"), "31;");
}

TEST_F(Vorn2Processors, whatIsRepeatedAfterAReloginLacksTheDeletedClosingsOnly) {
    const auto change = [this](const char* operation, const std::string& close) {
        push(update("ClosedTradeMsg", operation, "<ClosedTrades TradeID='5' " + close + "/>"));
        return fields(model.closedPositions(), {"lot"});
    };
    const std::string deleted = "Lot='1' CloseTime='01022026030405'", missed = "Lot='2' CloseTime='01022026030406'";
    change("I", deleted);
    EXPECT_EQ(change("D", deleted), "");
    registry.setRepeating(true);
    EXPECT_EQ(change("I", deleted), "");
    EXPECT_EQ(change("I", missed), "2;");
    EXPECT_EQ(change("D", deleted), "2;");
}

TEST_F(Vorn2Processors, aDeletionThatNamesOnlyTheTicketCountsAfterAReloginToo) {
    const auto change = [this](const char* operation, const std::string& close) {
        push(update("ClosedTradeMsg", operation, "<ClosedTrades TradeID='5' " + close + "/>"));
        return fields(model.closedPositions(), {"lot"});
    };
    for (const bool isRepeated : {false, true}) {
        registry.setRepeating(isRepeated);
        change("I", "Lot='1' CloseTime='01022026030405'");
        EXPECT_EQ(change("D", ""), "") << isRepeated;
    }
}

TEST_F(Vorn2Processors, aTableThatHadToDropRowsSaysSo) {
    std::string rows;
    for (int i = 0; i < 25'001; ++i) rows += "<Trades TradeID='" + std::to_string(i) + "'/>";
    answer("GetTradesResp", rows);
    EXPECT_EQ(model.openPositions()->rowCount(), 25'000u);
    EXPECT_EQ(model.openPositions()->status(), model::TableStatus::Incomplete);
}

TEST_F(Vorn2Processors, ordersAndInstrumentsChangeOnlyInTheFieldsThatCome) {
    answer("LoginResp", "<Accounts AccountID='7'/><Offers OfferID='1' Bid='1.1' Ask='1.2' BidTradable='1'/>");
    answer("GetOrdersResp",
           "<Orders OrderID='9' OfferID='1' Rate='1.5' Lot='3' PegOffset='2.5' ExpireDate='01022026030405'/>");
    push(update("InstrumentMsg", "U",
                "<Instruments OfferID='1' Instr='EUR/USD' Digits='5' PipCost='0.0001' Status='V'/>"));
    push(update("InstrumentMsg", "U", "<Instruments OfferID='1' MMR='7'/>"));
    EXPECT_EQ(fields(model.offers(), {"currency", "subscriptionType", "mmr", "sell"}), "EUR/USD 2 7 1.1;");

    const auto order = {"currency", "rate", "lot", "pegOffset", "pegBaseType"};
    push(update("OrderMsg", "U", "<Orders OrderID='9' Rate='1.6'/>"));
    EXPECT_EQ(fields(model.orders(), order), "EUR/USD 1.6 3 2.5 0;");
    EXPECT_EQ(model.orders()->getRow(0)->getDate("expireDate"), base::CivilTime::of(2026, 1, 2, 3, 4, 5));
    push(update("OrderMsg", "U", "<Orders OrderID='9' PegOffset='' ExpireDate=''/>"));
    EXPECT_EQ(fields(model.orders(), order), "EUR/USD 1.6 3 0 -1;");
    EXPECT_FALSE(model.orders()->getRow(0)->getDate("expireDate"));
}

TEST_F(Vorn2Processors, aFillIsCompletedFromItsOrderAndOrdersWithoutAnOfferAreDropped) {
    push(update("InstrumentMsg", "I", "<Instruments OfferID='1' Instr='EUR/USD'/>"));
    answer("GetECNOrdersResp",
           "<ECNOrders ECNOrderID='a' OrderID='1' OfferID='1' BS='B' Status='N' Lot='1' OriginQTY='-9000'/>"
           "<ECNOrders ECNOrderID='b' OrderID='1' Status='N' TradeAmount='-5000'/>"
           "<ECNOrders ECNOrderID='c' OrderID='2' OfferID='1' Status='N' TradeAmount='-3000'/>"
           "<ECNOrders ECNOrderID='d' OrderID='3' OfferID='2'/>");
    EXPECT_EQ(fields(model.ecnOrders(), {"ecnOrderId", "sellBuy", "statusCode", "filledAmount", "originalAmount"}),
              "a B N 0 9000;b B T 5000 5000;c S N 3000 3000;");
}

struct ChartSender final : IRequestSender {
    using Request = const std::shared_ptr<model::ITradingRequest>&;
    void onRequestCompleted(Request request, const std::shared_ptr<model::ITradingResponse>&) override {
        heard.append(idOf(request)).append(" ");
    }
    void onRequestFailed(Request request, const model::TradingError&) override {
        heard.append(idOf(request)).append("! ");
    }
    static std::string_view idOf(Request request) { return static_cast<ChartRequest&>(*request).commandId(); }
    std::string heard;
};

TEST_F(Vorn2Processors, periodsAndAmountsShareTheOutcomeOfTheProperties) {
    std::shared_ptr<TradingCommand> sent;
    ChartProcessor charts(model, [&](auto& command) { sent = std::static_pointer_cast<TradingCommand>(command); });
    ChartRequestFactory factory(codec);
    const auto sender = std::make_shared<ChartSender>();
    const auto send = [&](std::initializer_list<IChartRequestFactory::Request> requests) {
        for (const auto& request : requests)
            charts.sendRequest(std::static_pointer_cast<ChartRequest>(request), sender);
    };
    send({factory.getPeriods(), factory.getInstruments(), factory.getAmounts()});
    sent->onFailed({});
    EXPECT_EQ(std::exchange(sender->heard, {}), "PERIODS! AMOUNTS! PROPERTIES! ");
    send({factory.getInstruments(), factory.getPeriods(), factory.getPeriods()});
    sent->onCompleted(nullptr);
    send({factory.getAmounts()});
    EXPECT_EQ(sender->heard, "PERIODS PERIODS PROPERTIES AMOUNTS ");
}

TEST_F(Vorn2Processors, aHistoryIsDecodedFromItsOffsets) {
    ChartProcessor charts(model, {});
    charts.processChartResponse(ChartRequest(ChartRequest::CMD_PROPERTIES),
                                *response("HistoryPropertiesResp",
                                          "<Instruments Name='X' Precision='2'/><Periods Id='t' Interval='1' "
                                          "Duration='1'/><Periods Id='m' Interval='2' Duration='1'/>"));
    const auto read = [&](const std::string& attributes, std::initializer_list<int> dates) {
        std::string rates, text;
        for (const int date : dates) rates += "<Rates BidOpen='25' Date='" + std::to_string(date) + "'/>";
        const auto data =
            charts
                .processChartResponse(ChartRequest(ChartRequest::CMD_HISTORY),
                                      *response("PriceHistoryResp", rates, "BaseRate='150' " + attributes))
                ->data();
        if (const auto error = data.object<ChartErrorResponseData>()) return error->error;
        for (const auto& bar : data.object<ChartHistoryResponseData>()->historyPeriods) {
            EXPECT_EQ(bar.bidOpen, 1.75);
            text += std::to_string((*bar.date - base::CivilTime::of(1990, 1, 1)).count()) + " ";
        }
        return text;
    };
    EXPECT_EQ(read("Instrument='X' Period='m' BaseDate='100'", {0, 0, 5}), "6000000 6060000 6300000 ");
    EXPECT_EQ(read("Instrument='X' Period='t' BaseDate='1000'", {5, 7, 0}), "1005 1012 2012 ");
    EXPECT_EQ(read("Instrument='Y' Period='m'", {}), "Wrong instrument in chart response");
    EXPECT_EQ(read("Instrument='X' Period='H'", {}), "Wrong period in chart response");
}

}  // namespace

}  // namespace net::vorn2
