/*
 * Splits button widths into rows, either greedily in `flowing` or by fixed numbers in `counted`,
 * and leaves the placing to `addRow`. Each call of `addRow` appends places in button order and
 * then raises `rowCount`, so rows must be added from top to bottom.
 */
#include "mobile/details/CommandButtonRows.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace mobile {

namespace {

double gapsOf(const std::vector<double>& widths, double gap) {
    // The empty case comes first because `size() - 1` is unsigned and would wrap.
    return widths.empty() ? 0 : static_cast<double>(widths.size() - 1) * gap;
}

double sumOf(const std::vector<double>& widths) { return std::accumulate(widths.begin(), widths.end(), 0.0); }

}  // namespace

// The room that is left is shared out evenly; the last one ends at the edge. Two are equally wide if both can be.
void CommandButtonRows::addRow(const std::vector<double>& widths, double room, double gap) {
    const auto count = static_cast<double>(widths.size());
    const double half = std::floor((room - gap) / 2);
    const bool halved = widths.size() == 2 && std::ranges::max(widths) <= half;
    // Widths 80, 100 and 90 with room 320 and gap 10 leave 30, so each gains 10. They start at 0,
    // 100 and 220, and the last is 100 wide; it also takes up what rounding down leaves over.
    const double extra = std::floor((room - gapsOf(widths, gap) - sumOf(widths)) / count);
    double x = 0;
    for (std::size_t i = 0; i < widths.size(); ++i) {
        const bool last = i + 1 == widths.size();
        const double width = halved ? half : last ? room - x : widths[i] + extra;
        places.push_back({rowCount, x, width});
        x += width + gap;
    }
    ++rowCount;
}

CommandButtonRows CommandButtonRows::flowing(const std::vector<double>& widths, double room, double gap) {
    CommandButtonRows rows;
    std::vector<double> row;
    for (const double width : widths) {
        // A button wider than the room gets a row to itself, where `addRow` cuts it to the room.
        if (!row.empty() && sumOf(row) + gapsOf(row, gap) + gap + width > room)
            rows.addRow(std::exchange(row, {}), room, gap);
        row.push_back(width);
    }
    if (!row.empty()) rows.addRow(row, room, gap);
    return rows;
}

CommandButtonRows CommandButtonRows::counted(const std::vector<double>& widths, double room, double gap,
                                             const std::vector<std::size_t>& counts) {
    // Checked first, so that `next` cannot run past the end of `widths`.
    if (std::accumulate(counts.begin(), counts.end(), std::size_t(0)) != widths.size()) return {};
    CommandButtonRows rows;
    auto next = widths.begin();
    for (const auto count : counts) {
        const std::vector<double> row(next, next + static_cast<std::ptrdiff_t>(count));
        if (sumOf(row) + gapsOf(row, gap) > room) return {};
        rows.addRow(row, room, gap);
        next += static_cast<std::ptrdiff_t>(count);
    }
    return rows;
}

}  // namespace mobile
