// Every shipped language, held against the English texts.
#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "base/ResourceManager.h"
#include "base/fakes/FolderResources.h"

namespace config {
namespace {

using TextsById = std::map<std::string, std::string>;  // by "bundle/id"

// What is the same in every language exists in English only, and a font is named only where it differs.
bool needsTranslation(const std::string& bundle, const std::string& id) {
    return bundle != "languages" && bundle != "fxrvLinkResources" &&
           !id.starts_with("option.list.demo.countrycode.") && !id.ends_with(".localized");
}

// "{0}" and its like may change their order; "%s" and "%i" are filled from left to right.
std::pair<std::set<std::string>, std::string> placeholdersOf(std::string_view text) {
    std::set<std::string> numbered;
    std::string ordered;
    for (std::size_t at = 0; at < text.size(); ++at) {
        const auto rest = text.substr(at);
        if (rest.starts_with('{')) numbered.emplace(rest.substr(0, rest.find('}') + 1));
        if (rest.starts_with("%s") || rest.starts_with("%i")) ordered += rest.substr(0, 2);
    }
    return {numbered, ordered};
}

class Translations : public testing::TestWithParam<const char*> {
protected:
    Translations() { mTexts.load(mResources); }

    TextsById textsOf(const std::string& locale) {
        TextsById all;
        for (const auto& [bundle, texts] : mTexts.bundlesOf(locale)) {
            for (const auto& [id, text] : texts)
                if (needsTranslation(bundle, id)) all[bundle + "/" + id] = text;
        }
        return all;
    }

private:
    const base::FolderResources mResources;
    base::ResourceManager mTexts;
};

TEST_P(Translations, HaveTheEnglishIdsAndPlaceholders) {
    auto translated = textsOf(GetParam());
    for (const auto& [id, english] : textsOf("en_US")) {
        const auto text = translated.extract(id);
        if (!text) {
            ADD_FAILURE() << "missing: " << id << " = " << english;
            continue;
        }
        EXPECT_EQ(placeholdersOf(text.mapped()), placeholdersOf(english)) << id;
        EXPECT_EQ(text.mapped().empty(), english.empty()) << id;
        const bool listsNames = id.find("/DayNames") != id.npos || id.find("/MonthNames") != id.npos;
        if (listsNames) EXPECT_EQ(std::ranges::count(text.mapped(), ','), std::ranges::count(english, ',')) << id;
    }
    EXPECT_THAT(translated, testing::IsEmpty()) << "not in English";
}

INSTANTIATE_TEST_SUITE_P(Languages, Translations,
                         testing::Values("zh_CN", "zh_TW", "ja_JP", "de_DE", "el_GR", "es_ES", "fr_FR", "it_IT",
                                         "ru_RU", "tr_TR"));

}  // namespace
}  // namespace config
