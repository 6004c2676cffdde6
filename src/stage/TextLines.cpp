#include "stage/TextLines.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/Utf8.h"

namespace stage {

namespace {
constexpr std::string_view ellipsis = "...";

constexpr std::size_t fewCharacters = 16;  // fit into most lines
constexpr std::size_t shortText = 200;     // in bytes; costs little to measure as a whole

// The beginning of the text that fits; the more characters, the wider. What it measures is never much longer than
// that, however long the text is.
std::string_view fittingPart(base::TextMeasurer& measurer, const TextFormat& format, std::string_view text,
                             double room) {
    const auto isFitting = [&](std::string_view part) { return measurer.line(format, part).width <= room; };
    if (text.size() <= shortText && isFitting(text)) return text;
    std::size_t fits = 0, tooMany = fewCharacters;
    for (auto part = base::characters(text, 0, tooMany); isFitting(part);
         part = base::characters(text, 0, tooMany)) {
        if (part.size() == text.size()) return text;
        fits = std::exchange(tooMany, tooMany * 2);
    }
    while (tooMany - fits > 1) {
        const std::size_t middle = (fits + tooMany) / 2;
        if (isFitting(base::characters(text, 0, middle)))
            fits = middle;
        else
            tooMany = middle;
    }
    return base::characters(text, 0, fits);
}

// The end of the first line of a text without line ends: after a blank if there is one, else between characters.
std::size_t lineEnd(base::TextMeasurer& measurer, const TextFormat& format, std::string_view text, double room) {
    const std::size_t end =
        std::max(fittingPart(measurer, format, text, room).size(), base::characters(text, 0, 1).size());
    if (end == text.size() || text[end] == ' ') return end;
    const std::size_t blank = text.substr(0, end).rfind(' ');
    return blank == std::string_view::npos || blank == 0 ? end : blank;
}
}  // namespace

void TextLines::addLine(base::TextMeasurer& measurer, const TextFormat& format, const std::vector<TextRun>& runs,
                        double indent) {
    Line line{.width = indent, .indent = indent};
    for (auto& run : runs) {
        TextFormat own = format;
        own.colour = run.colour;
        const auto size = measurer.line(own, run.text);
        line.runs.push_back({run.text, std::move(own), size.width});
        line.width += size.width;
        line.height = std::max(line.height, size.height);
        line.ascent = std::max(line.ascent, size.ascent);
    }
    if (runs.empty()) {
        const auto size = measurer.line(format, {});
        line.height = size.height;
        line.ascent = size.ascent;
    }
    mLeading = format.leading;
    mLines.push_back(std::move(line));
}

TextLines TextLines::broken(base::TextMeasurer& measurer, const TextFormat& format, std::string_view text,
                            std::optional<double> room) {
    TextLines result;
    double indent = 0;
    const auto add = [&](std::string_view line) {
        result.addLine(measurer, format, {{std::string(line), format.colour}}, std::exchange(indent, 0));
    };
    for (std::size_t from = 0; from <= text.size();) {
        const std::size_t end = std::min(text.find('\n', from), text.size());
        std::string_view paragraph = text.substr(from, end - from);
        if (paragraph.ends_with('\r')) paragraph.remove_suffix(1);
        indent = format.indent;
        while (room && !paragraph.empty()) {
            const std::size_t cut = lineEnd(measurer, format, paragraph, *room - indent);
            if (cut == paragraph.size()) break;
            add(paragraph.substr(0, cut));
            paragraph.remove_prefix(std::min(paragraph.find_first_not_of(' ', cut), paragraph.size()));
        }
        add(paragraph);
        from = end + 1;
    }
    return result;
}

double TextLines::width() const {
    double widest = 0;
    for (auto& line : mLines) widest = std::max(widest, line.width);
    return widest;
}

double TextLines::height(std::size_t count) const {
    double sum = 0;
    for (std::size_t i = 0; i < count; ++i) sum += mLines[i].height + (i > 0 ? mLeading : 0);
    return sum;
}

bool TextLines::truncate(base::TextMeasurer& measurer, const TextFormat& format, std::size_t count, double room) {
    if (mLines.empty() || count == 0) return false;
    const bool lost = mLines.size() > count;
    if (lost) mLines.resize(count);
    if (!lost && mLines.back().width <= room) return false;
    std::string text;
    for (auto& run : mLines.back().runs) text += run.text;
    const double indent = mLines.back().indent;
    const double left = room - indent - measurer.line(format, ellipsis).width;
    text = std::string(fittingPart(measurer, format, text, left)) + std::string(ellipsis);
    mLines.pop_back();
    addLine(measurer, format, {{text, format.colour}}, indent);
    return true;
}

void TextLines::draw(Graphics& graphics, Point corner, double width) const {
    double top = corner.y;
    for (auto& line : mLines) {
        const auto align = line.runs.empty() ? base::TextAlign::left : line.runs.front().format.align;
        const double spare = width - line.width;
        double left = corner.x + line.indent;
        if (align == base::TextAlign::center) left += std::floor(spare / 2 + 0.5);
        if (align == base::TextAlign::right) left += spare;
        for (auto& run : line.runs) {
            if (!run.text.empty()) {
                graphics.text({{left, top + line.ascent}, run.text, run.format, run.width},
                              {run.width, line.height, line.ascent});
            }
            left += run.width;
        }
        top += line.height + mLeading;
    }
}

}  // namespace stage
