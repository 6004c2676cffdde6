// The trader's credentials for one login. Leading and trailing spaces are removed.
#pragma once

#include <string>
#include <string_view>

#include "base/StringUtils.h"

namespace net {

class AuthenticationParams {
public:
    AuthenticationParams(std::string_view login, std::string_view password)
        : mLogin(base::StringUtils::trim(login)), mPassword(base::StringUtils::trim(password)) {}

    const std::string& login() const { return mLogin; }
    const std::string& password() const { return mPassword; }
    void setPassword(std::string_view password) { mPassword = base::StringUtils::trim(password); }

    std::string openToken;      // replaces the password once; cleared when the login has succeeded
    std::string openTokenType;  // goes with the request for the hosts descriptor

private:
    std::string mLogin, mPassword;
};

}  // namespace net
