// A subscription, a running timer or a request on its way, held as a value: it ends when the value goes,
// when `end` is called, or when another one is assigned.
#pragma once

#include <memory>
#include <utility>

namespace base {

class Subscription {
public:
    // What a source of notices keeps behind the value. `end` must be harmless when called twice,
    // inside its own notice, and after the source has gone.
    class Link {
    public:
        virtual ~Link() = default;
        virtual void end() noexcept = 0;
    };

    Subscription() = default;
    explicit Subscription(std::shared_ptr<Link> link) : mLink(std::move(link)) {}
    Subscription(Subscription&& other) noexcept : mLink(std::move(other.mLink)) {}
    Subscription& operator=(Subscription&& other) noexcept {
        auto old = std::exchange(mLink, std::exchange(other.mLink, nullptr));
        if (old) old->end();
        return *this;
    }
    ~Subscription() { end(); }

    void end() noexcept {
        if (auto link = std::exchange(mLink, nullptr)) link->end();
    }
    explicit operator bool() const { return mLink != nullptr; }

private:
    std::shared_ptr<Link> mLink;
};

}  // namespace base
