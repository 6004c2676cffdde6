// The server's side of one trading connection, without the words of its protocol: the session that it serves, the
// faults that were asked for, and the order of answers and table changes.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "broker/Desk.h"
#include "broker/PriceHistory.h"
#include "broker/vorn/Orders.h"
#include "broker/vorn/Sessions.h"

namespace broker::vorn {

// What all connections share.
struct Services {
    Desk desk;
    Faults& faults;
    Sessions sessions;
    Rows rows;
    PriceHistory history;
    std::string priceUrl;
    // Called with each text that vorn sends. It may spoil the text, or hold it back by returning false.
    std::function<bool(std::string& text)> censor = {};
};

class Conversation {
public:
    struct Wire {
        std::function<void(std::string_view method, base::Value argument)> call;
        std::function<void()> drop;
    };

    Conversation(Services& services, Wire wire) : mServices(services), mWire(std::move(wire)) {}
    virtual ~Conversation() = default;

    virtual void onCall(const base::Value& argument) = 0;
    void onChange(const std::string& login, const Change& change);
    // Tells the client that its session has ended, and whether it should log in again.
    void endSession(bool mayLogInAgain);
    virtual void sendRaw(std::string bytes) = 0;

protected:
    virtual void sendChange(const Change& change) = 0;
    virtual void sendSessionEnd(bool mayLogInAgain) = 0;

    Services& services() const { return mServices; }
    void call(std::string_view method, base::Value argument);
    void drop();

    // Handles a request, subject to the next fault. The changes that it causes are sent after its answer.
    void serve(std::function<void()> handle);
    std::size_t answeredOf(std::size_t requests) const { return mHalvesAnswers ? requests / 2 : requests; }

    void attach(const Session& session);
    const std::string& sessionId() const { return mSessionId; }
    Session* sessionNamed(std::string_view id);  // null unless it is the one of this connection

private:
    void run(const std::function<void()>& handle);

    Services& mServices;
    const Wire mWire;
    std::string mSessionId, mLogin;
    bool mIsDropped = false;
    bool mHalvesAnswers = false;
    std::optional<std::vector<Change>> mHeldChanges;  // while a request is handled
    std::vector<base::Subscription> mLateRequests;
};

}  // namespace broker::vorn
