// The instruments that the trader follows. The chart offers only these, in the host's order.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace chart {

class IInstrumentsSubscription;

class IInstrumentsSubscriptionListener {
public:
    virtual ~IInstrumentsSubscriptionListener() = default;

    // Called after the change: `getSubscribedList` already gives the new list.
    virtual void onSubscriptionChange(IInstrumentsSubscription& subscription) = 0;
};

class IInstrumentsSubscription {
public:
    virtual ~IInstrumentsSubscription() = default;

    virtual bool isSubscribed(std::string_view instrument) const = 0;
    virtual std::vector<std::string> getSubscribedList() const = 0;

    virtual void addListener(IInstrumentsSubscriptionListener* listener) = 0;  // at most once per listener
    virtual void removeListener(IInstrumentsSubscriptionListener* listener) = 0;
};

}  // namespace chart
