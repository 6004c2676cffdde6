// Holds several subscriptions that end together: at `clear`, or when this object is destroyed.
//
//     mSubscriptions += button.subscribe(click, this, &Page::onClick);
#pragma once

#include <utility>
#include <vector>

#include "base/Subscription.h"

namespace base {

class Subscriptions {
public:
    Subscriptions& operator+=(Subscription subscription) {
        mAll.push_back(std::move(subscription));
        return *this;
    }

    // Ending a subscription destroys its listener, which may add new ones here or destroy this object.
    void clear() noexcept { const auto ended = std::exchange(mAll, {}); }
    bool empty() const { return mAll.empty(); }

private:
    std::vector<Subscription> mAll;
};

}  // namespace base
