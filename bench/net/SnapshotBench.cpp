// What the start of a session costs: the answers with all rows of a busy account, from their XML into the tables.
#include <benchmark/benchmark.h>

#include <utility>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/quil/encoding/XmlMessageEncoding.h"
#include "net/quil/tables/DasProcessor.h"
#include "net/quil/tables/IDasSession.h"
#include "net/quil/trading/CommandId.h"

namespace {

using net::quil::CommandId;

// Ignores server times and quotes, so that the figures hold the work of the processor and the
// tables and nothing of a session behind them.
struct NoSession final : net::quil::IDasSession {
    void setServerTime(base::CivilTime) override {}
    void receiveQuote(const net::IMarketQuote&) override {}
};

// Records of `count` rows. "#" stands for the row's number, "@" for one of 100 offers.
std::string records(int count, std::string_view pattern) {
    // A header line comes first, then the pattern once per number. records(2, "O#;@") gives the
    // lines "header", "O1;2" and "O2;3"; number 100 wraps round to offer 1.
    std::string text = "header\n";
    for (int i = 1; i <= count; ++i) {
        for (const char c : pattern) {
            if (c == '#')
                text += std::to_string(i);
            else if (c == '@')
                text += std::to_string(i % 100 + 1);
            else
                text += c;
        }
        text += '\n';
    }
    return text;
}

using Answers = std::vector<std::pair<std::int32_t, std::string>>;

// 5,000 rows.
Answers startAnswers() {
    // The order is that of dependence: instruments, offers and accounts come before the rows that
    // name them. Orders and trades all point to account A1, which the first account row creates,
    // and to offers 1 to 100.
    Answers answers{
        {CommandId::GetInstruments,
         records(100,
                 "#;x;x;x;-1.5;0.5;x;x;x;AB#/USD;USD;1;5;0.0001;#;0;0;1;T;x;x;1;x;x;x;1;;0;0;0;0;100;1;O;x;x;1000;"
                 "x;x;x;20260108")},
        {CommandId::GetOffers, records(100, "#;Q1;x;x;01052026090307;1.1;1.2;x;x;x;x;x;x;T;T;1.3;1.0;42")},
        {CommandId::GetTraderAccounts,
         records(
             10,
             "A#;x;x;x;1000.5;10;N;Account #;x;x;Trader;x;x;32;x;11;12;13;x;x;x;x;x;x;x;x;x;x;x;x;x;P;3;4;Y;x;x;"
             "9;x;1000;x;x;x;x;x;L1;x;O1")},
        {CommandId::GetOrders,
         records(1500,
                 "O#;x;x;x;01052026090307;W;3;1.05;x;;A1;Account 1;@;B;20;SE;-1;x;x;x;x;x;x;x;x;x;x;0;0;GTC;x;x;LE;"
                 "W;x;x;x;x;x;x;x;x;x;1;x;0;0;x;x;x;x;;N;0;;")},
        {CommandId::GetTrades,
         records(1500,
                 "T#;x;x;x;A1;Account 1;@;-1.5;2;01052026090307;1.15;x;S;30;x;x;x;x;x;x;55.5;x;x;x;x;x;x;x;x;"
                 "20260107")},
        {CommandId::GetClosedTrades,
         records(1790,
                 "C#;x;x;x;A1;Account 1;@;-0.5;3;77.7;01052026090307;01062026100408;1.11;x;1.12;x;B;40;x;x;x;x;x;x;"
                 "x;x;x;x;x;x;x;x;x;x;20260109")},
    };
    // Replaces each text in place by the XML of a message that carries it in field 58, where
    // readSnapshot() looks for it again.
    for (auto& [id, text] : answers) {
        auto message = std::make_shared<net::quil::Message>("U55");
        message->setStringValue("58", std::move(text));
        // A string that was moved from has an unspecified value, so it is emptied before the
        // encoder writes to it.
        text.clear();
        net::quil::XmlMessageEncoding().encode({message}, text, "quil");
    }
    return answers;
}

// Decoding the XML and filling the tables are timed together, on a new model in each iteration.
// The answers are made once and are not changed.
void readSnapshot(benchmark::State& state) {
    const auto answers = startAnswers();
    NoSession session;
    for (auto _ : state) {
        state.PauseTiming();
        auto context = std::make_unique<base::Context>();
        auto loop = std::make_unique<base::SimulatedLoop>();
        auto model = std::make_unique<model::FXDataModel>(*loop);
        auto tables = std::make_shared<net::quil::DasProcessor>(*model, session);
        state.ResumeTiming();

        for (const auto& [id, xml] : answers) {
            const auto batch = net::quil::XmlMessageEncoding().decode(xml, "quil");
            // Each answer was encoded as a batch of one message, hence the fixed index.
            tables->processResponse(id, batch.value().at(0)->text("58"));
        }

        state.PauseTiming();
        // These counts repeat the ones in startAnswers() and have to change with them.
        if (model->closedPositions()->rowCount() != 1790 || model->openPositions()->rowCount() != 1500 ||
            model->orders()->rowCount() != 1500) {
            state.SkipWithError("rows are missing");
        }
        // The processor refers to the model and the model to the loop, so they are released in
        // that order. It happens before the timer resumes and costs nothing in the result.
        tables.reset();
        model.reset();
        loop.reset();
        context.reset();
        state.ResumeTiming();
    }
}

// One poll that inserts as many orders, positions and closed positions as the argument says.
void insertFromPoll(benchmark::State& state) {
    // The pattern spans three lines, so a count of 2,000 makes a poll of 6,000 inserts: an order,
    // a trade and a closed trade for each number.
    const int count = static_cast<int>(state.range());
    const auto text = records(count,
                              "ORDER;I;O#;x;x;x;01052026090307;W;3;1.05;x;#;A1;Account 1;@;B;20;SE;-1\n"
                              "TRADE;I;T#;x;x;x;A1;Account 1;@;-1.5;2;01052026090307;1.15;x;S;30\n"
                              "CLSDTRADE;I;C#;x;x;x;A1;Account 1;@;-0.5;3;77.7");
    NoSession session;
    for (auto _ : state) {
        // Unlike in readSnapshot(), making and destroying the empty model is inside the measured
        // time here.
        const base::Context context;
        base::SimulatedLoop loop;
        model::FXDataModel model(loop);
        // The processor lives until the end of this statement and is gone before the model that it
        // refers to.
        std::make_shared<net::quil::DasProcessor>(model, session)->processMessage(text);
        // The count is signed and the row count may not be; cmp_not_equal compares the two by
        // value without a conversion that could change the sign.
        if (std::cmp_not_equal(model.orders()->rowCount(), count)) state.SkipWithError("rows are missing");
    }
}

}  // namespace

// With two sizes a factor of ten apart, a cost per row that rises with the size of the tables
// becomes visible.
BENCHMARK(insertFromPoll)->Arg(2000)->Arg(20'000)->Unit(benchmark::kMillisecond);
BENCHMARK(readSnapshot)->Unit(benchmark::kMillisecond);
