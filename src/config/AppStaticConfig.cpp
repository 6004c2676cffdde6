/*
 * Loads the flat configuration once into a map of texts, and answers later questions by building a
 * key from the layout, platform or locale. If the document cannot be read as an object, the error
 * is logged and the map stays empty, so each lookup gives an empty text.
 */
#include "config/AppStaticConfig.h"

#include "base/Json.h"
#include "base/Log.h"
#include "base/Record.h"
#include "base/Resources.h"
#include "config/ApplicationConfig.h"

namespace config {

AppStaticConfig::AppStaticConfig(const base::Resources& resources) {
    const auto document = base::parseJson(resources.read("config/application.json").value_or(""));
    const auto root = document ? document->object<base::Record>() : nullptr;
    if (!root) {
        base::Log::error("The application configuration cannot be read");
        return;
    }
    for (const auto& [key, value] : root->fields()) {
        // A number or boolean is left out and later reads like a missing key.
        if (value.isText()) mTexts.emplace(key, *value.text());
    }
}

std::string AppStaticConfig::text(std::string_view key) const {
    const auto found = mTexts.find(key);
    return found == mTexts.end() ? std::string() : found->second;
}

std::string AppStaticConfig::applicationName() const {
    return text(ApplicationConfig::usePhoneLayout() ? "PhoneAppId" : "TabletAppId");
}

std::string AppStaticConfig::googleTrackingId() const {
    return text("google.trackingId." + std::string(ApplicationConfig::layoutId()));
}

std::string AppStaticConfig::storePageUrl(bool onIOS) const {
    // A tablet on iOS reads `update.url.tablet.ios`.
    return text("update.url." + std::string(ApplicationConfig::layoutId()) + (onIOS ? ".ios" : ".android"));
}

bool AppStaticConfig::isFeatureDisabled(std::string_view id) const {
    // The added commas make whole ids match, also at both ends: `news,social` becomes
    // `,news,social,`, in which `,new,` is not found.
    return ("," + text("disabledFeatures") + ",").find("," + std::string(id) + ",") != std::string::npos;
}

FeedbackContact AppStaticConfig::feedbackContact() const {
    FeedbackContact contact(text("feedbackSubject"), text("feedbackEmail"));
    // A locale without texts of its own is still set, with empty ones.
    for (const std::string locale : {"zh_CN", "zh_TW", "ja_JP"}) {
        contact.setEmailForLocale(locale, text("feedbackEmail_" + locale));
        contact.setEmailBCCForLocale(locale, text("feedbackEmailBCC_" + locale));
        contact.setSubjectForLocale(locale, text("feedbackSubject_" + locale));
    }
    return contact;
}

}  // namespace config
