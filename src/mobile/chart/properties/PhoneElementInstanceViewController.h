// The list of drawings as a page of the phone. It closes itself when it is shown without any.
#pragma once

#include "mobile/chart/properties/ElementInstanceViewController.h"

namespace mobile {

class PhoneElementInstanceViewController final : public ElementInstanceViewController {
public:
    void initialize() override;
    void finalize() override;

private:
    void back();

    bool mBackHandled = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
