// The texts of the quil server's tables: an answer and an update from the same input, in a model that has some
// rows.
#include <cstddef>
#include <cstdint>
#include <string_view>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/quil/charts/ChartHistoryProcessor.h"
#include "net/quil/tables/DasProcessor.h"
#include "net/quil/tables/IDasSession.h"

namespace {

// Gives one input to a DasProcessor twice, over a model that already holds some rows: first as a
// pushed message, then as the response to a command that the first byte picks. The same text also
// goes through ChartHistoryProcessor. The session ignores the server time and quotes it is handed.
struct DeafSession final : net::quil::IDasSession {
    void setServerTime(base::CivilTime) override {}
    void receiveQuote(const net::IMarketQuote&) override {}
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    const std::string_view text(reinterpret_cast<const char*>(data) + 1, size - 1);
    const base::Context context;
    base::SimulatedLoop loop;
    model::FXDataModel model(loop);
    DeafSession session;
    const auto tables = std::make_shared<net::quil::DasProcessor>(model, session);
    tables->processResponse(
        139, "\n7;x;x;x;1;1;x;x;x;EUR/USD;EUR;10;5;0.0001;3;0;0;50;T;x;x;1\n8;x;x;x;1;1;x;x;x;EUR/CHF");
    tables->processResponse(5, "\nA1");
    // This row carries A1 and 7, which begin rows in the two responses above it, so it is given
    // after them.
    tables->processResponse(10, "\nT1;x;x;x;A1;x;7;0;0;;1.2;x;B;10");

    model.orders()->setStatus(model::TableStatus::Loading);
    model.onBeforeServerUpdate();
    tables->processMessage(text);
    model.onAfterServerUpdate();
    // The remainder stays inside the list: a first byte of 11 gives 11 % 9 = 2, which is command
    // 8.
    constexpr int commands[] = {3, 5, 8, 9, 10, 34, 67, 138, 139};
    tables->processResponse(commands[data[0] % std::size(commands)], text);
    model.orders()->setStatus(model::TableStatus::Ready);
    net::quil::ChartHistoryProcessor::processHistory(text);
    tables->finalize();
    return 0;
}
