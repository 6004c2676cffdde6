// Makes the requests that open and end a session.
#pragma once

#include <memory>
#include <string>

#include "base/Result.h"
#include "base/ports/Loop.h"

namespace net::quil {

class IJobSession;
class Job;
struct AttachRequest;
struct LoginRequest;

class JobFactory {
public:
    using JobRef = std::shared_ptr<Job>;
    using Milliseconds = base::Loop::Milliseconds;

    static JobRef getSessionList(IJobSession& session, const std::string& user, const std::string& password,
                                 Milliseconds timeout);
    // Fails on a salt that can't be read: a password without its salt must not travel.
    static base::Result<JobRef> login(IJobSession& session, const LoginRequest& request, Milliseconds timeout);
    static JobRef attach(IJobSession& session, const AttachRequest& request, Milliseconds timeout);
    static JobRef logout(IJobSession& session);
};

}  // namespace net::quil
