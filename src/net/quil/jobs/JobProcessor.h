// The scheduler of a transport session: it sends the jobs that are due and brings each answer to the job that
// asked.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Timer.h"
#include "net/quil/http/IMessageStreamerClient.h"
#include "net/quil/jobs/Job.h"

namespace net::quil {

class ChannelPool;
class IJobListener;

class JobProcessor final : public IMessageStreamerClient {
public:
    using JobRef = std::shared_ptr<Job>;
    static constexpr auto TICK_PERIOD = base::Loop::Milliseconds(100);

    JobProcessor(base::Loop& loop, IJobSession& session, IJobListener& listener);

    void start(ChannelPool& pool);  // once only: a scheduler that was stopped stays so
    // Drops all jobs. What has been handed to the channels still reaches the server, its answers nobody.
    void stop();
    bool isStarted() const { return mPool != nullptr; }

    void addJob(JobRef job);  // sent within this call if it is ready
    void removeJob(const JobRef& job);
    // Takes back the request with that id, and its job, if it has not left yet. Nobody is told.
    bool withdraw(std::string_view requestId);
    // Takes back all requests that have not left yet. Their jobs fail with the text.
    void refuseWaiting(const std::string& text);

    void onMessages(const MessageList& messages) override;
    void onMessagesFailed(const MessageList& messages, const std::string& text) override;

private:
    void tick();
    void dispatch();
    std::vector<JobRef> readyJobs();
    void deliver(const MessageRef& message);
    void fail(const JobRef& job, const std::string& text);

    IJobSession& mSession;
    IJobListener& mListener;
    ChannelPool* mPool = nullptr;    // while started
    std::vector<JobRef> mJobs;       // in the order added
    std::vector<JobRef> mExecuting;  // in the order sent
    bool mStopped = false;
    bool mDispatching = false;
    bool mDispatchAgain = false;
    base::Timer mTimer;
};

}  // namespace net::quil
