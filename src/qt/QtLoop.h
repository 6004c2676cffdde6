// The loop of the running client: Qt's timers, and clocks that go on while the device sleeps.
#pragma once

#include <QObject>
#include <map>
#include <memory>
#include <random>
#include <vector>

#include "base/Loop.h"

namespace qt {

class QtLoop final : public QObject, public base::Loop {
public:
    QtLoop();
    ~QtLoop() override;

    [[nodiscard]] base::Subscription after(Milliseconds delay, Call call) override;
    [[nodiscard]] base::Subscription every(Milliseconds period, Call call) override;
    [[nodiscard]] base::Subscription nextFrame(Call call) override;
    void defer(Call call) override;
    Milliseconds now() const override;
    base::Instant wallClock() const override;
    double random() override;

private:
    struct Job;
    std::shared_ptr<Job> schedule(Milliseconds delay, Call call, bool repeats);
    void timerEvent(QTimerEvent* event) override;
    void runFrames();
    void run(const std::shared_ptr<Job>& job);

    std::map<int, std::shared_ptr<Job>> mJobs;  // by timer
    std::vector<std::shared_ptr<Job>> mFrames;
    int mFrameTimer = 0;
    Milliseconds mLastFrame{0};
    const Milliseconds mStart;
    std::mt19937_64 mRandom;
};

}  // namespace qt
