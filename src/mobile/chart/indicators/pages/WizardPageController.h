// The base of the controllers of wizard pages. The wizard sets its flags before the page is shown.
#pragma once

#include "mobile/chart/indicators/pages/BasicWizardView.h"
#include "mobile/pages/ViewControllerBase.h"

namespace mobile {

class WizardPageController : public ViewControllerBase {
public:
    using ViewControllerBase::ViewControllerBase;

    bool hasNextPage() const { return mHasNextPage; }
    void setHasNextPage(bool has) { mHasNextPage = has; }
    bool hasPreviousPage() const { return mHasPreviousPage; }
    void setHasPreviousPage(bool has) { mHasPreviousPage = has; }

    void initialize() override {
        ViewControllerBase::initialize();
        dynamic_cast<BasicWizardView&>(*view()).setNeighbours(mHasPreviousPage, mHasNextPage);
    }

private:
    bool mHasNextPage = false, mHasPreviousPage = false;
};

}  // namespace mobile
