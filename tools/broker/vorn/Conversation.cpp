/*
 * Keeps table changes behind the answer to the request that causes them, and applies the next
 * fault to each request. A derived class passes its handler to serve(); while it runs, onChange()
 * collects changes, and run() sends them once it returns. Changes that come outside a request go
 * out at once.
 */
#include "broker/vorn/Conversation.h"

namespace broker::vorn {

void Conversation::onChange(const std::string& login, const Change& change) {
    if (login != mLogin || !mServices.sessions.contains(mSessionId)) return;
    if (mHeldChanges) return mHeldChanges->push_back(change);
    sendChange(change);
}

void Conversation::endSession(bool mayLogInAgain) {
    if (!mSessionId.empty()) sendSessionEnd(mayLogInAgain);
}

void Conversation::call(std::string_view method, base::Value argument) {
    if (!mIsDropped) mWire.call(method, std::move(argument));
}

void Conversation::drop() {
    if (!std::exchange(mIsDropped, true)) mWire.drop();
}

void Conversation::serve(std::function<void()> handle) {
    const auto fault = mServices.faults.take();
    if (fault.kind == Faults::Kind::late) {
        mLateRequests.push_back(
            mServices.desk.loop.after(fault.delay, [this, handle = std::move(handle)] { run(handle); }));
        return;
    }
    // Dropping first silences call(), so with lostAnswer the request still takes effect but its
    // answer goes nowhere; with lostRequest the handler is skipped too.
    if (fault.kind == Faults::Kind::lostRequest || fault.kind == Faults::Kind::lostAnswer) drop();
    mHalvesAnswers = fault.kind == Faults::Kind::halfBatch;
    if (fault.kind != Faults::Kind::lostRequest) run(handle);
    mHalvesAnswers = false;
}

void Conversation::run(const std::function<void()>& handle) {
    mHeldChanges.emplace();
    handle();
    // Emptying the optional before the loop lets a change that arises while sending go out
    // directly, not into the list being walked.
    const auto changes = std::exchange(mHeldChanges, std::nullopt);
    for (const auto& change : *changes) sendChange(change);
}

void Conversation::attach(const Session& session) {
    mSessionId = session.id;
    mLogin = session.user->login;
}

Session* Conversation::sessionNamed(std::string_view id) {
    return id == mSessionId ? mServices.sessions.hear(id) : nullptr;
}

}  // namespace broker::vorn
