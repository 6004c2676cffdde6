// Any documents from a vorn server, one on each line, for a session that has sent its login.
#include <chrono>
#include <cstdint>
#include <memory>
#include <vector>

#include "base/Context.h"
#include "base/StringUtils.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/login/TradingPlatformFactory.h"
#include "net/rtmp/fakes/FakeRtmpServer.h"
#include "net/session/ITradingSession.h"

// Logs a session in to the fake RTMP server, then sends each line of the input as an onTrade call
// to the clients whose line is open. The loop advances by a millisecond after each line, so that
// due work runs before the next one.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    using namespace std::chrono_literals;
    base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http(loop);
    base::FakeSockets sockets(loop);
    net::rtmp::FakeRtmpServer server(sockets);
    auto session = net::TradingPlatformFactory::create("rtmp", {loop, http, sockets})->createSession(nullptr);
    session->connect({"rtmp://host", "", "Demo", "rtmp", "App", "1"});
    loop.advance(1ms);
    session->login(std::make_shared<net::AuthenticationParams>("me", "secret"));
    for (const auto document : base::StringUtils::split({reinterpret_cast<const char*>(data), size}, '\n')) {
        // Runs over a copy, so the loop stays valid if a call changes the server's list.
        for (const auto& client : std::vector(server.clients)) {
            if (client->line->open()) client->connection.call("onTrade", {document});
        }
        loop.advance(1ms);
    }
    // The session ends while the loop and sockets it uses still exist, and one more step runs what
    // it left behind.
    session.reset();
    loop.advance(1ms);
    return 0;
}
