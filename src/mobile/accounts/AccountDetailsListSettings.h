// The settings from which a renderer draws the row of an account.
#pragma once

#include "mobile/tables/DefaultDetailedListSettings.h"

namespace mobile {

class AccountDetailsListSettings : public DefaultDetailedListSettings {
public:
    // The figures by the ids of their values.
    AccountDetailsListSettings(const stage::Component& view, const std::vector<int>& figures);
};

class PhoneAccountDetailsSettings final : public AccountDetailsListSettings {
public:
    PhoneAccountDetailsSettings(const stage::Component& view, const std::vector<int>& figures);
};

}  // namespace mobile
