// Lets the trader choose the periods of the chart's period bar. Each change is saved at once.
#pragma once

#include "base/ObservableList.h"
#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class ChartPeriodsSettingsViewController final : public TitledChildViewController {
public:
    static constexpr int MIN_PERIODS = 2;

    ChartPeriodsSettingsViewController() : TitledChildViewController("periodSettings") {}

    void initialize() override;
    void finalize() override;

private:
    void toggle(const base::ItemRef& period);
    void save() const;

    std::shared_ptr<base::ObservableList> mPeriods;
    base::Subscription mTap;
};

}  // namespace mobile
