/*
 * Checks the lookup of localized texts, which are kept by locale, bundle and id and read from
 * properties files. A lookup walks the locale chain and takes the first text it finds, then fills
 * in numbered placeholders. The files of a locale are read when the locale comes into use, so the
 * resources given to load must outlive the manager.
 */
#include "base/ResourceManager.h"

#include <gtest/gtest.h>

#include "base/fakes/MemoryResources.h"

namespace base {
namespace {

class ResourceManagerTest : public testing::Test {
protected:
    ResourceManagerTest() { mTexts.load(mFiles); }

    std::string text(std::string_view id, const std::vector<std::string>& values = {}) const {
        // "none" marks a missing text, which an empty string could not tell from a text that is
        // empty.
        return mTexts.getString("words", id, values).value_or("none");
    }

    // The samples cover a comment line, blanks around the equals sign, an escaped line break, a
    // line continued on the next with its indent dropped, and \s for a blank at the end. The .txt
    // file must be ignored although its folder is a bundle.
    MemoryResources mFiles{{
        {"texts/en_US/words/model.properties",
         "# trading\nBuy = Buy\nOnly=English only\nNote = Two\\nlines and \\\n   one more\n"},
        {"texts/en_US/words/ui.properties",
         "Shut = Closed\nTotal = Positions:\\s\nFilled = {1} at {0}, {0}\nno text here\n"},
        {"texts/de_DE/words/model.properties", "Buy = Kaufen"},
        {"texts/de_DE/words/readme.txt", "Sell = Verkaufen"},
    }};
    ResourceManager mTexts;
};

TEST_F(ResourceManagerTest, MergesTheFilesOfABundle) {
    EXPECT_EQ(text("Buy"), "Buy");
    EXPECT_EQ(text("Shut"), "Closed");
    EXPECT_EQ(text("Total"), "Positions: ");
    EXPECT_EQ(text("Note"), "Two\nlines and one more");
    EXPECT_EQ(text("Sell"), "none");
    EXPECT_EQ(mTexts.getString("other", "Buy"), std::nullopt);
}

TEST_F(ResourceManagerTest, WalksTheLocaleChain) {
    int changes = 0;
    const auto listening = mTexts.subscribe(ResourceManager::change, [&](Event&) { ++changes; });
    mTexts.setLocaleChain({"de_DE", "en_US"});
    // Setting the same chain again is no change and raises no event.
    mTexts.setLocaleChain({"de_DE", "en_US"});
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(text("Buy"), "Kaufen");
    EXPECT_EQ(text("Only"), "English only");
}

TEST_F(ResourceManagerTest, BeginsWithTheDevicesLanguage) {
    using Chain = std::vector<std::string>;
    // The device's language comes first if there are texts for it, with en_US as the last resort.
    // A region without texts borrows from its language, so de_AT gives de_DE; en_GB leads to
    // en_US, which is not listed twice.
    const std::pair<const char*, Chain> cases[] = {{"de_DE", {"de_DE", "en_US"}},
                                                   {"de_AT", {"de_DE", "en_US"}},
                                                   {"en_GB", {"en_US"}},
                                                   {"fi_FI", {"en_US"}},
                                                   {"", {"en_US"}}};
    for (const auto& [language, chain] : cases) {
        ResourceManager texts;
        texts.load(mFiles, language);
        EXPECT_EQ(texts.localeChain(), chain) << language;
    }
}

TEST_F(ResourceManagerTest, ReadsALanguageOnlyWhenItIsChosen) {
    struct Watched final : Resources {
        explicit Watched(const Resources& files) : files(files) {}
        std::optional<std::string> read(std::string_view path) const override {
            // The bool adds 1 for a path in the German folder and 0 for others.
            germanReads += path.starts_with("texts/de_DE");
            return files.read(path);
        }
        std::vector<std::string> list(std::string_view folder) const override { return files.list(folder); }

        const Resources& files;
        mutable int germanReads = 0;
    } watched(mFiles);
    ResourceManager texts;
    texts.load(watched);
    // The locale is known from the folder listing alone; the count below proves that no German
    // file was opened for it.
    EXPECT_TRUE(texts.hasTexts("de_DE"));
    EXPECT_EQ(texts.getString("words", "Buy"), "Buy");
    EXPECT_EQ(watched.germanReads, 0);
    texts.setLocaleChain({"de_DE", "en_US"});
    for (int i = 0; i < 2; ++i) EXPECT_EQ(texts.getString("words", "Buy"), "Kaufen");
    // One read for two lookups: the parsed texts are kept, and readme.txt is not opened.
    EXPECT_EQ(watched.germanReads, 1);
}

TEST_F(ResourceManagerTest, TakesTextsAtRunTime) {
    // Set before the German file has been read. The later read must not put "Kaufen" over it.
    mTexts.setText("de_DE", "words", "Buy", "Los!");
    EXPECT_EQ(text("Buy"), "Buy");
    mTexts.setLocaleChain({"de_DE", "en_US"});
    EXPECT_EQ(text("Buy"), "Los!");
}

TEST_F(ResourceManagerTest, FillsPlaceholdersInOnePass) {
    EXPECT_EQ(text("Filled", {"1.08", "EUR"}), "EUR at 1.08, 1.08");
    // Inserted values are not searched again, so a value of "{1}" stays as it is. A placeholder
    // without a value, without a number or with a number too large for an integer is left in the
    // text, and "{{0}" keeps its first brace.
    const struct {
        const char* text;
        std::vector<std::string> values;
        const char* filled;
    } cases[] = {
        {"{0} {1}", {"{1}", "b"}, "{1} b"},  {"{0} {1}", {"a"}, "a {1}"},
        {"plain", {"a"}, "plain"},           {"{", {"a"}, "{"},
        {"{} {x} {{0}", {"a"}, "{} {x} {a"}, {"{99999999999999999999999}", {"a"}, "{99999999999999999999999}"},
    };
    for (const auto& c : cases) EXPECT_EQ(ResourceManager::fill(c.text, c.values), c.filled);
}

}  // namespace
}  // namespace base
