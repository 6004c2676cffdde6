// Keeps the folders of src/ apart: who may know whom is decided here.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <regex>
#include <string>
#include <string_view>

namespace {

struct Row {
    std::string_view folder;
    std::string_view mayInclude;
};

constexpr std::array rows{
    Row{"base", ""},
    Row{"model", "base"},
    Row{"config", "base"},
    Row{"stage", "base"},
    Row{"qt", "base stage"},
    Row{"net", "base model config"},
    Row{"prices", "base model config net"},
    Row{"indicators", "base prices"},
    Row{"ui", "base model config net stage"},
    Row{"chart", "base model config net prices indicators stage"},
    Row{"mobile", "base model config net prices indicators stage ui chart"},
};

// The sub-folders of a folder, lowest level first. A file may include its own sub-folder and those of lower levels.
// "a+b" is one level whose two sub-folders may include each other; "." stands for the files directly in the folder.
struct Levels {
    std::string_view folder;
    std::string_view order;
};

constexpr std::array levels{
    Levels{"config", "texts options ."},
    Levels{"stage", "styles . layouts text controls navigation skins fakes"},
    Levels{"prices", ". history transport collection session archive simulation factory fakes"},
    Levels{"indicators",
           ". parameters elements outputs data contracts fields engine overlays oscillators shift news "
           "registry strategies fakes"},
    Levels{"ui", "contracts format trading lists controls skins fields dialogs"},
    Levels{"chart", "host commands options frames series paint labels axis elements area+control+states+overlay ."},
    Levels{"mobile",
           "shell+screens lists web login tables notifications accounts menu links deposits reports push settings "
           "trading "
           "feeds chart "
           "details "
           "main publicRates ."},
};

std::string subFolderOf(const std::filesystem::path& file) {  // of a path that starts below src/
    return std::distance(file.begin(), file.end()) > 2 ? std::next(file.begin())->string() : ".";
}

// The level of a sub-folder, or -1 if it has none.
int levelOf(std::string_view order, std::string_view subFolder) {
    int level = 0;
    for (std::size_t at = 0; at < order.size();) {
        const auto end = std::min(order.find_first_of(" +", at), order.size());
        if (order.substr(at, end - at) == subFolder) return level;
        if (end < order.size() && order[end] == ' ') ++level;
        at = end + 1;
    }
    return -1;
}

// What is wrong with an include within one folder, or nothing.
std::string_view levelFault(const std::filesystem::path& file, const std::filesystem::path& included) {
    const auto row = std::ranges::find(levels, file.begin()->string(), &Levels::folder);
    if (row == levels.end() || *included.begin() != *file.begin()) return "";
    const int own = levelOf(row->order, subFolderOf(file));
    if (own < 0) return "this sub-folder has no level yet";
    return levelOf(row->order, subFolderOf(included)) > own ? "that sub-folder is on a higher level" : "";
}

bool mayInclude(const Row& row, std::string_view folder) {
    const std::string known = " " + std::string(row.folder) + " " + std::string(row.mayInclude) + " ";
    return known.find(" " + std::string(folder) + " ") != std::string::npos;
}

// What is wrong with an include, or nothing.
std::string_view fault(const Row& row, const std::string& include, bool header) {
    const std::string_view name = std::string_view(include).substr(1);
    if (include.front() == '"') {
        const auto folder = name.substr(0, name.find('/'));
        return mayInclude(row, folder) ? "" : "this folder may not include that one; paths start at src/";
    }
    if (row.folder != "qt" && (name.starts_with("Q") || name.starts_with("qt"))) {
        return "only qt/ knows Qt";
    }
    constexpr std::array heavy{"nlohmann/json.hpp", "gmock/gmock.h", "cryptopp/", "crypto++/"};
    const bool isHeavy = std::ranges::any_of(heavy, [&](auto start) { return name.starts_with(start); });
    return header && isHeavy ? "too slow to compile for a header" : "";
}

TEST(House, FoldersIncludeOnlyWhatTheyMayKnow) {
    const std::regex pattern(R"(^\s*#\s*include\s*(["<][^">]+))");
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        const auto extension = entry.path().extension();
        if (entry.path() == "src/main.cpp" || (extension != ".h" && extension != ".cpp")) {
            continue;
        }
        const std::string folder = std::next(entry.path().begin())->string();
        const auto row = std::ranges::find(rows, folder, &Row::folder);
        ASSERT_NE(row, rows.end()) << "src/" << folder << " has no row here";

        std::ifstream file(entry.path());
        std::smatch match;
        int number = 0;
        for (std::string line; std::getline(file, line);) {
            ++number;
            if (line.find("#") != std::string::npos && std::regex_search(line, match, pattern)) {
                auto message = fault(*row, match[1], extension == ".h");
                if (message.empty())
                    message = levelFault(entry.path().lexically_relative("src"), match.str(1).substr(1));
                if (!message.empty()) {
                    ADD_FAILURE_AT(entry.path().c_str(), number) << line << ": " << message;
                }
            }
        }
    }
}

}  // namespace
