// Tells whether an offer counts as subscribed, for choices that the user hasn't applied yet.
#pragma once

namespace model {

class Offer;

class ISubscriptionStatusProvider {
public:
    virtual ~ISubscriptionStatusProvider() = default;

    virtual bool getSubscriptionStatus(const Offer& offer) const = 0;
};

}  // namespace model
