// The controller of the tablet's pane of an instrument. It also lists the calendar events of its currencies.
#pragma once

#include "mobile/details/rates/SymbolDetailsViewController.h"

namespace mobile {

class CalendarShortListController;

class SymbolDetailsTabletViewController : public SymbolDetailsViewController {
public:
    void initialize() override;
    void activate() override;
    void finalize() override;

protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
    void setupRowContent() override;

private:
    void startEventList();
    void stopEventList();

    std::shared_ptr<CalendarShortListController> mEvents;
    base::Subscription mFeedsRenewed;
};

}  // namespace mobile
