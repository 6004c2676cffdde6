// One HTTP channel to the server, with its address, encoding and headers. It carries one batch of requests at a
// time, and notifies their jobs when the exchange has ended.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "base/Loop.h"
#include "net/quil/transport/IMessageStreamerClient.h"

namespace base {
class HttpClient;
}

namespace net::quil {

class HttpMessageStreamer;
class Job;
class TransportParams;

class CommunicationChannel final : public IMessageStreamerClient {
public:
    using JobRef = std::shared_ptr<Job>;

    // Calls `idle` whenever an exchange has ended and its answer has been processed.
    CommunicationChannel(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                         IMessageStreamerClient& client, std::function<void()> idle);
    ~CommunicationChannel() override;

    bool isIdle() const;
    void send(const std::vector<JobRef>& jobs);  // their requests, in one batch

    bool carries(const MessageRef& message) const;
    bool hasLeft() const;    // the batch has been written to a connection
    void abort();            // the exchange, which fails
    void abortIfAnswered();  // if another channel has brought all answers

    // Session parameters that begin with "quil_" or "nisk_" become headers; others are ignored.
    void setParam(std::string_view name, std::string_view value);

    // What was sent still reaches the server, but its answer is dropped. The channel cannot be used afterwards.
    void close();

    void onMessages(const MessageList& messages) override;
    void onMessagesFailed(const MessageList& messages, const base::Error& error) override;
    void onIdle() override { mIdle(); }

private:
    void endExchange(bool isAnswered);

    IMessageStreamerClient& mClient;
    const std::function<void()> mIdle;
    std::shared_ptr<HttpMessageStreamer> mStreamer;  // null when closed
    std::vector<JobRef> mJobs;                       // of the present exchange
};

}  // namespace net::quil
