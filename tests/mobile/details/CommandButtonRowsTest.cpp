#include "mobile/details/CommandButtonRows.h"

#include <gtest/gtest.h>

namespace mobile {
namespace {

TEST(CommandButtonRowsTest, FillsTheWidthOfEachRow) {
    struct Case {
        const char* what;
        std::vector<double> widths;
        std::vector<std::size_t> counts;
        std::vector<std::vector<double>> rows;  // the widths in each; none: they don't fit their counts
    };
    const Case cases[] = {
        {"all in one row, the last takes the rest", {100, 100, 100, 100}, {}, {{138, 138, 138, 141}}},
        {"two halves", {50, 200}, {}, {{286, 286}}},
        {"two of which one needs more than half", {50, 300}, {}, {{161, 412}}},
        {"the third flows on", {200, 200, 200}, {}, {{286, 286}, {582}}},
        {"too wide for any row", {700, 100}, {}, {{582}, {582}}},
        {"just fits", {291, 282}, {}, {{291, 282}}},
        {"one above two", {100, 100, 100}, {1, 2}, {{582}, {286, 286}}},
        {"too wide for its count", {100, 300, 300}, {1, 2}, {}},
        {"more than are counted", {100, 100, 100}, {1, 1}, {}},
        {"none", {}, {}, {}},
    };
    for (const auto& [what, widths, counts, rows] : cases) {
        SCOPED_TRACE(what);
        const auto placed = counts.empty() ? CommandButtonRows::flowing(widths, 582, 9)
                                           : CommandButtonRows::counted(widths, 582, 9, counts);
        std::vector<std::vector<double>> found(placed.rowCount);
        double right = 0;
        for (const auto& [row, x, width] : placed.places) {
            EXPECT_EQ(x, found[row].empty() ? 0 : right + 9);
            found[row].push_back(width);
            right = x + width;
        }
        EXPECT_EQ(found, rows);
    }
}

}  // namespace
}  // namespace mobile
