/*
 * Sends each client the quotes it has not heard yet, over an RTMP connection that it drives
 * itself. Bytes from the socket go through Client to its ServerConnection, whose events choose a
 * stream, pause it or resume it. Starting or resuming sends all quotes at once; after that, each
 * change in the market runs PriceServer::send(), which asks every living client for its wish and
 * writes equal wishes only once. The server holds clients weakly, so the owner of the socket
 * decides how long they live.
 */
#include "broker/PriceServer.h"

#include <algorithm>
#include <array>
#include <optional>
#include <utility>

#include "base/ByteArray.h"
#include "base/Record.h"
#include "broker/QuoteWriter.h"
#include "net/rtmp/ServerConnection.h"

namespace broker {

namespace {

using net::rtmp::Status;
using net::rtmp::Values;
using Form = QuoteWriter::Form;

using namespace std::chrono_literals;

struct Stream {
    std::string_view name;
    int levels;                        // of its depth
    base::Loop::Milliseconds pause{};  // at least, from one unit to the next; it skips quotes that the history has
};
// What clients subscribe to, or start by a call of this name. "retail" is for clients in the background.
constexpr std::array namedStreams{Stream{"brixa", 3}, Stream{"retail", 1, 2s}};
constexpr std::array startedStreams{Stream{"StartStandard", 1}, Stream{"StartRetail", 1}, Stream{"StartVwap", 3},
                                    Stream{"StartConsolidated", 5}};

// The result points into the array, and clients keep it, so the arrays must outlive them. Null
// means an unknown name.
template <class Streams>
const Stream* findStream(const Streams& streams, std::string_view name) {
    auto found = std::ranges::find(streams, name, &Stream::name);
    return found == streams.end() ? nullptr : &*found;
}

base::Value bytesValue(std::string bytes) { return std::make_shared<base::ByteArray>(std::move(bytes)); }

}  // namespace

// One client's subscription. It gets quotes while mStream is set and mPaused is false; pausing
// keeps the stream so that resuming can continue it. The connection's callbacks capture `this`, so
// the object must stay where it was made.
class PriceServer::Client final : public PriceServer::Line {
public:
    Client(PriceServer& server, std::uint32_t seed, Send send, std::function<void()> close)
        : mServer(server), mClose(std::move(close)), mConnection(seed, std::move(send), events()) {}

    // The first delayed bytes start the timer and later ones join them: with a lag of 100 ms,
    // bytes arriving at 0 and 80 are both read at 100. If the lag is set back to 0 meanwhile, new
    // bytes still queue behind the waiting ones, which keeps their order.
    void receive(std::string_view bytes) override {
        if (mServer.mLag.count() == 0 && mDelayed.empty()) return read(bytes);
        if (mDelayed.empty())
            mLagTimer = mServer.mLoop.after(mServer.mLag, [this] { read(std::exchange(mDelayed, {})); });
        mDelayed += bytes;
    }

    // Taking mClose out first means that it is called at most once and that isOpen() is already
    // false while it runs.
    void drop() {
        mStream = nullptr;
        if (auto close = std::exchange(mClose, nullptr)) close();
    }

    // What it lacks, if anything. Clients of one kind that have heard the same get the same.
    std::optional<Wish> wish(std::uint64_t lastQuote) const {
        if (!mStream || mPaused || mHeard == lastQuote) return std::nullopt;
        return Wish{mForm, mStream->levels, mHeard};
    }
    base::Loop::Milliseconds next() const { return mNext; }
    bool isOpen() const { return mClose != nullptr; }

    // Needs a stream, whose pause sets the earliest time of the next unit. A client that plays
    // gets data on its stream, any other a call.
    void push(const std::string& bytes, std::uint64_t lastQuote) {
        mHeard = lastQuote;
        mNext = mServer.mLoop.now() + mStream->pause;
        if (mPlayed)
            mConnection.sendData(mPlayed, "px", {bytesValue(bytes)});
        else
            mConnection.call("onMessage", {bytesValue(bytes)});
    }

private:
    void read(std::string_view bytes) {
        mConnection.receive(bytes);
        if (mConnection.over()) drop();
    }

    net::rtmp::ServerConnection::Events events() {
        net::rtmp::ServerConnection::Events events;
        // An empty result admits the client. The first argument is taken as the session id;
        // without one the client is rejected.
        events.connect = [this](const std::string&, const Values& arguments) -> std::optional<Status> {
            if (!arguments.empty() && mServer.mAdmits(arguments.front().toText())) return std::nullopt;
            return Status{std::string(net::rtmp::statusCode::rejected), "error", "Log in first"};
        };
        events.call = [this](const std::string& method, const Values& arguments) {
            onCall(method, arguments.empty() ? std::string() : arguments.front().toText());
            return base::Value(true);
        };
        events.play = [this](std::uint32_t stream, const std::string& name) {
            mStream = findStream(namedStreams, name);
            mPlayed = stream;
            begin();
        };
        events.stop = [this](std::uint32_t) { mStream = nullptr; };
        return events;
    }

    void onCall(const std::string& method, const std::string& argument) {
        if (method == "FCSubscribe") {
            // Only tells whether the name exists; quotes start with the play event.
            const bool known = findStream(namedStreams, argument);
            const Status status{known ? "NetStream.Play.Start" : "NetStream.Play.StreamNotFound", "status",
                                argument};
            mConnection.call("onFCSubscribe", {status.toValue()});
        } else if (method == "PriceRequest" && argument.starts_with("Subscribe;")) {
            mForm = Form::extended;
            mStream = &namedStreams.front();
            begin();
        } else if (auto stream = findStream(startedStreams, method)) {
            mStream = stream;
            begin();
        } else if (method == "Stop" || method == "Close") {
            mStream = nullptr;
        } else if (method == "onPause" || argument == "Suspend") {
            mPaused = true;
        } else if (method == "onResume" || method == "Resume" || argument == "Resume") {
            // Resuming sends everything again, not just what was missed.
            mPaused = false;
            begin();
        }
    }

    // All that there is, once; from then on what changes.
    void begin() {
        if (!mStream) return;
        // Heard 0 asks for all quotes with an id above 0. This first unit does not wait for the
        // stream's pause, but push() starts the pause for the next.
        const Wish everything{mForm, mStream->levels, 0};
        push(mServer.write(everything), mServer.lastQuote());
    }

    PriceServer& mServer;
    std::function<void()> mClose;
    Form mForm = Form::plain;
    const Stream* mStream = nullptr;
    std::uint32_t mPlayed = 0;  // the client's number for the stream that it plays
    std::uint64_t mHeard = 0;   // id of the last quote that it has
    base::Loop::Milliseconds mNext{0};
    bool mPaused = false;
    net::rtmp::ServerConnection mConnection;
    std::string mDelayed;
    base::Subscription mLagTimer;
};

PriceServer::PriceServer(base::Loop& loop, Market& market, std::function<bool(std::string_view)> admits)
    : mLoop(loop),
      mMarket(market),
      mAdmits(std::move(admits)),
      mQuotes(market.subscribe(quotesChanged, [this](QuotesEvent&) { send(); })) {}

PriceServer::~PriceServer() = default;

// Entries of destroyed clients are cleared here, so the list does not grow with every
// reconnection.
std::shared_ptr<PriceServer::Line> PriceServer::connect(Send send, std::function<void()> close) {
    std::erase_if(mClients, [](auto& client) { return client.expired(); });
    auto client = std::make_shared<Client>(*this, ++mLastSeed, std::move(send), std::move(close));
    mClients.push_back(client);
    return client;
}

// The list is emptied before any client is dropped, so a `close` that connects anew does not
// disturb the loop.
void PriceServer::dropLines() {
    for (auto& client : std::exchange(mClients, {}))
        if (auto open = client.lock()) open->drop();
}

std::size_t PriceServer::lines() const {
    return static_cast<std::size_t>(std::ranges::count_if(mClients, [](auto& client) {
        const auto open = client.lock();
        return open && open->isOpen();
    }));
}

// Clients still in their pause are skipped, and a timer is set for the earliest of them. If
// "retail" was served at 10000 ms, a change at 11500 sets the timer to 500 ms; at 12000 its wish
// is taken afresh, so one unit covers all that changed since 10000.
void PriceServer::send() {
    const auto now = mLoop.now(), none = base::Loop::Milliseconds::max();
    const auto last = lastQuote();
    auto next = none;
    std::vector<std::pair<Wish, std::string>> written;
    for (auto& weak : mClients) {
        const auto client = weak.lock();
        const auto wish = client ? client->wish(last) : std::nullopt;
        if (!wish) continue;
        if (client->next() > now) {
            next = std::min(next, client->next());
            continue;
        }
        // Clients with the same form, depth and last quote share one text, so the work grows with
        // the distinct wishes.
        auto found = std::ranges::find(written, *wish, &std::pair<Wish, std::string>::first);
        if (found == written.end()) found = written.insert(written.end(), {*wish, write(*wish)});
        client->push(found->second, last);
    }
    if (next != none) mTimer = mLoop.after(next - now, [this] { send(); });
}

std::string PriceServer::write(const Wish& wish) const {
    QuoteWriter writer(wish.form);
    for (auto& quote : mMarket.quotes())
        if (quote.id > wish.heard) writer.add(quote, wish.levels);
    return writer.bytes();
}

// The market must have at least one quote, as the maximum of an empty range is undefined.
std::uint64_t PriceServer::lastQuote() const { return std::ranges::max(mMarket.quotes(), {}, &Quote::id).id; }

}  // namespace broker
