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
    using Milliseconds = base::Loop::Milliseconds;
    static constexpr Milliseconds TICK_PERIOD{100};

    JobProcessor(base::Loop& loop, IJobSession& session, IJobListener& listener);

    void start(ChannelPool& pool);  // only once: a stopped scheduler cannot be restarted
    // Drops all jobs. Requests already passed to the channels still reach the server, but their answers are
    // dropped.
    void stop();
    bool isStarted() const { return mPool != nullptr; }

    // Passed to the channels within this call if they are ready.
    void addJob(const JobRef& job) { addJobs({job}); }
    void addJobs(const std::vector<JobRef>& jobs);
    void removeJob(const JobRef& job);

    // See IMessageTransport. No listener is notified of a job that is withdrawn.
    bool hasLeft(std::string_view requestId) const;
    bool withdraw(std::string_view requestId);
    void withdrawAll();  // and notifies the jobs

    void onMessages(const MessageList& messages) override;
    void onMessagesFailed(const MessageList& messages, const base::Error& error) override;

private:
    void tick();
    void dispatch();
    std::vector<JobRef> readyJobs();
    JobRef findExecuting(std::string_view requestId) const;  // null for none
    void deliver(const MessageRef& message);
    void fail(const JobRef& job, const base::Error& error);
    void end(const JobRef& failed);
    void remedyLateAnswers();

    IJobSession& mSession;
    IJobListener& mListener;
    ChannelPool* mPool = nullptr;       // while started
    std::vector<JobRef> mJobs;          // in the order added
    std::vector<JobRef> mExecuting;     // in the order sent
    Milliseconds mAnsweredSentTime{0};  // the latest of a request that was answered
    bool mStopped = false;
    bool mDispatching = false;
    bool mDispatchAgain = false;
    base::Timer mTimer;
};

}  // namespace net::quil
