// Decides on features from the server's permissions and settings and from the user's accounts.
//
// Nothing is cached, so each answer reflects the current settings.
#pragma once

#include <map>
#include <memory>
#include <optional>

#include "model/access/IFeatureAccessController.h"
#include "model/access/PermissionSet.h"

namespace model {

class FXDataModel;

class FeatureAccessController final : public IFeatureAccessController {
public:
    // Without permissions everything that needs one is refused.
    explicit FeatureAccessController(FXDataModel& model, std::shared_ptr<PermissionSet> permissions = nullptr,
                                     UserKind userKind = UserKind::Trader);

    FeatureStatus check(Feature feature, const FeatureContext& context) const override;
    void setStatus(Feature feature, FeatureStatus status) override { mForced[feature] = status; }

    // Call it once accounts and offers are loaded.
    void initConnection(UserKind userKind);

private:
    FeatureStatus checkPermission(Feature feature, const FeatureContext& context) const;
    FeatureStatus checkDefault(Feature feature, const FeatureContext& context) const;
    FeatureStatus checkAnyStopLimit(const FeatureContext& context) const;
    FeatureStatus checkNetStopLimit(const FeatureContext& context) const;
    FeatureStatus checkNetClose(const FeatureContext& context) const;
    FeatureStatus checkClose(const FeatureContext& context) const;
    FeatureStatus checkDeposits(Feature feature, const FeatureContext& context) const;
    bool checkPermissionById(std::int32_t offerId, std::int32_t id) const;
    bool isNettingAccountContext(const FeatureContext& context) const;
    bool hasProperty(std::string_view key, std::string_view value) const;  // an absent property counts as "N"

    FXDataModel& mModel;
    std::shared_ptr<PermissionSet> mPermissions;
    UserKind mUserKind;
    bool mDayNetting = false;
    bool mManagerAccount = false;
    bool mEntryStopLimit = false;
    std::map<std::int32_t, std::shared_ptr<PermissionSet>> mInstruments;  // by offer id; the offers' own sets
    std::map<Feature, FeatureStatus> mForced;
};

}  // namespace model
