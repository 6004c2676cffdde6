// Shows those margin columns of offers that the server's display mode names; the rest by feature access.
#pragma once

#include "model/TradingProperties.h"
#include "model/access/AccessBasedColumnFilter.h"

namespace model {

class OfferAccessColumnFilter final : public AccessBasedColumnFilter {
public:
    explicit OfferAccessColumnFilter(const TradingProperties& properties)
        : AccessBasedColumnFilter(properties.featureAccess()), mProperties(properties) {}

    bool isVisible(std::string_view column) const override;

private:
    const TradingProperties& mProperties;
};

}  // namespace model
