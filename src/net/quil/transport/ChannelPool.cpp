#include "net/quil/transport/ChannelPool.h"

#include <algorithm>

#include "base/ports/HttpClient.h"
#include "net/quil/transport/Job.h"
#include "net/quil/transport/TransportParams.h"

namespace net::quil {

namespace {

constexpr int mostChannels = 6;
constexpr base::Loop::Milliseconds longestWait{500};

}  // namespace

ChannelPool::ChannelPool(base::Loop& loop, base::HttpClient& http, const TransportParams& params,
                         IMessageStreamerClient& client)
    : mLoop(loop) {
    constexpr int mostUsual = 2;  // no job asks for more
    mUsualChannels = static_cast<std::size_t>(std::clamp(params.number(option::channels), 1, mostUsual));
    for (int i = 0; i < mostChannels; ++i) {
        mChannels.push_back(
            std::make_unique<CommunicationChannel>(loop, http, params, client, [this] { sendWaiting(); }));
    }
}

void ChannelPool::addJobs(const std::vector<JobRef>& jobs) {
    ++mLastGroup;
    for (const auto& job : jobs) {
        if (!job->nextRequest()) continue;
        const auto kind = job->kind();
        const auto preferred = static_cast<std::size_t>(job->preferredChannelIdx());
        const auto channel = preferred < mUsualChannels ? preferred : 0;
        const int group = kind == RequestKind::command ? mLastGroup : 0;
        auto batch = std::ranges::find_if(mWaiting, [&](const Batch& each) {
            return each.kind == kind && each.channel == channel && each.group == group;
        });
        if (batch == mWaiting.end()) batch = mWaiting.insert(batch, {kind, channel, group, mLoop.now(), {}});
        batch->jobs.push_back(job);
    }
    sendWaiting();
}

void ChannelPool::askAgain(std::vector<JobRef> jobs) {
    const auto kind = jobs.front()->kind();
    mWaiting.push_back({kind, 0, ++mLastGroup, mLoop.now() - longestWait, std::move(jobs)});
    sendWaiting();
}

void ChannelPool::tick() {
    for (const auto& channel : mChannels) channel->abortIfAnswered();
    sendWaiting();
}

// Commands first.
void ChannelPool::sendWaiting() {
    for (const bool isCommand : {true, false}) {
        std::erase_if(mWaiting, [&](const Batch& batch) {
            auto* channel = (batch.kind == RequestKind::command) == isCommand ? channelFor(batch) : nullptr;
            if (channel) channel->send(batch.jobs);
            return channel != nullptr;
        });
    }
}

CommunicationChannel* ChannelPool::channelFor(const Batch& batch) const {
    const auto waited = mLoop.now() - batch.since;
    if (batch.kind == RequestKind::command && waited >= latestDeparture)
        return nullptr;  // its sender takes it back
    if (mChannels[batch.channel]->isIdle()) return mChannels[batch.channel].get();
    if (batch.kind == RequestKind::other || waited < longestWait) return nullptr;
    const auto firstSpare = mChannels.begin() + static_cast<std::ptrdiff_t>(mUsualChannels);
    const auto idle = std::find_if(firstSpare, mChannels.end(), [](const auto& each) { return each->isIdle(); });
    return idle == mChannels.end() ? nullptr : idle->get();
}

ChannelPool::Progress ChannelPool::progressOf(const MessageRef& message) const {
    for (const auto& batch : mWaiting) {
        if (std::ranges::find(batch.jobs, message, &Job::request) != batch.jobs.end()) return Progress::waiting;
    }
    const auto carrier =
        std::ranges::find_if(mChannels, [&](const auto& channel) { return channel->carries(message); });
    if (carrier == mChannels.end()) return Progress::over;
    return (*carrier)->hasLeft() ? Progress::left : Progress::leaving;
}

void ChannelPool::withdraw(const MessageRef& message) {
    for (auto& batch : mWaiting) {
        std::erase_if(batch.jobs, [&](const JobRef& job) { return job->request() == message; });
    }
    std::erase_if(mWaiting, [](const Batch& batch) { return batch.jobs.empty(); });
}

void ChannelPool::abort(const MessageRef& message) {
    const auto carrier =
        std::ranges::find_if(mChannels, [&](const auto& channel) { return channel->carries(message); });
    if (carrier != mChannels.end()) (*carrier)->abort();
}

void ChannelPool::setParam(std::string_view name, std::string_view value) {
    for (const auto& channel : mChannels) channel->setParam(name, value);
}

void ChannelPool::close() {
    // Only the log-off request still waits. It follows what is under way on its channel.
    for (const auto& batch : std::exchange(mWaiting, {})) mChannels[batch.channel]->send(batch.jobs);
    for (const auto& channel : mChannels) channel->close();
}

}  // namespace net::quil
