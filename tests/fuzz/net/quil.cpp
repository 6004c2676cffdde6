// Whatever a quil server answers, in either encoding, the client neither crashes nor hangs.
#include <cstdint>
#include <memory>

#include "base/Base64.h"
#include "base/Context.h"
#include "base/Zlib.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/quil/encoding/XmlMessageEncoding.h"
#include "net/quil/transport/TransportSession.h"

namespace {

using namespace net::quil;

std::string requestIdIn(const base::HttpRequest& request) {
    const auto& [name, value] = request.headers.at(0);
    const auto bytes = base::fromBase64(value).value();
    const auto batch =
        XmlMessageEncoding().decode(name == "QUIL_HEADER" ? bytes : base::inflate(bytes).value(), "quil");
    return std::string(batch.value().at(0)->text("112"));
}

std::string answered(std::string text, std::string_view requestId) {
    constexpr std::string_view place = "@";  // where the search wants the id of the request
    for (auto at = text.find(place); at != text.npos; at = text.find(place, at + requestId.size()))
        text.replace(at, place.size(), requestId);
    return text;
}

}  // namespace

// The first byte chooses the encoding, the others are the answers to the login and to two polls, between zero
// bytes.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (size == 0) return 0;
    const base::Context context;
    base::SimulatedLoop loop;
    base::FakeHttpClient http(loop);
    TransportParams params;
    params.host = "https://host";
    if (data[0] % 2) params.setOptional("serialization", "c");
    const auto session = std::make_shared<TransportSession>(loop, http, params);
    session->login({"db", "sub", "user", "password"});

    std::string_view rest(reinterpret_cast<const char*>(data) + 1, size - 1);
    for (int i = 0; i < 3 && !http.exchanges.empty(); ++i) {
        const auto end = data[0] % 2 ? rest.npos : rest.find('\0');
        const auto exchange = http.exchanges.back();
        exchange->answer(200, answered(std::string(rest.substr(0, end)), requestIdIn(exchange->request)));
        rest.remove_prefix(end == rest.npos ? rest.size() : end + 1);
        loop.advance(std::chrono::seconds(4));
    }
    return 0;
}
