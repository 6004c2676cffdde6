// A secret store for tests. It answers in the next turn of the loop, as a real one does.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "base/Loop.h"
#include "base/ports/SecretStore.h"

namespace base {

class MemorySecretStore final : public SecretStore {
public:
    explicit MemorySecretStore(Loop& loop) : mLoop(loop) {}

    bool available() const override { return present && known; }
    bool isKnown() const override { return known; }
    bool contains(const std::string& key) const override { return present && secrets.contains(key); }
    Subscription read(std::string key, Read answer) override {
        auto call = [this, key, answer = std::move(answer)] {
            answer(contains(key) ? std::optional(secrets[key]) : std::nullopt);
        };
        if (locked && contains(key)) return subscribe(mUnlocked, [call = std::move(call)](Event&) { call(); });
        return mLoop.after(searchTime(), std::move(call));
    }
    void write(std::string key, std::string secret, Done done) override {
        ++writes;
        if (damaged || full || locked) return finish(std::move(done), false);
        if (present) secrets[std::move(key)] = std::move(secret);
        finish(std::move(done));
    }
    void remove(std::string key, Done done) override {
        secrets.erase(key);
        finish(std::move(done));
    }
    void removeAll(std::string prefix, std::string suffix, Done done) override {
        std::erase_if(secrets, [&](auto& secret) {
            return secret.first.starts_with(prefix) && secret.first.ends_with(suffix);
        });
        if (prefix.empty() && suffix.empty()) damaged = false;
        finish(std::move(done));
    }
    void checkReadable(Done done) override { finish(std::move(done), !damaged); }

    // As its owner does it, for this program or for another one.
    void unlock() {
        locked = false;
        dispatch(Event(mUnlocked));
    }

    // Until then the device looks for its key ring; writes and removals are simply done.
    void becomeKnownAfter(Loop::Milliseconds time) {
        known = false;
        mKnownAt = mLoop.now() + time;
        mSearch = mLoop.after(time, [this] {
            known = true;
            dispatch(Event(secretStoreChange));
        });
    }

    std::map<std::string, std::string> secrets;
    bool present = true;
    bool known = true;
    bool locked = false;   // only `unlock` answers the reads, and nothing can be written
    bool damaged = false;  // nothing can be written until it is emptied
    bool full = false;
    int writes = 0;

private:
    static constexpr EventType<Event> mUnlocked{"unlocked"};

    Loop::Milliseconds searchTime() const { return known ? Loop::Milliseconds(0) : mKnownAt - mLoop.now(); }
    void finish(Done done, bool succeeded = true) {
        if (done) mLoop.defer([done = std::move(done), result = present && succeeded] { done(result); });
    }

    Loop& mLoop;
    Loop::Milliseconds mKnownAt{0};
    Subscription mSearch;
};

}  // namespace base
