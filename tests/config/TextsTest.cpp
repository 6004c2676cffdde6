// The texts that come with the client, held against the ids and options that ask for them.
#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <sstream>

#include "base/XmlNode.h"

namespace config {
namespace {

using Ids = std::set<std::string>;

constexpr std::string_view protocolFields[] = {"MsgId", "MsgID", "MsgInst",
                                               "MsgType"};  // they only look like text ids

std::string contentOf(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    EXPECT_TRUE(file) << path;
    std::ostringstream content;
    content << file.rdbuf();
    return content.str();
}

Ids allMatches(const std::string& text, const char* pattern) {
    const std::regex regex(pattern);
    Ids ids;
    for (auto at = std::sregex_iterator(text.begin(), text.end(), regex); at != std::sregex_iterator(); ++at) {
        ids.insert((*at)[1]);
    }
    return ids;
}

// The ids in the classes of constants. One of them names a text of the font bundle.
Ids declaredIds(const char* folder) {
    Ids ids;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (file.path().filename().string().ends_with("ResourceId.h"))
            ids.merge(allMatches(contentOf(file), "= \"(\\w+)\""));
    }
    ids.erase("ReportLocale");
    return ids;
}

// All files below a folder with one of the extensions, as one text.
std::string contentBelow(const char* folder, std::initializer_list<std::string_view> extensions) {
    std::string all;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (std::ranges::count(extensions, file.path().extension().string())) all += "\n" + contentOf(file);
    }
    return all;
}

Ids textIdsBelow(const char* folder) { return allMatches(contentBelow(folder, {".properties"}), "\n(\\w+) *="); }

// Every word that stands between double quotes in the sources. A regular expression would be too slow for this.
Ids quotedWords() {
    const auto sources = contentBelow("src", {".h", ".cpp"});
    const auto isWordCharacter = [](unsigned char c) { return std::isalnum(c) || c == '_'; };
    Ids words;
    for (auto at = sources.find('"'); at != std::string::npos; at = sources.find('"', at + 1)) {
        auto end = at + 1;
        while (isWordCharacter(sources[end])) ++end;
        if (sources[end] == '"') words.insert(sources.substr(at + 1, end - at - 1));
    }
    return words;
}

// The ids that the settings make of the names of the visible options.
Ids optionIds() {
    Ids ids;
    const auto descriptor = base::XmlNode::parse(contentOf("resources/options/config.xml"));
    for (const auto& group : descriptor.value()->elements("group")) {
        for (const auto& category : group->elements("category")) {
            for (const auto& option : category->elements("option")) {
                if (option->attribute("visible") != "1") continue;
                const auto name = option->attribute("name");
                ids.insert({"OL" + name, "OD" + name});
                const auto values = option->child("values");
                const auto count = values ? values->elements("value").size() : 0;
                for (std::size_t i = 0; i < count; ++i) ids.insert("OL" + name + std::to_string(i));
            }
        }
    }
    return ids;
}

Ids without(Ids ids, const Ids& others) {
    std::erase_if(ids, [&](const std::string& id) { return others.contains(id); });
    return ids;
}

TEST(TextsTest, ThereIsOneForEveryIdAndNoOther) {
    const auto texts = textIdsBelow("resources/texts/en_US/fxrvTextResources");
    const auto words = quotedWords();
    Ids asked = declaredIds("src/config/texts");
    ASSERT_TRUE(asked.contains("BtnSubmit"));
    asked.merge(optionIds());
    EXPECT_THAT(without(asked, texts), testing::IsEmpty()) << "without a text";

    // Ids that are written in place of a constant.
    auto literals = without(without(words, declaredIds("src/chart/host")), textIdsBelow("resources/texts/en_US"));
    literals = without(literals, {"TitleBarVisible", "TitleIndicatorLayout"});  // application properties
    literals.erase("TitleWindow");                                              // a style type
    std::erase_if(literals, [idLike = std::regex("(Msg|Lb|Btn|Fld|C?Hdr|Title|OL|OD)[A-Z]\\w+|O[LD][a-z]\\w+")](
                                const std::string& word) {
        return !std::regex_match(word, idLike) || std::ranges::count(protocolFields, word) > 0;
    });
    EXPECT_THAT(literals, testing::IsEmpty()) << "without a text";

    // The ids erased here are built from a number that a server or a clock gives.
    auto orphans = without(without(texts, asked), words);
    std::erase_if(orphans, [](const std::string& id) {
        const bool ofLink = id.starts_with("TTxtLink") || id.starts_with("TInfoLink") || id.starts_with("TTipLink");
        return ofLink || id.starts_with("IDERRORA_") || id == "MsgDatabaseError" || id == "LbNewsDateOffset0";
    });
    EXPECT_THAT(orphans, testing::IsEmpty()) << "asked for by nobody";
}

TEST(TextsTest, NoIdHasTwoTextsInOneBundle) {
    std::map<std::string, std::string> places;
    for (const auto& file : std::filesystem::recursive_directory_iterator("resources/texts")) {
        if (file.path().extension() != ".properties") continue;
        std::istringstream lines(contentOf(file));
        for (std::string line; std::getline(lines, line);) {
            const auto equals = line.find('=');
            if (line.starts_with('#') || equals == std::string::npos) continue;
            const auto id = file.path().parent_path() / line.substr(0, line.find_last_not_of(' ', equals - 1) + 1);
            const auto [place, isNew] = places.emplace(id, file.path());
            EXPECT_TRUE(isNew) << id << " in " << place->second << " and " << file.path();
        }
    }
}

TEST(TextsTest, CountriesOfTheSignUpHaveNameAndCode) {
    const auto names = contentOf("resources/texts/en_US/countryNames/texts.properties");
    const auto listed = allMatches(contentOf("resources/countries.txt"), "(\\w+)");
    EXPECT_EQ(allMatches(names, "country\\.(\\w+) ="), listed);
    EXPECT_EQ(allMatches(names, "countrycode\\.(\\w+) ="), listed);
}

}  // namespace
}  // namespace config
