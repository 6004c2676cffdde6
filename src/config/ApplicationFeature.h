// The features that an edition can switch off: `AppStaticConfig::isFeatureDisabled`.
#pragma once

#include <string_view>

namespace config {

struct ApplicationFeature {
    static constexpr std::string_view DemoRegistration = "demo-registration";
    static constexpr std::string_view News = "news";
    static constexpr std::string_view MyBrixa = "mybrixa";  // the client portal in the account menu
    static constexpr std::string_view CallSupport = "call-support";
    static constexpr std::string_view UserGuide = "user-guide";
    static constexpr std::string_view SavePassword = "save-password";
    static constexpr std::string_view Locales = "locales";  // the choice of a language at the login
    static constexpr std::string_view Deposit = "deposit";
    static constexpr std::string_view HostsFallback = "hosts-fallback";  // a connection's second address
    static constexpr std::string_view Social = "social";                 // sharing
    static constexpr std::string_view Analytics = "analytics";
};

}  // namespace config
