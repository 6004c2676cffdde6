/*
 * Shows text entries as stacked rows, each with its own shape, its drawn size and a copy of its
 * entry to compare against. setEntries() redraws the rows whose entry differs, while setLook()
 * redraws them all; both then restack, since a redrawn row may have a new height. Drawing breaks
 * the entry into lines, then paints the background and the text over it. The text, size and hit
 * methods read the stored rows.
 */
#include "chart/area/ChartLegend.h"

#include <algorithm>
#include <cmath>

#include "chart/host/StylableElement.h"

namespace chart {

namespace {
constexpr double legendInset = 2;  // around the text, and of the background beyond each end of a line

std::string plainText(const ChartLegend::Entry& entry) {
    std::string text;
    for (const auto& run : entry) text += run.text;
    return text;
}
}  // namespace

base::TextFormat ChartLegend::getStyleObject(const StylableElement& style) {
    base::TextFormat format;
    format.family = style.getStyle("fontFamily").text(format.family);
    format.size = style.getStyle("fontSize").number(format.size);
    const auto weight = style.getStyle("fontWeight");
    format.weight = weight.text() == "bold" ? 700 : static_cast<int>(weight.number(format.weight));
    format.colour = style.getStyle("color").colour(format.colour);
    return format;
}

ChartLegend::ChartLegend() {
    setPointerEnabled(false);
    setPointerChildren(false);
}

void ChartLegend::setLook(Look look) {
    if (mLook == look) return;
    mLook = std::move(look);
    for (auto& row : mRows) drawRow(row);
    stackRows();
}

void ChartLegend::setEntries(std::vector<Entry> entries) {
    // Rows are matched by index: when the first of three different entries goes, the last shape is
    // dropped and the other two rows are redrawn.
    for (; mRows.size() > entries.size(); mRows.pop_back()) removeChild(*mRows.back().shape);
    while (mRows.size() < entries.size()) {
        mRows.push_back({.shape = stage::make<DisplayObject>()});
        addChild(mRows.back().shape);
    }
    for (std::size_t i = 0; i < entries.size(); ++i) {
        // A new row holds an empty entry, so an empty one is not drawn and takes no height.
        if (mRows[i].entry == entries[i]) continue;
        mRows[i].entry = std::move(entries[i]);
        drawRow(mRows[i]);
    }
    stackRows();
}

// Breaks between runs where it can, so that a label stays with its value; within a run only if that is too wide.
stage::TextLines ChartLegend::breakIntoLines(const Entry& entry) const {
    auto& measurer = stage::textMeasurer();
    stage::TextLines lines;
    lines.addLine(measurer, mLook.format, entry);
    // No wrap width gives a room of -4 and so a single line; a width of 100 leaves 96. Room
    // narrower than the font size is not wrapped either.
    const double room = mLook.wrapWidth.value_or(0) - 2 * legendInset;
    if (room < mLook.format.size || lines.width() <= room) return lines;

    lines = {};
    Entry line;
    double used = 0;
    for (const auto& run : entry) {
        const auto parts = stage::TextLines::broken(measurer, mLook.format, run.text, room);
        for (const auto& part : parts.lines()) {
            const bool continued = &part != &parts.lines().front();
            // With a room of 96, runs of 60 and 30 share a line and one of 20 starts the next, as
            // 110 is too wide. A later part of a broken run starts a line even if it would fit.
            if (!line.empty() && (continued || used + part.width > room)) {
                lines.addLine(measurer, mLook.format, std::exchange(line, {}));
                used = 0;
            }
            line.push_back({part.runs.front().text, run.colour});
            used += part.width;
        }
    }
    if (!plainText(line).empty()) lines.addLine(measurer, mLook.format, line);
    return lines;
}

void ChartLegend::drawRow(Row& row) {
    const auto lines = breakIntoLines(row.entry);
    row.size = {lines.width(), std::ceil(lines.height())};
    auto& graphics = row.shape->graphics();
    graphics.clear();
    if (mLook.background.alpha > 0) {
        graphics.fill(mLook.background.colour, mLook.background.alpha);
        for (std::size_t i = 0; i < lines.lines().size(); ++i) {
            const double top = std::ceil(lines.height(i)), bottom = std::ceil(lines.height(i + 1));
            graphics.rect({0, top, std::ceil(lines.lines()[i].width) + 2 * legendInset, bottom - top});
        }
        graphics.endFill();
    }
    lines.draw(graphics, {legendInset, 0}, lines.width());
}

void ChartLegend::stackRows() {
    double top = legendInset;
    for (const auto& row : mRows) {
        row.shape->setY(top);
        top += row.size.height;
    }
}

std::string ChartLegend::text() const {
    std::string text;
    for (const auto& row : mRows) text += (&row == &mRows.front() ? "" : "\n") + plainText(row.entry);
    return text;
}

double ChartLegend::textWidth() const {
    double widest = 0;
    for (const auto& row : mRows) widest = std::max(widest, row.size.width);
    return widest;
}

double ChartLegend::textHeight() const {
    double sum = 0;
    for (const auto& row : mRows) sum += row.size.height;
    return sum;
}

bool ChartLegend::hit(std::string_view text, base::Point point) const {
    // The limit is the widest entry, so a point to the right of a shorter one still counts.
    if (point.x < x() || point.x > x() + textWidth()) return false;
    double top = y();
    for (const auto& row : mRows) {
        if (plainText(row.entry).find(text) != std::string::npos)
            return top <= point.y && point.y < top + row.size.height;
        top += row.size.height;
    }
    return false;
}

}  // namespace chart
