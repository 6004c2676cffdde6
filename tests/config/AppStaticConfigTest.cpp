/*
 * Checks what AppStaticConfig makes of the application's JSON, served from memory: the features it
 * switches off, the name, store page and feedback contact it gives, and what is left when the text
 * is not JSON. Layout, locale chain and version are shared static state, so the tests set them
 * just before they read.
 */
#include "config/AppStaticConfig.h"

#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/ResourceManager.h"
#include "base/fakes/MemoryResources.h"
#include "config/ApplicationConfig.h"
#include "config/ApplicationFeature.h"
#include "config/Version.h"

namespace config {
namespace {

class AppStaticConfigTest : public testing::Test {
protected:
    static base::MemoryResources application(std::string json) {
        return base::MemoryResources{{{"config/application.json", std::move(json)}}};
    }

    base::Context mContext;
};

TEST_F(AppStaticConfigTest, SwitchesOffExactlyTheFeaturesItNames) {
    // Entries are split at commas and compared whole, blanks included. In "news, analytics" the
    // second entry begins with a space and matches no feature, and "newsletter" does not count as
    // "news".
    const std::tuple<const char*, bool, bool> cases[] = {
        {R"({})", false, false},
        {R"({"disabledFeatures": ""})", false, false},
        {R"({"disabledFeatures": "news,analytics"})", true, true},
        {R"({"disabledFeatures": "news, analytics"})", true, false},
        {R"({"disabledFeatures": "newsletter"})", false, false},
    };
    for (const auto& [json, news, analytics] : cases) {
        const AppStaticConfig config(application(json));
        EXPECT_EQ(config.isFeatureDisabled(ApplicationFeature::News), news) << json;
        EXPECT_EQ(config.isFeatureDisabled(ApplicationFeature::Analytics), analytics) << json;
    }
}

TEST_F(AppStaticConfigTest, FollowsTheLayout) {
    const AppStaticConfig config(
        application(R"({"PhoneAppId": "P", "TabletAppId": "T", "update.url.phone.ios": "store"})"));
    // The layout is switched after the object was built, so the name has to be chosen on each call
    // and not in the constructor.
    ApplicationConfig::setUsePhoneLayout(false);
    EXPECT_EQ(config.applicationName(), "T");
    ApplicationConfig::setUsePhoneLayout(true);
    EXPECT_EQ(config.applicationName(), "P");
    EXPECT_EQ(config.storePageUrl(true), "store");
    EXPECT_EQ(config.storePageUrl(false), "");
}

TEST_F(AppStaticConfigTest, AddressesFeedbackByLanguage) {
    // The contact outlives the temporary configuration it came from. The empty Japanese address
    // falls back to the general one while the Japanese subject stays; German has a subject but no
    // address entry, so the general subject is used.
    const auto contact = AppStaticConfig(application(R"({"feedbackEmail": "all@x", "feedbackSubject": "Feedback",
        "feedbackEmail_ja_JP": "", "feedbackSubject_ja_JP": "Japanese", "feedbackSubject_de_DE": "German"})"))
                             .feedbackContact();
    auto& texts = base::ResourceManager::instance();
    texts.setLocaleChain({"ja_JP", "en_US"});
    EXPECT_EQ(contact.subject(), "Japanese");
    EXPECT_EQ(contact.email(), "all@x");
    texts.setLocaleChain({"de_DE", "en_US"});
    EXPECT_EQ(contact.subject(), "Feedback");
}

TEST_F(AppStaticConfigTest, StartsWithoutAConfiguration) {
    const AppStaticConfig config(application("<html>"));
    EXPECT_EQ(config.appId(), "");
    EXPECT_FALSE(config.isFeatureDisabled(ApplicationFeature::News));
    EXPECT_THAT(base::CrashReport::build(), testing::HasSubstr("application configuration"));
}

TEST_F(AppStaticConfigTest, KnowsItsVersion) {
    // The line break that ends the file is not part of the version.
    Version::read(base::MemoryResources{{{"config/version.txt", "2.1.070426\n"}}});
    EXPECT_EQ(Version::text(), "2.1.070426");
}

}  // namespace
}  // namespace config
