// The whole road of a client without a screen, against the practice broker and under a simulated clock.
#include "quote/Quote.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "broker/Broker.h"
#include "net/session/ITradingSession.h"

namespace quote {

using namespace std::chrono_literals;

class QuoteTest : public testing::Test {
protected:
    // The lines it prints, and how it ends.
    std::string run(const std::string& session, const std::string& password = "practice") {
        std::string lines;
        Order order{"http://broker/", "Practice", "several", password};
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
    for (const auto* session :
         {"Practice", "Extended stream", "Plain stream", "Polled", "Polled as text", "Terminals", "With PIN"}) {
        const auto positions = broker.book().trades().size();
        const auto lines = run(session);
        EXPECT_TRUE(lines.ends_with("done")) << session << ":\n" << lines;
        EXPECT_GT(quotes, 0) << session;
        EXPECT_EQ(broker.book().trades().size(), positions) << session;
    }
}

TEST_F(QuoteTest, saysWhyItFails) {
    EXPECT_TRUE(run("Practice", "wrong").ends_with("failed"));
    EXPECT_TRUE(run("Closed").ends_with("Login failed: The market is closed until Sunday. (2001)\nfailed"));
}

}  // namespace quote
