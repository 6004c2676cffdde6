// The controller of the tablet's pane about all positions of one symbol.
#pragma once

#include "mobile/details/summary/SummaryDetailsViewController.h"

namespace mobile {

class SummaryDetailsTabletViewController final : public SummaryDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
};

}  // namespace mobile
