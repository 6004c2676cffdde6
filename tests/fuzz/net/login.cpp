// Whatever the servers answer while a client logs in and works, it neither crashes nor hangs. Answers are separated
// by the byte 0; the first is the hosts descriptor.
#include <cstdint>
#include <string>

#include "base/Context.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/FakeSockets.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/login/TradingConnector.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ITradingSession.h"

// Drives a connector through connecting, choosing a session and logging out, while a fake HTTP
// server hands out the input answer by answer. Time is simulated, so ten seconds of waiting pass
// within one call. Once the input is used up, further requests fail.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    std::string_view answers(reinterpret_cast<const char*>(data), size);
    const base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http(loop, [&answers](const auto& exchange) {
        if (answers.empty()) return exchange->fail("The server is gone.");
        const auto end = std::min(answers.find('\0'), answers.size());
        exchange->answer(200, std::string(answers.substr(0, end)));
        // Without a byte 0 the rest is the last answer, and the bound keeps the removal within the
        // view. For "ab", 0, "c", three bytes go first; then end is 1 and one byte goes, not two.
        answers.remove_prefix(std::min(end + 1, answers.size()));
    });
    base::FakeSockets sockets(loop);
    net::TradingConnector connector({loop, http, sockets}, "fuzz", "1.0");
    int choices = 0;
    connector.keep(connector.subscribe(net::connector::selectSession, [&](auto&) {
        // Only the first three requests for a choice are answered, so a server that keeps asking
        // cannot keep the login going in circles.
        if (connector.sessionList().empty() || ++choices > 3) return;
        connector.selectSession(net::TradingSessionDesc(connector.sessionList().front()), "1234");
    }));
    connector.connect("http://hosts/", "Demo", std::make_shared<net::AuthenticationParams>("user", "password"));
    loop.advance(std::chrono::seconds(10));
    // There is a session only if the answers led that far; the last second lets the logout play
    // out.
    if (connector.session()) connector.session()->logout();
    loop.advance(std::chrono::seconds(1));
    return 0;
}
