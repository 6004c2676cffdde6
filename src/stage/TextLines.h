// Text broken into finished lines: at line ends, where it must fit a width at blanks, else between characters.
// What is measured here is what is drawn.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/ports/TextMeasurer.h"
#include "stage/Graphics.h"

namespace stage {

struct TextRun {
    std::string text;
    Colour colour = 0;

    friend bool operator==(const TextRun&, const TextRun&) = default;
};

class TextLines {
public:
    struct Run {
        std::string text;
        TextFormat format;
        double width = 0;
    };
    struct Line {
        std::vector<Run> runs;
        double width = 0, height = 0, ascent = 0;
    };

    // Without a room only line ends break it.
    static TextLines broken(base::TextMeasurer& measurer, const TextFormat& format, std::string_view text,
                            std::optional<double> room = {});

    void addLine(base::TextMeasurer& measurer, const TextFormat& format, const std::vector<TextRun>& runs);

    const std::vector<Line>& lines() const { return mLines; }
    double width() const;  // of the widest line
    double height() const { return height(mLines.size()); }
    double height(std::size_t count) const;  // of the first lines
    // Leaves `count` lines, the last one shortened by whole characters with "..." where text is lost or it is too
    // wide. True when it shortened.
    bool truncate(base::TextMeasurer& measurer, const TextFormat& format, std::size_t count, double room);

    // Each line aligned as its format says within the width.
    void draw(Graphics& graphics, Point corner, double width) const;

private:
    std::vector<Line> mLines;
    double mLeading = 0;
};

// The measurer of the running stage, for texts that are measured before they are displayed.
base::TextMeasurer& textMeasurer();

}  // namespace stage
