// The page of one instrument.
#pragma once

#include "mobile/details/PhoneRowDetailsView.h"

namespace mobile {

class SymbolDetailsPhoneView final : public PhoneRowDetailsView {
public:
    SymbolDetailsPhoneView();
};

}  // namespace mobile
