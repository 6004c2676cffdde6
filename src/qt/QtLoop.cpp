#include "qt/QtLoop.h"

#include <QPointer>
#include <QTimerEvent>
#include <algorithm>
#include <ctime>
#include <limits>

#include "qt/Guarded.h"

namespace qt {

namespace {

constexpr base::Loop::Milliseconds framePeriod{16};

base::Loop::Milliseconds sinceBoot() {
#ifdef CLOCK_BOOTTIME
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);  // the steady clock stands still while Linux sleeps
    return std::chrono::duration_cast<base::Loop::Milliseconds>(std::chrono::seconds(time.tv_sec) +
                                                                std::chrono::nanoseconds(time.tv_nsec));
#else
    return std::chrono::duration_cast<base::Loop::Milliseconds>(
        std::chrono::steady_clock::now().time_since_epoch());
#endif
}

int timerDelay(base::Loop::Milliseconds delay) {
    return static_cast<int>(std::clamp<std::int64_t>(delay.count(), 0, std::numeric_limits<int>::max()));
}

}  // namespace

struct QtLoop::Job final : base::Subscription::Link {
    QPointer<QtLoop> loop;
    Call call;
    int timer = 0;
    bool repeats = false;
    bool active = true;
    bool running = false;

    void end() noexcept override {
        active = false;
        if (!running) call = nullptr;  // releases what the callback has captured
        if (loop && timer != 0) {
            loop->killTimer(timer);
            loop->mJobs.erase(std::exchange(timer, 0));
        }
    }
};

QtLoop::QtLoop() : mStart(sinceBoot() - Milliseconds(1)), mRandom(std::random_device{}()) {}

QtLoop::~QtLoop() {
    // Destroying a callback's captures may end other subscriptions.
    auto jobs = std::exchange(mJobs, {});
    auto frames = std::exchange(mFrames, {});
    for (auto& [timer, job] : jobs) job->timer = 0;
}

std::shared_ptr<QtLoop::Job> QtLoop::schedule(Milliseconds delay, Call call, bool repeats) {
    auto job = std::make_shared<Job>();
    job->loop = this;
    job->call = std::move(call);
    job->repeats = repeats;
    job->timer = startTimer(timerDelay(delay), Qt::PreciseTimer);
    mJobs.emplace(job->timer, job);
    return job;
}

base::Subscription QtLoop::after(Milliseconds delay, Call call) {
    return base::Subscription(schedule(delay, std::move(call), false));
}

base::Subscription QtLoop::every(Milliseconds period, Call call) {
    return base::Subscription(schedule(std::max(period, Milliseconds(1)), std::move(call), true));
}

void QtLoop::defer(Call call) { schedule(Milliseconds(0), std::move(call), false); }

base::Subscription QtLoop::nextFrame(Call call) {
    auto job = std::make_shared<Job>();
    job->call = std::move(call);
    mFrames.push_back(job);
    if (mFrameTimer == 0) {
        const auto due = mLastFrame + framePeriod - now();
        mFrameTimer = startTimer(timerDelay(due), Qt::PreciseTimer);
    }
    return base::Subscription(std::move(job));
}

void QtLoop::timerEvent(QTimerEvent* event) {
    if (event->timerId() == mFrameTimer) {
        runFrames();
        return;
    }
    const auto found = mJobs.find(event->timerId());
    if (found == mJobs.end()) return;
    const auto job = found->second;
    if (!job->repeats) {
        killTimer(std::exchange(job->timer, 0));
        mJobs.erase(found);
    }
    run(job);
}

void QtLoop::runFrames() {
    killTimer(std::exchange(mFrameTimer, 0));
    mLastFrame = now();
    for (auto& job : std::exchange(mFrames, {})) {
        if (job->active) run(job);
    }
}

void QtLoop::run(const std::shared_ptr<Job>& job) {
    job->running = true;
    guarded(*this, job->call);
    job->running = false;
    if (!job->active || !job->repeats) job->call = nullptr;
}

base::Loop::Milliseconds QtLoop::now() const { return sinceBoot() - mStart; }

base::Instant QtLoop::wallClock() const {
    return std::chrono::floor<Milliseconds>(std::chrono::system_clock::now());
}

double QtLoop::random() { return static_cast<double>(mRandom() >> 11) * 0x1.0p-53; }

}  // namespace qt
