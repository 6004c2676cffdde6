// The page of one entry order.
#pragma once

#include "mobile/details/PhoneRowDetailsView.h"

namespace mobile {

class OrderDetailsPhoneView final : public PhoneRowDetailsView {
public:
    OrderDetailsPhoneView();

    void setBusy(bool busy) override;  // the Back button stays enabled

protected:
    bool isDropdownIconVisible() const override;
};

}  // namespace mobile
