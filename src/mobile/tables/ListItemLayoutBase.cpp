/*
 * Resolves the column edges of a list once, for both orientations, and picks between them whenever
 * labels are placed. Heads and figures use the same edges, so they line up.
 */
#include "mobile/tables/ListItemLayoutBase.h"

#include <stdexcept>

#include "base/DeviceClass.h"
#include "mobile/tables/Column.h"
#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

double heightOfItems(const LayoutStyle& style) {
    // Checked first, because a missing style would give 0 for the height without any error.
    if (!style) throw std::logic_error("a list's layout style is missing");
    return style.number("listItemHeight");
}

// An unset edge stays empty, which later hides the column in that orientation.
std::optional<double> pixelsOf(const ColumnEdge& edge, const LayoutStyle& style) {
    return edge ? std::optional(edge.pixels(style)) : std::nullopt;
}

}  // namespace

ListItemLayoutBase::ListItemLayoutBase(const LayoutStyle& style) : mItemHeight(heightOfItems(style)) {}
ListItemLayoutBase::ListItemLayoutBase(std::string_view styleName) : ListItemLayoutBase(LayoutStyle(styleName)) {}

ListItemLayoutBase::ListItemLayoutBase(const LayoutStyle& style, const std::vector<Column>& columns)
    : ListItemLayoutBase(style) {
    for (const auto& column : columns)
        mColumns.push_back(
            {column.id, pixelsOf(column.place.edge(true), style), pixelsOf(column.place.edge(false), style)});
}

const std::optional<double>& ListItemLayoutBase::PlacedColumn::edge() const {
    return base::DeviceClass::current().isPortrait() ? inPortrait : inLandscape;
}

void ListItemLayoutBase::layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) {
    // Labels beyond the described columns are left as they are; without columns, that is all of
    // them.
    for (std::size_t i = 0; i < std::min(labels.size(), mColumns.size()); ++i) {
        auto& label = *labels[i];
        const auto& edge = mColumns[i].edge();
        if (!edge)
            label.setVisible(false);
        else
            label.setX(i == 0 ? *edge : width - *edge - label.measuredTextSize().width);
    }
}

void ListItemLayoutBase::layoutFigures(ui::IDetailedListItemRenderer& row, double y) const {
    for (std::size_t i = 1; i < mColumns.size(); ++i) {
        auto* label = row.getLabel(mColumns[i].id);
        if (!label) continue;
        const auto& edge = mColumns[i].edge();
        // Set both ways, so a column hidden in one orientation returns in the other.
        label->setVisible(edge.has_value());
        if (edge) LabelPlaces::right(*label, row.width() - *edge, y);
    }
}

}  // namespace mobile
