// Carries batches of messages: each is one POST whose answer is the next batch back. One request is on its way at a
// time; what is sent meanwhile goes out together with the next.
//
// A request is never repeated: whoever sent it hears that it failed. Held by a shared_ptr.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "base/Result.h"
#include "base/Subscription.h"
#include "base/ports/HttpClient.h"
#include "base/ports/Loop.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class IMessageEncoding;
class IMessageStreamerClient;

class HttpMessageStreamer final : public std::enable_shared_from_this<HttpMessageStreamer> {
public:
    using Milliseconds = base::Loop::Milliseconds;
    static constexpr std::size_t MAX_DEFLATED_SIZE = 256;  // from here on batches are packed

    // `patience` is how long an answer may take.
    HttpMessageStreamer(base::Loop& loop, base::HttpClient& http, std::string_view url,
                        std::unique_ptr<IMessageEncoding> encoding, std::string dataFormat, Milliseconds patience);
    ~HttpMessageStreamer();

    void setClient(IMessageStreamerClient* client) { mClient = client; }  // null: answers are dropped
    // Comes with every later request. Headers that would change the meaning of the request are left out.
    void addHeader(std::string_view name, std::string_view value);

    void send(MessageRef message) { sendList({std::move(message)}); }
    // These may take longer to answer, if the patience given is more than the usual.
    void sendList(const MessageList& messages, Milliseconds patience = {});
    // True when the message had not left yet. It never will.
    bool withdraw(const MessageRef& message);

    const MessageList& processing() const { return mProcessing; }  // what is on its way; empty when idle

    // Lives on without an owner until all is sent and answered.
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
    Milliseconds mPendingPatience{0};
    IMessageStreamerClient* mClient = nullptr;
    base::HttpHeaders mHeaders;
    MessageList mProcessing;
    MessageList mPending;
    base::Subscription mRequest;
};

}  // namespace net::quil
