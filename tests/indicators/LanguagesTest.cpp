#include "indicators/IndicatorFixture.h"

namespace indicators {
namespace {

struct IndicatorLanguages : IndicatorFixture, testing::WithParamInterface<const char*> {
    std::vector<std::string> instanceNames(const char* locale) {
        const base::Context context;  // the profiles keep the language in which they were made
        static const base::FolderResources resources;
        base::ResourceManager::instance().load(resources, locale);
        const auto history = barsOf(sample::randomBars(30));
        std::vector<std::string> names;
        for (const auto& profile : profiles()) {
            if (const auto instance = tryCreate(profile->getName(), history))
                names.push_back((*instance)->getName());
        }
        return names;
    }
};

// A stored drawing finds the area of its indicator by that name.
TEST_P(IndicatorLanguages, GiveAnInstanceItsEnglishName) {
    const auto english = instanceNames("en_US");
    EXPECT_GT(english.size(), 50u);
    EXPECT_EQ(instanceNames(GetParam()), english);
}

INSTANTIATE_TEST_SUITE_P(Languages, IndicatorLanguages,
                         testing::Values("zh_CN", "zh_TW", "ja_JP", "de_DE", "el_GR", "es_ES", "fr_FR", "it_IT",
                                         "ru_RU", "tr_TR"));

}  // namespace
}  // namespace indicators
