// The scheduler of a transport session: it sends the jobs that are due and brings each answer to the job that
// asked.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Timer.h"
#include "net/quil/transport/IMessageStreamerClient.h"
#include "net/quil/transport/Job.h"

namespace net::quil {

class ChannelPool;
class IJobListener;

class JobProcessor final : public IMessageStreamerClient {
public:
    using JobRef = std::shared_ptr<Job>;
    static constexpr auto TICK_PERIOD = base::Loop::Milliseconds(100);

    JobProcessor(base::Loop& loop, IJobSession& session, IJobListener& listener);

    void start(ChannelPool& pool);  // only once: a stopped scheduler cannot be restarted
    // Drops all jobs. Requests already passed to the channels still reach the server, but their answers are
    // dropped.
    void stop();
    bool isStarted() const { return mPool != nullptr; }

    void addJob(JobRef job);  // sent within this call if it is ready
    void removeJob(const JobRef& job);
    // Cancels the request with that id, and its job, if it was not sent yet. No listener is notified.
    bool withdraw(std::string_view requestId);
    // Cancels all requests that were not sent yet. Their jobs fail with the text.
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
