#include "net/quil/transport/ChannelPool.h"

#include <algorithm>

#include "net/quil/transport/Job.h"
#include "net/quil/transport/TransportParams.h"

namespace net::quil {

ChannelPool::ChannelPool(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                         IMessageStreamerClient& client) {
    constexpr int most = 8;  // no job asks for more than two
    const int count = std::clamp(params.number(option::channels), 1, most);
    for (int i = 0; i < count; ++i) {
        mChannels.push_back(std::make_unique<CommunicationChannel>(loop, http, params, client));
    }
}

void ChannelPool::addJobs(const std::vector<JobRef>& jobs) {
    std::vector<JobRef> sent;
    for (const auto& job : jobs) {
        const auto index = static_cast<std::size_t>(job->preferredChannelIdx());
        if (mChannels[index < mChannels.size() ? index : 0]->queueJob(job)) sent.push_back(job);
    }
    for (const auto& channel : mChannels) channel->send();
    for (const auto& job : sent) job->onRequestSent();
}

bool ChannelPool::withdraw(const MessageRef& message) {
    return std::ranges::any_of(mChannels, [&](const auto& channel) { return channel->withdraw(message); });
}

void ChannelPool::setParam(std::string_view name, std::string_view value) {
    for (const auto& channel : mChannels) channel->setParam(name, value);
}

void ChannelPool::close() {
    for (const auto& channel : mChannels) channel->close();
}

}  // namespace net::quil
