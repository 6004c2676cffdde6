#include "base/fakes/SimulatedLoop.h"

#include <algorithm>

namespace base {

struct SimulatedLoop::Job final : Subscription::Link {
    Call call;
    Milliseconds period{0};
    bool active = true;
    bool running = false;

    void end() noexcept override {
        active = false;
        if (!running) call = nullptr;  // releases what the callback has captured
    }
};

SimulatedLoop::SimulatedLoop(std::uint64_t seed, Instant start) : mStart(start - mNow), mRandom(seed) {}

SimulatedLoop::~SimulatedLoop() {
    // Destroying a callback's captures may end other subscriptions.
    auto jobs = std::move(mJobs);
    auto frames = std::move(mFrames);
}

Subscription SimulatedLoop::schedule(Milliseconds delay, Milliseconds period, Call call) {
    auto job = std::make_shared<Job>();
    job->call = std::move(call);
    job->period = period;
    mJobs.emplace(mNow + std::max(delay, Milliseconds(0)), job);
    return Subscription(std::move(job));
}

Subscription SimulatedLoop::after(Milliseconds delay, Call call) {
    return schedule(delay, Milliseconds(0), std::move(call));
}

Subscription SimulatedLoop::every(Milliseconds period, Call call) {
    period = std::max(period, Milliseconds(1));
    return schedule(period, period, std::move(call));
}

Subscription SimulatedLoop::nextFrame(Call call) {
    auto job = std::make_shared<Job>();
    job->call = std::move(call);
    mFrames.push_back(job);
    return Subscription(std::move(job));
}

void SimulatedLoop::defer(Call call) {
    auto job = std::make_shared<Job>();
    job->call = std::move(call);
    mJobs.emplace(mNow, std::move(job));
}

double SimulatedLoop::random() { return static_cast<double>(mRandom() >> 11) * 0x1.0p-53; }

void SimulatedLoop::advance(Milliseconds time) {
    const auto end = mNow + time;
    while (!mJobs.empty() && mJobs.begin()->first <= end) {
        auto job = mJobs.begin()->second;
        mNow = std::max(mNow, mJobs.begin()->first);
        mJobs.erase(mJobs.begin());
        if (!job->active) continue;
        if (job->period > Milliseconds(0)) mJobs.emplace(mNow + job->period, job);
        run(*job);
    }
    mNow = std::max(mNow, end);
}

void SimulatedLoop::sleep(Milliseconds time) {
    std::multimap<Milliseconds, std::shared_ptr<Job>> later;
    for (auto& [due, job] : mJobs) later.emplace_hint(later.end(), due + time, std::move(job));
    mJobs = std::move(later);
    mNow += time;
}

bool SimulatedLoop::frame() {
    auto frames = std::exchange(mFrames, {});
    bool any = false;
    for (auto& job : frames) {
        if (!job->active) continue;
        any = true;
        run(*job);
    }
    return any;
}

bool SimulatedLoop::wantsFrame() const {
    return std::ranges::any_of(mFrames, [](auto& job) { return job->active; });
}

void SimulatedLoop::run(Job& job) {
    job.running = true;
    try {
        job.call();
    } catch (...) {
        job.running = false;
        if (!onError) throw;  // a test sees its exceptions
        onError(std::current_exception());
    }
    job.running = false;
}

}  // namespace base
