// Something that a transport session sends to the server: when it is due, what it asks, and what the answer means.
#pragma once

#include <string_view>

#include "base/Loop.h"
#include "base/Result.h"
#include "net/quil/transport/IJobSession.h"

namespace net::quil {

enum class JobStatus {
    Waiting,    // not due
    Ready,      // to be sent at the next dispatch
    Executing,  // sent, or waiting for a channel; then waiting for the answer
    Completed   // finished; never sent again
};

class Job {
public:
    using Milliseconds = base::Loop::Milliseconds;

    enum class Remedy {
        wait,
        abort,    // the exchange: it fails, and the job continues as after any failure
        askAgain  // while the first request may still be answered
    };

    // The channels that jobs ask for. Polls, which the server may hold open, have their own so that they block
    // nothing else.
    static constexpr int pollChannel = 0;
    static constexpr int commandChannel = 1;

    // The session outlives its jobs.
    explicit Job(IJobSession& session, JobStatus status = JobStatus::Waiting)
        : mSession(session), mStatus(status) {}
    virtual ~Job() = default;

    JobStatus status() const { return mStatus; }
    virtual RequestKind kind() const { return RequestKind::other; }
    int preferredChannelIdx() const { return kind() == RequestKind::poll ? pollChannel : commandChannel; }
    Milliseconds timeout() const { return mTimeout; }  // of the answer; 0 for none
    void setTimeout(Milliseconds timeout) { mTimeout = timeout; }
    Milliseconds sentTime() const { return mSentTime; }  // of the last request
    bool isTimeoutExpired() const;

    // The request, which the job remembers; null for nothing to send.
    MessageRef nextRequest();
    const MessageRef& request() const { return mRequest; }

    virtual void onTick() {}
    virtual void beforeDispatch() {}  // may end the session
    virtual void onRequestSent();     // a channel has taken it
    // The server has answered a request that was sent at this time. If it should have answered this job's before,
    // the job may send its request anew.
    virtual Remedy remedy(Milliseconds /*answeredSentTime*/) { return Remedy::wait; }
    // True when the message is this job's answer.
    virtual bool acceptResponse(const MessageRef&, std::string_view /*requestId*/) { return false; }
    virtual void onCommunicationCompleted(bool /*isAnswered*/) {}  // the exchange that carried the request is over
    virtual void onError(const base::Error&) {}                    // the exchange failed or timed out
    virtual void onWithdrawn() {}                                  // the request was stopped before it was sent
    virtual void onRequestCompleted() {}                           // last of all, after any of these

protected:
    virtual MessageRef createRequest() { return nullptr; }
    void setStatus(JobStatus status) { mStatus = status; }

    IJobSession& mSession;

private:
    JobStatus mStatus;
    MessageRef mRequest;
    Milliseconds mTimeout{0};
    Milliseconds mSentTime{0};
};

}  // namespace net::quil
