// The name and address of the person or company that pays.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace mobile {

struct LocalizedCountry {
    std::string id;           // its key in the bundle of countries; may be empty
    std::string defaultName;  // the back office's name, by which countries are compared and sent
};

struct BillingAddress {
    // Whether all that the back office requires is there. The phone and the second street line are optional.
    bool isComplete(std::string_view accountType) const;

    std::string email, firstName, lastName, phoneNumber;
    std::string address, address2;  // the two street lines
    std::string city, state, postalCode;
    std::optional<LocalizedCountry> country;
};

}  // namespace mobile
