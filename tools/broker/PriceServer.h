// Streams the market's quotes over RTMP in the three ways that price connections know: two named streams of which
// one is played, calls that a client starts and stops, and a subscription by a text.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "broker/Market.h"
#include "broker/QuoteWriter.h"

namespace broker {

class PriceServer {
public:
    // One connection. The owner of its socket owns it and must destroy it before the server. It has ended when
    // `close` is called.
    class Line {
    public:
        virtual ~Line() = default;
        virtual void receive(std::string_view bytes) = 0;
    };
    using Send = std::function<void(std::string_view bytes)>;

    // `admits` decides by the session id whether a client may connect.
    PriceServer(base::Loop& loop, Market& market, std::function<bool(std::string_view sessionId)> admits);
    ~PriceServer();

    std::shared_ptr<Line> connect(Send send, std::function<void()> close);

    // As when the network fails, or the server is restarted.
    void dropLines();
    std::size_t lines() const;
    // Everything that clients send from now on is read this much later.
    void setLag(base::Loop::Milliseconds lag) { mLag = lag; }

private:
    class Client;
    struct Wish {
        QuoteWriter::Form form;
        int levels;           // of the depth
        std::uint64_t heard;  // only quotes newer than this one are sent
        friend bool operator==(const Wish&, const Wish&) = default;
    };

    void send();
    std::string write(const Wish& wish) const;
    std::uint64_t lastQuote() const;

    base::Loop& mLoop;
    Market& mMarket;
    std::function<bool(std::string_view)> mAdmits;
    std::vector<std::weak_ptr<Client>> mClients;
    std::uint32_t mLastSeed = 0;
    base::Loop::Milliseconds mLag{0};
    base::Subscription mQuotes, mTimer;
};

}  // namespace broker
