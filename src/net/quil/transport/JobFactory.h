// Makes the requests that open and end a session.
#pragma once

#include <memory>
#include <string>

#include "base/Loop.h"
#include "base/Result.h"

namespace net::quil {

class IJobSession;
class Job;
class JobDasRequest;
struct AttachRequest;
struct LoginRequest;

class JobFactory {
public:
    using RequestRef = std::shared_ptr<JobDasRequest>;
    using Milliseconds = base::Loop::Milliseconds;

    static RequestRef getSessionList(IJobSession& session, const std::string& user, const std::string& password,
                                     Milliseconds timeout);
    // Fails if the salt cannot be read: a password must not be sent without its salt.
    static base::Result<RequestRef> login(IJobSession& session, const LoginRequest& request, Milliseconds timeout);
    static RequestRef attach(IJobSession& session, const AttachRequest& request, Milliseconds timeout);
    static std::shared_ptr<Job> logout(IJobSession& session);
};

}  // namespace net::quil
