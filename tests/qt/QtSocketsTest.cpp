#include "qt/QtSockets.h"

#include <gtest/gtest.h>

#include "LoopbackServer.h"
#include "TestNames.h"
#include "Waiting.h"
#include "base/ports/HttpClient.h"
#include "qt/QtLoop.h"

namespace {

// What a client hears, as one text: + connected, bytes as they are, . ended in order, ! and the code of an error.
struct Heard {
    std::string text;

    base::Socket::Events events() {
        return {.connected = [this] { text += '+'; },
                .received = [this](std::string_view bytes) { text += bytes; },
                .closed = [this](auto error) { text += error ? '!' + std::to_string(error->code) : "."; }};
    }
    bool ended() const { return text.ends_with('.') || text.find('!') != std::string::npos; }
};

class QtSocketsTest : public testing::Test {
protected:
    qt::QtLoop loop;
    qt::QtSockets sockets{loop}, impatient{loop, std::chrono::milliseconds(200)};
};

TEST_F(QtSocketsTest, CarriesBytesBothWaysUntilTheServerCloses) {
    const auto usual = QSslConfiguration::defaultConfiguration();
    auto trusting = usual;
    trusting.addCaCertificate(LoopbackServer::certificate());
    QSslConfiguration::setDefaultConfiguration(trusting);
    for (const bool secure : {false, true}) {
        LoopbackServer server("world", secure);
        Heard heard;
        const auto socket = sockets.connect({"127.0.0.1", server.port(), secure}, heard.events());
        socket->send("hel");
        socket->send("lo\n");
        EXPECT_EQ(heard.text, "");
        EXPECT_TRUE(happens([&] { return heard.ended(); }));
        EXPECT_EQ(heard.text, "+world.");
        EXPECT_EQ(server.received, "hello\n");
        socket->send("too late");
    }
    LoopbackServer server("x", true);
    Heard heard;
    const auto socket = sockets.connect({names::twoAddresses, server.port(), true}, heard.events());
    EXPECT_TRUE(happens([&] { return heard.ended(); }));
    EXPECT_EQ(heard.text, "!" + std::to_string(base::httpError::security)) << "its certificate has other names";
    QSslConfiguration::setDefaultConfiguration(usual);
}

TEST_F(QtSocketsTest, ReportsOnceWhyThereIsNoConnection) {
    LoopbackServer stranger("x", true), silent("");
    silent.closes = false;
    const struct {
        qt::QtSockets& sockets;
        base::SocketAddress address;
        int code;
    } cases[] = {
        {sockets, {"127.0.0.1", 1, false}, base::httpError::network},
        {sockets, {"127.0.0.1", stranger.port(), true}, base::httpError::security},
        {impatient, {"127.0.0.1", silent.port(), true}, base::httpError::network},  // it never shakes hands
    };
    for (const auto& each : cases) {
        Heard heard;
        const auto socket = each.sockets.connect(each.address, heard.events());
        EXPECT_TRUE(happens([&] { return heard.ended(); }));
        EXPECT_EQ(heard.text, "!" + std::to_string(each.code));
    }
}

TEST_F(QtSocketsTest, MayBeDestroyedInsideItsOwnEventsAndStillSendsWhatItWasGiven) {
    LoopbackServer server("x");
    server.closes = false;
    std::unique_ptr<base::Socket> socket;
    Heard heard;
    auto events = heard.events();
    events.connected = [&] {
        socket->send(std::string(1 << 20, 'b') + "\n");
        socket.reset();
    };
    socket = sockets.connect({"127.0.0.1", server.port(), false}, std::move(events));
    EXPECT_TRUE(happens([&] { return server.received.size() == (1 << 20) + 1; }));
    EXPECT_EQ(heard.text, "");
}

}  // namespace
