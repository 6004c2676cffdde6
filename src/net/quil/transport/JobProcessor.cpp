/*
 * Keeps two lists that may overlap: jobs to be sent, and jobs whose request awaits an answer. A
 * tick or an added job leads to dispatch(), which passes the ready jobs to the pool; answers come
 * back through onMessages() and losses through onMessagesFailed(), and both end by telling the job
 * and the listener. Such callbacks may add jobs or stop the scheduler, so loops run over copies
 * and mPool is tested again after them.
 */
#include "net/quil/transport/JobProcessor.h"

#include <algorithm>
#include <utility>

#include "base/ports/HttpClient.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/transport/ChannelPool.h"
#include "net/quil/transport/IJobListener.h"

namespace net::quil {
namespace {

using JobList = std::vector<JobProcessor::JobRef>;
using Progress = ChannelPool::Progress;

bool holdsJob(const JobList& jobs, const JobProcessor::JobRef& job) {
    return std::ranges::find(jobs, job) != jobs.end();
}

// The latest job that `wanted` is true of, taken out; null when there is none.
template <class Wanted>
JobProcessor::JobRef takeLastJob(JobList& jobs, Wanted wanted) {
    const auto found = std::find_if(jobs.rbegin(), jobs.rend(), wanted);
    if (found == jobs.rend()) return nullptr;
    auto job = *found;
    // The base of a reverse iterator lies one element further on, so the successor's base is the
    // element found. If the last of three matches, next(found) has base index 2, which is erased.
    jobs.erase(std::next(found).base());
    return job;
}

}  // namespace

JobProcessor::JobProcessor(base::Loop& loop, IJobSession& session, IJobListener& listener)
    : mSession(session), mListener(listener), mTimer(loop, TICK_PERIOD, [this] { tick(); }) {}

void JobProcessor::start(ChannelPool& pool) {
    if (mPool || mStopped) return;
    mPool = &pool;
    mTimer.start();
}

// Without a pool this does nothing; otherwise mStopped stays set and start() refuses from then on.
// mPool is null before the pool closes, so callbacks during close() find the scheduler stopped.
void JobProcessor::stop() {
    if (!mPool) return;
    mStopped = true;
    mJobs.clear();
    mExecuting.clear();
    mTimer.stop();
    std::exchange(mPool, nullptr)->close();
}

void JobProcessor::addJobs(const std::vector<JobRef>& jobs) {
    mJobs.insert(mJobs.end(), jobs.begin(), jobs.end());
    if (mPool) dispatch();
}

void JobProcessor::removeJob(const JobRef& job) {
    const auto gone = job;  // `job` may refer to the element being erased
    std::erase(mJobs, gone);
    std::erase(mExecuting, gone);
}

JobProcessor::JobRef JobProcessor::findExecuting(std::string_view requestId) const {
    const auto found = std::ranges::find_if(mExecuting, [&](const JobRef& job) {
        return job->request() && job->request()->text(FixDefs::FLDTAG_TESTREQID) == requestId;
    });
    return found == mExecuting.end() ? nullptr : *found;
}

// An id that matches no executing job, be it answered, failed or never sent, counts as left. Since
// stop() empties mExecuting, a job found here implies that mPool is set.
bool JobProcessor::hasLeft(std::string_view requestId) const {
    const auto job = findExecuting(requestId);
    const auto progress = job ? mPool->progressOf(job->request()) : Progress::over;
    return progress == Progress::left || progress == Progress::over;
}

// Succeeds while the request waits or is on its way out; later it changes nothing and returns
// false. The job leaves both lists first, so a failure reported for its request finds no job to
// notify.
bool JobProcessor::withdraw(std::string_view requestId) {
    const auto job = findExecuting(requestId);
    const auto progress = job ? mPool->progressOf(job->request()) : Progress::over;
    if (progress != Progress::waiting && progress != Progress::leaving) return false;
    removeJob(job);
    progress == Progress::waiting ? mPool->withdraw(job->request()) : mPool->abort(job->request());
    return true;
}

// Requests still waiting are taken back and their jobs ended. A command on its way out is aborted
// but stays in mExecuting; other requests under way are left alone.
void JobProcessor::withdrawAll() {
    const auto keepAlive = mSession.keepAlive();
    for (const auto& job : JobList(mExecuting)) {
        if (!mPool) return;
        const auto progress = mPool->progressOf(job->request());
        if (progress == Progress::leaving && job->kind() == RequestKind::command) mPool->abort(job->request());
        if (progress != Progress::waiting) continue;
        mPool->withdraw(job->request());
        std::erase(mExecuting, job);
        job->onWithdrawn();
        end(job);
    }
}

void JobProcessor::tick() {
    const auto keepAlive = mSession.keepAlive();
    for (const auto& job : JobList(mJobs)) job->onTick();
    dispatch();
    if (mPool) mPool->tick();
    // The search starts afresh each round, because fail() runs callbacks that may change
    // mExecuting or stop the scheduler.
    while (mPool) {
        const auto late = takeLastJob(mExecuting, [](const JobRef& job) { return job->isTimeoutExpired(); });
        if (!late) break;
        fail(late, {base::httpError::network, "Operation is canceled by timeout."});
    }
    remedyLateAnswers();
}

void JobProcessor::remedyLateAnswers() {
    JobList again;
    for (const auto& job : JobList(mExecuting)) {
        if (!mPool) return;
        const bool isPending = job->status() == JobStatus::Executing && holdsJob(mExecuting, job);
        // A request still waiting in the pool has not set out, so its answer cannot be late. Jobs
        // to be asked again are collected and handed over in one call, in the order sent.
        if (!isPending || mPool->progressOf(job->request()) == Progress::waiting) continue;
        const auto remedy = job->remedy(mAnsweredSentTime);
        if (remedy == Job::Remedy::abort) mPool->abort(job->request());
        if (remedy == Job::Remedy::askAgain) again.push_back(job);
    }
    if (!again.empty() && mPool) mPool->askAgain(std::move(again));
}

// Sending a job may add others. They are sent in a further round of this call: a nested dispatch would send the
// same jobs twice.
void JobProcessor::dispatch() {
    // Set before the check, so that a nested call leaves its wish for another round to the outer
    // loop.
    mDispatchAgain = true;
    if (mDispatching) return;
    mDispatching = true;
    const auto keepAlive = mSession.keepAlive();
    while (mPool && std::exchange(mDispatchAgain, false)) {
        const auto ready = readyJobs();
        if (ready.empty()) continue;
        mPool->addJobs(ready);
        for (const auto& job : ready) {
            // The pool may have settled the job within addJobs(), and then it awaits nothing. A
            // recurrent job sent again before its answer is listed already and keeps its place.
            if (mPool && job->status() == JobStatus::Executing && !holdsJob(mExecuting, job))
                mExecuting.push_back(job);
        }
        std::erase_if(mJobs, [](const JobRef& job) { return job->status() == JobStatus::Completed; });
    }
    mDispatching = false;
}

std::vector<JobProcessor::JobRef> JobProcessor::readyJobs() {
    JobList ready;
    for (const auto& job : JobList(mJobs)) {
        job->beforeDispatch();
        // JobKeepAlive may report a lost session from beforeDispatch(), which stops the scheduler;
        // what was gathered so far must not be sent then.
        if (!mPool) return {};
        if (job->status() == JobStatus::Ready) ready.push_back(job);
    }
    return ready;
}

void JobProcessor::onMessages(const MessageList& messages) {
    const auto keepAlive = mSession.keepAlive();
    for (const auto& message : messages) {
        if (mPool) deliver(message);
    }
}

// Offers the message to the waiting jobs, latest sent first, until one accepts it; a message that
// none accepts goes to the session. The job is taken off before its callback runs, so that the
// callback can queue it again without losing the new entry.
void JobProcessor::deliver(const MessageRef& message) {
    const auto requestId = message->getStringValue(FixDefs::FLDTAG_TESTREQID).value_or("");
    const auto waiting = mExecuting;
    for (auto job = waiting.rbegin(); job != waiting.rend(); ++job) {
        if (!(*job)->acceptResponse(message, requestId)) continue;
        std::erase(mExecuting, *job);
        mAnsweredSentTime = std::max(mAnsweredSentTime, (*job)->sentTime());
        if ((*job)->status() == JobStatus::Completed) std::erase(mJobs, *job);
        (*job)->onRequestCompleted();
        if (mPool) mListener.onJobCompleted(**job);
        return;
    }
    mSession.receiveMessage(message);
}

// Only the jobs that travelled in the lost exchange, and in no other: the rest may still have their answer.
void JobProcessor::onMessagesFailed(const MessageList& messages, const base::Error& error) {
    const auto keepAlive = mSession.keepAlive();
    while (mPool) {
        const auto job = takeLastJob(mExecuting, [&](const JobRef& each) {
            return std::ranges::find(messages, each->request()) != messages.end() &&
                   mPool->progressOf(each->request()) == Progress::over;
        });
        if (!job) return;
        fail(job, error);
    }
}

void JobProcessor::fail(const JobRef& job, const base::Error& error) {
    job->onError(error);
    end(job);
}

void JobProcessor::end(const JobRef& job) {
    // This must precede the status check: it returns a recurrent job to Waiting, which keeps it in
    // mJobs, while a job still Executing is dropped.
    job->onRequestCompleted();
    if (job->status() == JobStatus::Executing) std::erase(mJobs, job);  // it never comes again
    if (mPool) mListener.onJobFailed(*job);
}

}  // namespace net::quil
