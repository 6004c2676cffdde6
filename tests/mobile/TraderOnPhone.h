// The fixture of tests that use the client like a trader. The driver's steps can be called with or without
// `phone.`.
#pragma once

#include "mobile/ClientOnPhone.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class TraderOnPhone : public testing::Test, public ClientOnPhone {
protected:
    ClientOnPhone& phone = *this;
};

}  // namespace mobile
