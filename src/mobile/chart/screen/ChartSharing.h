// The share button of a chart: hands a picture of the chart to the device.
#pragma once

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"

namespace mobile {

class ChartContainer;

class ChartSharing : private ApplicationAccess {
public:
    explicit ChartSharing(ChartContainer& container);  // which must outlive it

private:
    void offerButton();
    void share();

    ChartContainer& mContainer;
    bool mSheetOpen = false;  // the device's share sheet, until the application is activated again
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
