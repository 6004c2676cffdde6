// A whole run of the client without screens, against the practice broker and under a simulated clock.
#include "quote/Quote.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "broker/TradingSessions.h"
#include "broker/vorn/Server.h"
#include "net/session/ITradingSession.h"

namespace quote {

using namespace std::chrono_literals;

class QuoteTest : public testing::Test {
protected:
    // The lines it prints, and how it ends.
    std::string run(const std::string& session, const std::string& password = "practice",
                    const std::string& connection = "Practice") {
        std::string lines;
        Order order{"http://broker/", connection, "several", password};
        order.session = session;
        order.pin = "1234";
        Quote quote(
            {loop, http, sockets}, order, [&](const std::string& line) { lines += line + "\n"; },
            [&](bool succeeded) { lines += succeeded ? "done" : "failed"; });
        quote.start();
        for (int i = 0; i < 60 && !lines.ends_with("done") && !lines.ends_with("failed"); ++i) loop.advance(1s);
        quotes = quote.quotes();
        return lines;
    }

    base::Context context;
    base::SimulatedLoop loop;
    broker::Broker broker{loop};
    base::FakeHttpClient http{loop, broker.server()};
    base::FakeSockets sockets{loop, broker.sockets()};
    int quotes = 0;
};

TEST_F(QuoteTest, tradesInEverySessionHoweverItsPricesCome) {
    for (const std::string connection : {"Practice", "Practice vorn", "Practice vorn2"}) {
        for (const auto& session : broker::tradingSessions(broker::familyOf(connection))) {
            if (session.errorCode != 0) continue;
            SCOPED_TRACE(connection + ", " + std::string(session.name));
            const auto closed = broker.book().closedTrades().size();
            const auto lines = run(std::string(session.name), "practice", connection);
            EXPECT_TRUE(lines.ends_with("done")) << lines;
            EXPECT_GT(quotes, 0);
            EXPECT_TRUE(broker.book().trades().empty());
            EXPECT_EQ(broker.book().closedTrades().size(), closed + 1);
        }
    }
}

TEST_F(QuoteTest, saysWhyItFails) {
    EXPECT_TRUE(run("Practice", "wrong").ends_with("failed"));
    EXPECT_TRUE(run("Closed").ends_with("Login failed: The market is closed until Sunday. (2001)\nfailed"));
}

TEST_F(QuoteTest, doesNotCallAnOrderRefusedWhoseAnswerIsLost) {
    const auto changes = broker.book().subscribe(broker::bookChanged, [this](auto&) { broker.vorn().dropLines(); });
    const auto lines = run("Practice", "practice", "Practice vorn");
    EXPECT_TRUE(lines.ends_with("whether the order was carried out. Check the positions.\nfailed")) << lines;
}

}  // namespace quote
