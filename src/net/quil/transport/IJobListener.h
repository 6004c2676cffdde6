// Is notified when the jobs of a scheduler end.
#pragma once

namespace net::quil {

class Job;

class IJobListener {
public:
    virtual ~IJobListener() = default;

    virtual void onJobCompleted(Job& job) = 0;
    virtual void onJobFailed(Job& job) = 0;
};

}  // namespace net::quil
