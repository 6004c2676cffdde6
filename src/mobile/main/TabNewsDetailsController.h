// Keeps the second line of the News tab: the number of articles that the selected feed shows.
#pragma once

#include "base/Subscriptions.h"
#include "mobile/main/MainTabs.h"
#include "mobile/screens/IFXMobileController.h"
#include "ui/contracts/BaseController.h"

namespace mobile {

class TabNewsDetailsController final : public ui::BaseController, public virtual IFXMobileController {
public:
    explicit TabNewsDetailsController(MainTabs tabs) : mTabs(std::move(tabs)) {}  // they include the News tab

    void initialize() override;
    void finalize() override;
    void activate() override {}
    void deactivate() override {}

private:
    void followSelectedFeed();
    void writeCount();

    const MainTabs mTabs;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
