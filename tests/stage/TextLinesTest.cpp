#include "stage/TextLines.h"

#include <gtest/gtest.h>

#include "base/fakes/FixedTextMeasurer.h"

namespace stage {
namespace {

struct CountingMeasurer final : base::TextMeasurer {
    base::LineMetrics line(const base::TextFormat& format, std::string_view text) override {
        measured += text.size();
        return fixed.line(format, text);
    }
    std::optional<base::Size> image(std::string_view) override { return {}; }

    base::FixedTextMeasurer fixed;
    std::size_t measured = 0;
};

std::string joined(const TextLines& lines) {
    std::string text;
    for (const auto& line : lines.lines()) text += line.runs.front().text + "|";
    return text;
}

TEST(TextLines, BreakAtBlanksAndElseBetweenCharacters) {
    base::FixedTextMeasurer measurer;
    const TextFormat format{.size = 2};  // a character is 1 wide
    const struct {
        const char* text;
        double room;
        const char* lines;
    } cases[] = {
        {"one two three", 7, "one two|three|"},
        {"one two  three", 8, "one two |three|"},
        {"abcdefghij", 4, "abcd|efgh|ij|"},
        {"a bcdefgh", 4, "a|bcde|fgh|"},
        {"äöüäöü", 4, "äöüä|öü|"},
        {"abc", 0, "a|b|c|"},
        {"one\r\n\ntwo", 7, "one||two|"},
        {"", 7, "|"},
    };
    for (const auto& [text, room, lines] : cases)
        EXPECT_EQ(joined(TextLines::broken(measurer, format, text, room)), lines) << text;
    const std::string word(40, 'x'), longText = word + " " + word + " " + std::string(300, 'y');
    EXPECT_EQ(joined(TextLines::broken(measurer, format, longText, 100)),
              word + " " + word + "|" + std::string(100, 'y') + "|" + std::string(100, 'y') + "|" +
                  std::string(100, 'y') + "|");
}

TEST(TextLines, CostOfALongTextGrowsWithItsLengthOnly) {
    for (const auto* piece : {"word ", "word"}) {
        std::string text;
        for (int i = 0; i < 20'000; ++i) text += piece;
        CountingMeasurer measurer;
        auto lines = TextLines::broken(measurer, {.size = 2}, text, 60);
        EXPECT_GT(lines.lines().size(), 1000u);
        EXPECT_LT(measurer.measured, 20 * text.size());
        measurer.measured = 0;
        lines = TextLines::broken(measurer, {.size = 2}, text);
        EXPECT_TRUE(lines.truncate(measurer, {.size = 2}, 1, 60));
        EXPECT_LT(measurer.measured, 3 * text.size());
    }
}

}  // namespace
}  // namespace stage
