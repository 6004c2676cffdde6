// Tells whether a feature is enabled, disabled or hidden for the user.
#pragma once

#include "model/access/Feature.h"
#include "model/access/FeatureContext.h"
#include "model/access/FeatureStatus.h"

namespace model {

class IFeatureAccessController {
public:
    virtual ~IFeatureAccessController() = default;

    virtual FeatureStatus check(Feature feature, const FeatureContext& context) const = 0;
    // Forces the answer everywhere, as long as this controller is in use.
    virtual void setStatus(Feature feature, FeatureStatus status) = 0;
};

}  // namespace model
