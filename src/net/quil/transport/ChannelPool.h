// The channels of a transport session. Polls travel on the first, all others on the second where there is one.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "net/quil/transport/CommunicationChannel.h"

namespace net::quil {

class ChannelPool final {
public:
    using JobRef = CommunicationChannel::JobRef;

    ChannelPool(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                IMessageStreamerClient& client);

    void addJobs(const std::vector<JobRef>& jobs);  // sends them
    bool withdraw(const MessageRef& message);       // true if it was not sent yet; it then never will be
    void setParam(std::string_view name, std::string_view value);
    void close();

private:
    std::vector<std::unique_ptr<CommunicationChannel>> mChannels;  // at least one
};

}  // namespace net::quil
