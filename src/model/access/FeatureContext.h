// The scope of a question about a feature: an account, an instrument, both, or neither.
#pragma once

#include <cstdint>
#include <string>
#include <utility>

namespace model {

class FeatureContext {
public:
    static constexpr std::int32_t anyOffer = -1;

    explicit FeatureContext(std::string accountId = {}, std::int32_t offerId = anyOffer)
        : mAccountId(std::move(accountId)), mOfferId(offerId) {}
    static FeatureContext Global() { return FeatureContext(); }
    static FeatureContext Account(std::string accountId) { return FeatureContext(std::move(accountId)); }

    const std::string& accountId() const { return mAccountId; }  // empty when no account is meant
    std::int32_t offerId() const { return mOfferId; }

private:
    std::string mAccountId;
    std::int32_t mOfferId;
};

}  // namespace model
