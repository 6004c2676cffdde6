// A text broken into lines: at line breaks, and to fit a width at spaces or else between characters. Measuring and
// drawing use the same lines.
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
        double indent = 0;  // part of the width
    };

    // Without a width it breaks at line breaks only.
    static TextLines broken(base::TextMeasurer& measurer, const TextFormat& format, std::string_view text,
                            std::optional<double> room = {});

    void addLine(base::TextMeasurer& measurer, const TextFormat& format, const std::vector<TextRun>& runs,
                 double indent = 0);

    const std::vector<Line>& lines() const { return mLines; }
    double width() const;  // of the widest line
    double height() const { return height(mLines.size()); }
    double height(std::size_t count) const;  // of the first lines
    // Keeps `count` lines. The last one is shortened and ends in "..." if text was dropped or it is too wide. True
    // if anything was shortened.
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
