/*
 * Turns a list's column table into what the list needs on the current device: the columns that are
 * shown, their heads, and the texts of a row. A column is shown where its `ColumnPlace` has an
 * edge for the device and orientation.
 */
#include "mobile/tables/Column.h"

#include <algorithm>

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "mobile/tables/LayoutStyle.h"
#include "stage/styles/ByDevice.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {

double ColumnEdge::pixels(const LayoutStyle& style) const {
    return mMeasure.empty() ? stage::byDensity(mAt160, mAt240, mAt320) : style.number(mMeasure);
}

const ColumnEdge& ColumnPlace::edge(bool portrait) const {
    const auto& device = base::DeviceClass::current();
    // The orientation counts only on phones. A column with only `phoneLandscape` and `tablet`
    // falls back to the unset `phone` edge in portrait, and so is hidden there.
    if (device.isPhone()) return phoneLandscape && !portrait ? phoneLandscape : phone;
    return narrowTablet && !device.isWide() ? narrowTablet : tablet;
}

std::vector<Column> shownColumns(std::span<const Column> table) {
    std::vector<Column> shown;
    // Both orientations are asked, so a column for landscape only is in the result too; whoever
    // lays out the row must still check the edge for the current orientation.
    std::ranges::copy_if(table, std::back_inserter(shown),
                         [](auto& each) { return each.place.edge(true) || each.place.edge(false); });
    return shown;
}

std::vector<std::string> columnHeads(const std::vector<Column>& columns, const ui::SymbolAmountFormatter* amounts) {
    std::vector<std::string> heads;
    // `amounts` may be null only if each column has a `headId`.
    for (const auto& column : columns)
        heads.push_back(column.headId.empty() ? amounts->forexFormatter()->amountColumnTitle()
                                              : base::localizedText(column.headId));
    return heads;
}

// Gives `columns.size()` if no column has the id, so check the result before using it as an index.
std::size_t columnIndex(const std::vector<Column>& columns, int id) {
    return static_cast<std::size_t>(std::ranges::find(columns, id, &Column::id) - columns.begin());
}

std::vector<ui::ListItemDetail> rowTexts(const std::vector<Column>& columns,
                                         const std::vector<ui::ListItemDetail>& others) {
    std::vector<ui::ListItemDetail> texts;
    for (const auto& column : columns) texts.push_back({column.id, std::string(column.field)});
    // The other texts come after the columns, so the first indexes match those of `columns`.
    texts.insert(texts.end(), others.begin(), others.end());
    return texts;
}

}  // namespace mobile
