// Lets the trader choose the figures of the account bar. At least one stays ticked; each change is saved at once.
#pragma once

#include <vector>

#include "base/ObservableList.h"
#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class AccountBarSettingsViewController final : public TitledChildViewController {
public:
    AccountBarSettingsViewController() : TitledChildViewController("accountBarSettings") {}

    void initialize() override;
    void finalize() override;

private:
    void toggle(const base::ItemRef& section);
    void save() const;

    std::vector<base::ItemRef> mSections;  // all; those that this connection lacks keep their state
    std::shared_ptr<base::ObservableList> mShown;
    base::Subscription mTap;
};

}  // namespace mobile
