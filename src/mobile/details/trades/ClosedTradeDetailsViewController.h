// The controller of the page of one closed position. There are no commands for it, so the page has no buttons.
#pragma once

#include "mobile/details/RowDetailsViewController.h"

namespace mobile {

class ClosedTradeDetailsViewController : public RowDetailsViewController {
public:
    ClosedTradeDetailsViewController();
};

class ClosedTradeDetailsPhoneViewController final : public ClosedTradeDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
    void setupRowContent() override;
};

}  // namespace mobile
