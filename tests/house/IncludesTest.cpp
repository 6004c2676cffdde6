// Keeps the folders of src/ apart: who may know whom is decided here.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace {

// Reads the include lines below src/ as plain text and judges them in two tests. The first
// compares the top folder of each including file with a table of the folders it may use, and also
// limits Qt and slow headers. The second links the subfolders through their quoted includes and
// reports links that lead back. Paths are relative, so the tests must start in the folder that
// holds src/.
struct Row {
    std::string_view folder;
    // Names parted by single spaces, as mayInclude() searches for them. The row's own folder need
    // not be listed.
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

bool mayInclude(const Row& row, std::string_view folder) {
    // Spaces on both sides make it a search for whole words: "mod" is not found in " model base ",
    // but "model" is.
    const std::string known = " " + std::string(row.folder) + " " + std::string(row.mayInclude) + " ";
    return known.find(" " + std::string(folder) + " ") != std::string::npos;
}

// What is wrong with an include, or nothing.
std::string_view fault(const Row& row, const std::string& include, bool header) {
    const std::string_view name = std::string_view(include).substr(1);
    if (include.front() == '"') {
        // A name without a slash stays whole, so "Context.h" is looked up as a folder, found in no
        // row and refused.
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

struct Include {
    std::filesystem::path file;
    int line;
    std::string included;  // begins with a quote or an angle bracket
};

std::vector<Include> readIncludes() {
    // Captures the opening mark and the path but not the closing mark, so the first character
    // later tells the two kinds of include apart.
    const std::regex pattern(R"(^\s*#\s*include\s*(["<][^">]+))");
    std::vector<Include> includes;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        const auto extension = entry.path().extension();
        if (entry.path() == "src/main.cpp" || (extension != ".h" && extension != ".cpp")) continue;
        std::ifstream file(entry.path());
        std::smatch match;
        int number = 0;
        for (std::string line; std::getline(file, line);) {
            ++number;
            // The plain search for '#' spares most lines the much slower regular expression.
            if (line.find('#') != std::string::npos && std::regex_search(line, match, pattern)) {
                includes.push_back({entry.path(), number, match[1]});
            }
        }
    }
    return includes;
}

TEST(House, FoldersIncludeOnlyWhatTheyMayKnow) {
    for (const auto& include : readIncludes()) {
        // The second part of the path: "src/net/quil/A.h" gives "net". A file directly in src/
        // gives its own name, which has no row and ends the test.
        const std::string folder = std::next(include.file.begin())->string();
        const auto row = std::ranges::find(rows, folder, &Row::folder);
        ASSERT_NE(row, rows.end()) << "src/" << folder << " has no row here";
        const auto message = fault(*row, include.included, include.file.extension() == ".h");
        if (!message.empty()) {
            ADD_FAILURE_AT(include.file.c_str(), include.line) << include.included << ": " << message;
        }
    }
}

// The folder of a path inside src/. All of model/ counts as one, because its rows, tables and groups are linked in
// both directions.
std::string folderOf(const std::filesystem::path& file) {
    return *file.begin() == "model" ? "model" : file.parent_path().string();
}

TEST(House, SubFoldersDoNotIncludeEachOtherInCircles) {
    std::map<std::string, std::map<std::string, Include>> links;  // one include for each pair of folders
    for (const auto& include : readIncludes()) {
        const auto from = folderOf(include.file.lexically_relative("src"));
        const auto to = folderOf(include.included.substr(1));
        // emplace() keeps the first include of a pair and ignores later ones. An include within
        // one folder makes no link, since it would count as a circle.
        if (include.included.front() == '"' && from != to) links[from].emplace(to, include);
    }
    std::map<std::string, std::set<std::string>> reached;
    for (const auto& [start, unused] : links) {
        std::vector<std::string> open{start};
        while (!open.empty()) {
            const auto folder = open.back();
            open.pop_back();
            // For a folder without links this adds an empty entry to the map that the outer loop
            // walks. A std::map keeps its iterators valid then; a hash map might not.
            for (const auto& [next, include] : links[folder]) {
                // Only a folder seen for the first time is followed further, which ends the search
                // when there is a circle.
                if (reached[start].insert(next).second) open.push_back(next);
            }
        }
    }
    for (const auto& [from, targets] : links) {
        for (const auto& [to, include] : targets) {
            // With a to b, b to c and c to a, b reaches a, so the link from a to b is reported,
            // and so are the other two.
            if (reached[to].contains(from)) {
                ADD_FAILURE_AT(include.file.c_str(), include.line)
                    << from << " includes " << to << ", which includes " << from
                    << " again, directly or through others";
            }
        }
    }
}

}  // namespace
