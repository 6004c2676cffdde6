// Whatever the network does: the tables become the broker's book again, and what the trader was told of an order is
// true.
#include <map>
#include <set>

#include "base/Log.h"
#include "net/families/BadNetwork.h"
#include "net/families/FamilyFixture.h"

namespace net {

using namespace std::chrono_literals;

using Lines = std::set<std::string>;

class RecoveryTest : public FamilyFixture {
protected:
    struct Sent {
        ICommandFactory::Command command;
        int amount;  // of no other order
        int ends = 0;
    };

    RecoveryTest() {
        if (GetParam().isQuil())
            http.server = network.server();
        else
            sockets.server = network.sockets();
        base::Log::setSink([this](std::string_view line) {
            const auto sessionId = connector.session() ? connector.session()->sessionId() : "";
            for (const std::string_view secret : {"practice", "broker", sessionId.c_str()}) {
                EXPECT_TRUE(secret.empty() || line.find(secret) == line.npos) << line;
            }
            ++logged;
        });
        mChanges = broker.book().subscribe(broker::bookChanged, [this](broker::BookEvent& event) {
            if (event.change != broker::BookChange::insert) return;
            if (event.table == broker::BookTable::trades) ++carriedOut[broker.book().trade(event.id)->amount];
            if (event.table != broker::BookTable::orders) return;
            const auto& order = *broker.book().order(event.id);
            if (!order.closing && order.kind != broker::Order::Kind::market) ++carriedOut[order.amount];
        });
    }

    // At the market, or waiting far below it.
    void sendOrder() {
        auto& session = *connector.session();
        const auto offer = session.dataModel().mainGroup().get<model::OffersTable>()->findOffer("EUR/USD");
        if (!offer) return;
        const int amount = offer->tradingUnitSize() * static_cast<int>(sent.size() + 1);
        ICommandFactory::Command command;
        if (network.pick(2) == 0) {
            MarketOrderTerms terms;
            terms.accountId = accountId;
            terms.symbol = "EUR/USD";
            terms.side = model::MarketSide::BUY;
            terms.rate = offer->buy();
            terms.amount = amount;
            terms.execution = model::ExecutionType::ATBEST;
            terms.timeInForce = model::TimeInForceType::GTC;
            command = commands().openTrade(terms);
        } else {
            EntryOrderTerms terms;
            terms.accountId = accountId;
            terms.symbol = "EUR/USD";
            terms.side = model::MarketSide::BUY;
            terms.rate = offer->buy() / 2;
            terms.amount = amount;
            terms.timeInForce = model::TimeInForceType::GTC;
            command = commands().createEntryOrder(terms);
        }
        if (!command) return;
        auto& entry = sent.emplace_back(std::make_unique<Sent>(Sent{command, amount}));
        for (const auto status : {model::CommandStatus::COMPLETED, model::CommandStatus::FAILED}) {
            keep.push_back(command->addStatusListener(status, [each = entry.get()](auto&) { ++each->ends; }));
        }
        session.sendCommand(command);
    }

    // Somebody else trades on the account meanwhile.
    void changeTheBook() {
        const auto trades = broker.book().trades();
        for (const auto& trade : trades) {
            if (network.pick(2) == 0) EXPECT_TRUE(broker.book().closeTrade(trade.id, trade.amount).ok());
        }
        const auto orders = broker.book().orders();
        for (const auto& order : orders) {
            if (network.pick(2) == 0) EXPECT_TRUE(broker.waiting().remove(order.id).ok());
        }
    }

    // What the shell's monitor does: tables that could not be loaded are asked for again.
    bool isWhole() {
        auto& session = *connector.session();
        bool whole = session.tradingChannelStatus() == TransportStatus::Initialized;
        for (const auto type :
             {model::TableType::Orders, model::TableType::OpenPositions, model::TableType::ClosedPositions}) {
            const auto status = session.dataModel().mainGroup().getTable(type)->status();
            whole = whole && status == model::TableStatus::Ready;
            if (status != model::TableStatus::Error) continue;
            const auto refresh = commands().refreshTable(type);
            if (const auto* command = std::get_if<ICommandFactory::Command>(&refresh))
                session.sendCommand(*command);
            if (const auto* bunch = std::get_if<ICommandFactory::Bunch>(&refresh)) session.sendBunch(*bunch);
        }
        return whole;
    }

    // Both as one line a record.
    Lines theBook() {
        Lines lines;
        const auto isMine = [this](const std::string& id) { return broker.book().account(id)->login == "several"; };
        const auto line = [](const char* kind, const auto& each, double rate) {
            return kind + each.id + " on " + each.accountId + (each.buy ? " buys " : " sells ") +
                   base::toText(each.amount) + " of " + base::toText(each.offerId) + " at " +
                   base::toFixed(rate, 5);
        };
        for (const auto& each : broker.book().trades()) {
            if (isMine(each.accountId)) lines.insert(line("trade ", each, each.open));
        }
        for (const auto& each : broker.book().orders()) {
            if (isMine(each.accountId)) lines.insert(line("order ", each, each.rate));
        }
        for (const auto& each : broker.book().accounts()) {
            if (isMine(each.id))
                lines.insert("account " + each.id + " " + base::toFixed(double(each.balance) / 100, 2));
        }
        return lines;
    }
    Lines theTables() {
        Lines lines;
        auto& model = connector.session()->dataModel();
        const auto add = [&lines](const std::string& line) {
            EXPECT_TRUE(lines.insert(line).second) << "twice: " << line;
        };
        const auto addAll = [&](const model::Table& table, const char* kind, const char* id, const char* rate) {
            for (const auto& row : table.rows().all()) {
                add(kind + row->getString(id) + " on " + row->getString("accountId") +
                    (row->getBoolean("isBuy") ? " buys " : " sells ") + base::toText(row->getNumber("lot")) +
                    " of " + base::toText(row->getNumber("offerId")) + " at " +
                    base::toFixed(row->getNumber(rate), 5));
            }
        };
        addAll(*model.openPositions(), "trade ", "tradeId", "open");
        addAll(*model.orders(), "order ", "orderId", "rate");
        for (const auto& row : model.accounts()->rows().all()) {
            add("account " + row->getString("accountId") + " " + base::toFixed(row->getNumber("balance"), 2));
        }
        return lines;
    }

    void checkWhatWasTold() {
        for (const auto& each : sent) {
            const auto error = each->command->error().value_or(model::TradingError{0, "carried out"}).message;
            const int times = carriedOut[each->amount];
            EXPECT_EQ(each->ends, 1) << each->amount;
            if (error == "IDERRORA_20104")
                EXPECT_LE(times, 1) << "more than once: " << each->amount;
            else
                EXPECT_EQ(times, error == "carried out") << error << ": " << each->amount;
            ++fates[error];
        }
    }

    static constexpr const char* accountId = "1000304";
    BadNetwork network{loop, broker, GetParam().seed};
    std::map<int, int> carriedOut;  // how often, by amount
    std::vector<std::unique_ptr<Sent>> sent;
    std::map<std::string, int> fates;
    int logged = 0;
    std::vector<base::Subscription> keep;

private:
    base::Subscription mChanges;
};

TEST_P(RecoveryTest, afterEachBadTimeTheTablesEqualTheBook) {
    auto& session = logIn();
    int logins = 0;
    session.keep(session.subscribe(loginProgress, [&](auto& event) { logins += event.text == "StAuthenticate"; }));
    for (int round = 0; round < 40; ++round) {
        broker.market().setMoving(network.pick(4) == 0);
        loop.advance(network.pickTime(4000));
        network.bad = true;
        const int longest = network.pick(5) == 0 ? 60'000 : 3000;  // one of a few minutes loses the session
        for (int i = 0; i < 4; ++i) {
            http.setOnline(network.pick(5) != 0);
            sendOrder();
            loop.advance(network.pickTime(longest));
            changeTheBook();
            if (network.pick(4) == 0) broker.dropLines();
            if (network.pick(6) == 0) broker.endSessions("ORA-20176: Please log in again");
        }
        network.bad = false;
        http.setOnline(true);
        broker.market().setMoving(false);
        int seconds = 0;
        while (!isWhole() && ++seconds < 300) loop.advance(1s);
        loop.advance(61s);  // what was held up has arrived, and what hung is given up
        while (!isWhole() && ++seconds < 300) loop.advance(1s);
        loop.advance(7s);
        ASSERT_EQ(theTables(), theBook()) << "round " << round << " after " << seconds << " s";
    }
    session.logout();
    checkWhatWasTold();
    EXPECT_GT(logins, 15);
    EXPECT_GT(logged, 100);
    for (const auto* fate : {"carried out", "IDERRORA_20104", "MsgCommandNotSent"})
        EXPECT_GT(fates[fate], 2) << fate;
}

INSTANTIATE_TEST_SUITE_P(, RecoveryTest,
                         testing::Values(FamilyCase{"Practice", "Polled", 1},
                                         FamilyCase{"Practice", "Polled as text"},
                                         FamilyCase{"Practice", "Terminals"}, FamilyCase{"Practice", "Practice", 4},
                                         FamilyCase{"Practice vorn", "Practice", 1},
                                         FamilyCase{"Practice vorn2", "Practice", 2},
                                         FamilyCase{"Practice vorn2", "XML", 3}));

}  // namespace net
