// Lists the support desks by country, the one for the trader's language first, and dials the chosen one.
// The numbers are in the edition's configuration; a country without one is not listed.
#pragma once

#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class PhoneNumberListViewController final : public TitledChildViewController {
public:
    PhoneNumberListViewController() : TitledChildViewController("phoneListView") {}

    void initialize() override;
    void finalize() override;

private:
    base::Subscription mSelection;
};

}  // namespace mobile
