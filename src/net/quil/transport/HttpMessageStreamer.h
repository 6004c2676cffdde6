// Sends batches of messages: each batch is one POST, whose response is a batch too. One request is in flight at a
// time; messages sent meanwhile are collected for the next.
//
// A request is never repeated: its sender is notified of the failure. Must be owned by a shared_ptr.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/Loop.h"
#include "base/Result.h"
#include "base/Subscription.h"
#include "base/ports/HttpClient.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageEncoding;
class IMessageStreamerClient;

class HttpMessageStreamer final : public std::enable_shared_from_this<HttpMessageStreamer> {
public:
    using Milliseconds = base::Loop::Milliseconds;
    static constexpr auto never = Milliseconds::max();
    static constexpr std::size_t MAX_DEFLATED_SIZE = 256;  // batches of this size or more are compressed

    // `patience` is how long an answer may take.
    HttpMessageStreamer(base::Loop& loop, base::HttpClient& http, std::string_view url,
                        std::unique_ptr<IMessageEncoding> encoding, std::string dataFormat, Milliseconds patience);
    ~HttpMessageStreamer();

    void setClient(IMessageStreamerClient* client) { mClient = client; }  // null: answers are dropped
    // Added to every later request. Headers that would change the meaning of the request are ignored.
    void addHeader(std::string_view name, std::string_view value);

    void send(MessageRef message) { sendList({std::move(message)}); }
    // A `patience` longer than the default gives these messages more time for their answer. What can't leave until
    // `latest`, by the loop's clock, never does.
    void sendList(const MessageList& messages, Milliseconds patience = {}, Milliseconds latest = never);

    const MessageList& processing() const { return mProcessing; }  // the messages in flight; empty when idle
    bool hasLeft() const { return mHasLeft; }                      // they have been written to a connection
    void abort();  // the request in flight, which fails; it may have arrived all the same

    // Keeps the streamer alive without an owner until everything is sent and answered.
    static void finishAlone(std::shared_ptr<HttpMessageStreamer> streamer);

private:
    void sendPending();
    void finish(const base::Result<base::HttpResponse>& response);
    base::Result<MessageList> read(const base::Result<base::HttpResponse>& response) const;

    base::Loop& mLoop;
    base::HttpClient& mHttp;
    const std::string mUrl;
    const std::unique_ptr<IMessageEncoding> mEncoding;
    const std::string mDataFormat;
    const Milliseconds mPatience;
    Milliseconds mPendingPatience{0}, mLatestDeparture = never;
    IMessageStreamerClient* mClient = nullptr;
    base::HttpHeaders mHeaders;
    MessageList mProcessing;
    bool mHasLeft = false;
    MessageList mPending;
    base::Subscription mRequest;
};

}  // namespace net::quil
