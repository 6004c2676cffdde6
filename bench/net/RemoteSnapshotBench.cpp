// What the start of a vorn or vorn2 session costs: 5,000 rows of a busy account, from the wire into the tables.
#include <benchmark/benchmark.h>

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/ByteArray.h"
#include "base/Context.h"
#include "base/NumberText.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/vorn/Rows.h"
#include "model/tables/Table.h"
#include "net/vorn/TableMessages.h"
#include "net/vorn2/codec/ByteArrayMessageDecoder.h"
#include "net/vorn2/codec/XmlMessageDecoder.h"
#include "net/vorn2/processors/TransportMessageProcessorRegistry.h"

namespace {

using broker::BookTable;
using broker::vorn::Row;
using net::vorn2::ByteArrayMessageDecoder;
using net::vorn2::XmlMessageDecoder;

// One table in the terms of both protocols. The rows are shared, and each cell knows its name in
// either one. An empty vornMessage means that readVornSnapshot() leaves the table out.
struct SnapshotTable {
    std::string vornMessage, vorn2Answer, vorn2Row;
    std::vector<Row> rows;
};

// The practice broker's own rows, repeated with other ids and instruments.
std::vector<SnapshotTable> snapshotTables() {
    // One account, one order and one trade are enough, since each table needs a single row to
    // copy. The trade of 2000 is closed by half, which leaves a row both among the open and among
    // the closed trades.
    base::SimulatedLoop loop;
    broker::Market market(loop);
    broker::Book book(loop, market);
    const broker::User user{"trader"};
    book.addAccount({"1", "01", user.login, 1'000'000'00});
    (void)book.closeTrade(*book.openTrade("1", 1, true, 2000), 1000);
    book.putOrder({.id = "1", .accountId = "1", .offerId = 1, .amount = 1000, .rate = 1.05});

    const broker::vorn::Rows rows(loop, market, book);
    // Copies one row and gives each copy its own number. Offer ids go round through 1 to 100: copy
    // 1 gets 2, copy 99 gets 100 and copy 100 gets 1, so 1,500 orders put 15 on each offer.
    const auto repeated = [](Row row, int count, bool isInstrument = false) {
        std::vector<Row> copies;
        for (int i = 1; i <= count; ++i) {
            for (auto& cell : row) {
                if (cell.vorn2 == "OfferID") cell.value = i % 100 + 1;
                if (cell.vorn2 == "Instr") cell.value = "AB" + base::toText(i) + "/USD";
            }
            // Takes for granted that the first cell is the row's key. Rows of instruments and
            // offers keep that cell as it is and differ by the cells set above.
            if (!isInstrument) row.front().value = base::toText(i);
            copies.push_back(row);
        }
        return copies;
    };
    const auto& euro = *broker::findInstrument(1);
    // The counts add up to 5,000, and those of orders, trades and closed trades are repeated as
    // numbers in measureSnapshot(). Change both places together.
    return {
        {"PairMsg", "LoginResp", "Instrument", repeated(rows.instrument(euro, user), 100, true)},
        {"", "LoginResp", "Offer", repeated(rows.offer(euro), 100, true)},
        {"AccountMsg", "LoginResp", "Account", repeated(rows.table(BookTable::accounts, user)[0], 10)},
        {"OrderMsg", "GetOrdersResp", "Order", repeated(rows.table(BookTable::orders, user)[0], 1500)},
        {"TradeMsg", "GetTradesResp", "Trade", repeated(rows.table(BookTable::trades, user)[0], 1500)},
        {"CloseTradeMsg", "GetClosedTradesResp", "ClosedTrade",
         repeated(rows.table(BookTable::closedTrades, user)[0], 1790)},
    };
}

// Encodes the tables with the codec under test, so the binary and the XML benchmark read the same
// rows. The group is named after its row with an "s" added, such as "Orders" for "Order".
std::vector<std::string> vorn2Answers(net::vorn2::IMessageDecoder& codec) {
    std::vector<std::string> answers;
    for (const auto& table : snapshotTables()) {
        net::vorn2::RepeatingGroup group(table.vorn2Row + "s", table.vorn2Row);
        for (const auto& row : table.rows) {
            const auto instance = codec.createMessage(table.vorn2Row);
            for (const auto& cell : row) instance->setField(cell.vorn2, cell.value);
            group.addGroup(instance);
        }
        const auto answer = codec.createMessage(table.vorn2Answer);
        answer->setField("SessionId", "S");
        answer->setField("Executed", 1);
        answer->addRepeatingGroup(std::move(group));
        const auto encoded = codec.encodeMessage(*answer);
        // A codec yields either text or a byte array. Both are kept as plain strings, which lets
        // the callers treat them alike.
        answers.push_back(encoded.isText() ? *encoded.text() : encoded.object<base::ByteArray>()->bytes);
    }
    return answers;
}

// Runs `read` on an empty model in each iteration. The timer covers the reading and the two calls
// that bracket it as a server update, but not the making, checking or freeing of the session.
template <class Read>
void measureSnapshot(benchmark::State& state, Read read) {
    // The order of the members matters: the model is built on the loop, and members are destroyed
    // in reverse, so the model goes first and the context last.
    struct Session {
        base::Context context;
        base::SimulatedLoop loop;
        model::FXDataModel model{loop};
    };
    for (auto _ : state) {
        state.PauseTiming();
        auto session = std::make_unique<Session>();
        auto& model = session->model;
        state.ResumeTiming();

        model.onBeforeServerUpdate();
        read(model);
        model.onAfterServerUpdate();

        state.PauseTiming();
        // Rows that were dropped on the way would make the result look fast, so the three large
        // tables are counted.
        if (model.closedPositions()->rowCount() != 1790 || model.openPositions()->rowCount() != 1500 ||
            model.orders()->rowCount() != 1500) {
            state.SkipWithError("rows are missing");
        }
        session.reset();
        state.ResumeTiming();
    }
}

// The XML text is built once, ahead of the measuring. The parsing belongs to the measured part,
// because a session has to do it too.
void readVornSnapshot(benchmark::State& state) {
    const auto bunch = base::XmlNode::element("MessageBunch");
    for (const auto& table : snapshotTables()) {
        // For a table without a vorn message the loop runs over an empty list. That drops the 100
        // offers, so the text holds 4,900 rows.
        for (const auto& row : table.vornMessage.empty() ? std::vector<Row>() : table.rows) {
            auto& element = *bunch->add(table.vornMessage);
            element.setAttribute("Op", "I");
            for (const auto& cell : row) {
                // Cells without a vorn name have no counterpart in this protocol and are not
                // written.
                if (!cell.vorn.empty()) element.setAttribute(cell.vorn, cell.value.toText());
            }
        }
    }
    measureSnapshot(state, [text = bunch->toText()](model::FXDataModel& model) {
        net::vorn::TableMessages tables(model);
        const auto document = base::XmlNode::parse(text);
        for (const auto& element : (*document)->elements()) tables.apply(*element);
    });
}

// The codec encodes the answers once, before the first iteration, and then decodes them in each.
// The lambda may hold it by reference because measureSnapshot() returns before the codec goes out
// of scope.
template <class Codec>
void readVorn2Snapshot(benchmark::State& state) {
    Codec codec;
    measureSnapshot(state, [&codec, answers = vorn2Answers(codec)](model::FXDataModel& model) {
        // The registry is bound to one model, so it has to be made anew for each session, and its
        // making is part of the measured time.
        const net::vorn2::TransportMessageProcessorRegistry processors(model, [](auto) {});
        for (const auto& bytes : answers) {
            const auto message = codec.decodeMessage(bytes);
            // The processor is chosen by the name of the message. Instruments, offers and accounts
            // each arrive in a LoginResp of their own, so that one is looked up three times.
            processors.getProcessor(message->name())->process(*message, true);
        }
    });
}

// Decodes the same answers as the binary snapshot but throws the messages away. The difference
// between the two results is roughly what the processors and tables cost.
void decodeVorn2Binary(benchmark::State& state) {
    ByteArrayMessageDecoder codec;
    const auto answers = vorn2Answers(codec);
    std::size_t bytesRead = 0;
    for (auto _ : state) {
        for (const auto& bytes : answers) {
            benchmark::DoNotOptimize(codec.decodeMessage(bytes));
            bytesRead += bytes.size();
        }
    }
    // Bytes are summed over all iterations, which the library turns into a rate per second.
    state.SetBytesProcessed(static_cast<std::int64_t>(bytesRead));
}

}  // namespace

BENCHMARK(readVornSnapshot)->Unit(benchmark::kMillisecond);
BENCHMARK(readVorn2Snapshot<ByteArrayMessageDecoder>)->Unit(benchmark::kMillisecond);
BENCHMARK(readVorn2Snapshot<XmlMessageDecoder>)->Unit(benchmark::kMillisecond);
BENCHMARK(decodeVorn2Binary)->Unit(benchmark::kMillisecond);
