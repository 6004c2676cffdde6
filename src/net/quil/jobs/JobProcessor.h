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

class JobProcessor final : public IMessageStreamerClient, public std::enable_shared_from_this<JobProcessor> {
public:
    using JobRef = std::shared_ptr<Job>;
    static constexpr auto TICK_PERIOD = base::Loop::Milliseconds(100);

    JobProcessor(base::Loop& loop, IJobSession& session, IJobListener& listener);

    // Once only: a scheduler that was stopped stays so.
    void start(std::shared_ptr<ChannelPool> pool);
    // Drops all jobs. Requests that have not left are taken back, and their jobs told; those on their way are not
    // heard of again.
    void stop(const std::string& reason);
    bool isStarted() const { return mPool != nullptr; }

    void addJob(JobRef job);  // sent within this call if it is ready
    void removeJob(const JobRef& job);
    // Removes the job of a request that has not left yet, in silence. False when there is none.
    bool withdraw(std::string_view requestId);

    void onMessages(const MessageList& messages) override;
    void onMessagesFailed(const MessageList& messages, const std::string& text) override;

private:
    void tick();
    void dispatch();
    void endOverdue();
    void fail(const JobRef& job, const std::string& text);
    bool giveToJob(const MessageRef& message);
    template <class Wanted>
    JobRef takeExecuting(Wanted wanted);

    IJobSession& mSession;
    IJobListener& mListener;
    std::shared_ptr<ChannelPool> mPool;  // while started
    std::vector<JobRef> mJobs;           // in the order added
    std::vector<JobRef> mExecuting;      // in the order sent
    base::Timer mTimer;
};

}  // namespace net::quil
