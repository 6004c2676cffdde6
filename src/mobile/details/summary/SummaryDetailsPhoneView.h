// The page about all positions of one symbol.
#pragma once

#include "mobile/details/PhoneRowDetailsView.h"

namespace mobile {

class SummaryDetailsPhoneView final : public PhoneRowDetailsView {
public:
    SummaryDetailsPhoneView();
};

}  // namespace mobile
