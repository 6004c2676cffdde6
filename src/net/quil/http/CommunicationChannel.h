// One road to the server with its address, encoding and headers. It takes the requests of jobs, and tells the jobs
// when the exchange that carried theirs is over.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/ports/Loop.h"
#include "net/quil/http/IMessageStreamerClient.h"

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

    // Parameters of a trading session that begin with "quil_" or "nisk_" become headers, others don't count.
    void setParam(std::string_view name, std::string_view value);

    // What was sent still reaches the server, its answer nobody. The channel is of no use afterwards.
    void close();

    void onMessages(const MessageList& messages) override;
    void onMessagesFailed(const MessageList& messages, const std::string& text) override;

private:
    void endExchange();

    IMessageStreamerClient& mClient;
    std::shared_ptr<HttpMessageStreamer> mStreamer;  // null when closed
    MessageList mQueued;
    base::Loop::Milliseconds mPatience{0};
    std::vector<JobRef> mJobs;  // whose exchanges aren't over
};

}  // namespace net::quil
