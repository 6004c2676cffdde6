// What this edition of the client is: names, switched-off features, addresses. It comes with the client as
// `resources/config/application.json`, one flat object of texts. Keys that have no method here are read by name.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "config/FeedbackContact.h"

namespace base {
class Resources;
}

namespace config {

class AppStaticConfig {
public:
    explicit AppStaticConfig(const base::Resources& resources);

    std::string text(std::string_view key) const;  // empty where there is none

    std::string applicationName() const;  // the name sent to servers; it differs by layout
    std::string appId() const { return text("AppId"); }
    std::string ib() const { return text("app.ib"); }  // the introducing broker
    std::string runtimeConfigUrl() const { return text("runtimeConfigUrl"); }
    std::string googleTrackingId() const;
    std::string storePageUrl(bool onIOS) const;

    // Ids are separated by commas and compared exactly, blanks included.
    bool isFeatureDisabled(std::string_view id) const;

    FeedbackContact feedbackContact() const;

private:
    std::map<std::string, std::string, std::less<>> mTexts;
};

}  // namespace config
