// A handle to a listener, a running timer or a pending request. That is cancelled when the handle is destroyed,
// when `end` is called, or when another handle is assigned.
#pragma once

#include <memory>
#include <utility>

namespace base {

class Subscription {
public:
    // Implemented by the event source. `end` must be safe to call twice, from inside the listener, and after the
    // source has been destroyed.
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
