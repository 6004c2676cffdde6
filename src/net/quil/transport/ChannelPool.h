// The channels of a transport session. Each has one request under way; others wait here.
//
// Polls travel on the first channel, all else on the second where there is one, so that a server that answers
// promptly gets one request after the other. But a command, a poll or a table waits only half a second for its
// channel; then it takes a spare one.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "net/quil/transport/CommunicationChannel.h"
#include "net/quil/transport/RequestKind.h"

namespace net::quil {

class ChannelPool final {
public:
    using JobRef = CommunicationChannel::JobRef;
    using Milliseconds = base::Loop::Milliseconds;

    ChannelPool(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                IMessageStreamerClient& client);

    // Sends their requests as soon as possible. Commands that are added together leave together, and alone.
    void addJobs(const std::vector<JobRef>& jobs);
    void askAgain(std::vector<JobRef> jobs);  // sends their requests once more, on another channel
    void tick();                              // call it regularly

    enum class Progress {
        waiting,  // for a channel
        leaving,  // waits for a connection
        left,     // the server may have it
        over      // no exchange carries it any more
    };
    Progress progressOf(const MessageRef& message) const;
    void withdraw(const MessageRef& message);  // one that waits: it is never sent
    void abort(const MessageRef& message);     // the exchange that carries it, which fails

    void setParam(std::string_view name, std::string_view value);
    void close();

private:
    struct Batch {
        RequestKind kind;
        std::size_t channel;  // the one that it waits for
        int group;            // commands of different groups do not leave together
        Milliseconds since;
        std::vector<JobRef> jobs;
    };

    void sendWaiting();
    CommunicationChannel* channelFor(const Batch& batch) const;

    base::Loop& mLoop;
    std::vector<std::unique_ptr<CommunicationChannel>> mChannels;  // the spare ones last
    std::size_t mUsualChannels;                                    // at least one
    std::vector<Batch> mWaiting;
    int mLastGroup = 0;
};

}  // namespace net::quil
