// One HTTP channel to the server, with its address, encoding and headers. It sends the requests of jobs, and
// notifies each job when the exchange that carried its request has ended.
#pragma once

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

    CommunicationChannel(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                         IMessageStreamerClient& client);
    ~CommunicationChannel() override;

    bool queueJob(const JobRef& job);  // false when the job has nothing to send
    void send();                       // all that is queued, in one batch
    bool withdraw(const MessageRef& message);

    // Session parameters that begin with "quil_" or "nisk_" become headers; others are ignored.
    void setParam(std::string_view name, std::string_view value);

    // What was sent still reaches the server, but its answer is dropped. The channel cannot be used afterwards.
    void close();

    void onMessages(const MessageList& messages) override;
    void onMessagesFailed(const MessageList& messages, const std::string& text) override;

private:
    void endExchange();

    IMessageStreamerClient& mClient;
    std::shared_ptr<HttpMessageStreamer> mStreamer;  // null when closed
    MessageList mQueued;
    base::Loop::Milliseconds mPatience{0};
    std::vector<JobRef> mJobs;  // the jobs whose exchanges have not ended
};

}  // namespace net::quil
