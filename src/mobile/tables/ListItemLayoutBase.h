// The base of row layouts: all rows have the height that the named layout style gives. It also places the columns
// of a list that describes them.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "ui/lists/IListItemLayout.h"

namespace mobile {

class LayoutStyle;
struct Column;

class ListItemLayoutBase : public ui::IListItemLayout {
public:
    // Throws if the style is missing. A subclass also reads its own measures in its constructor.
    explicit ListItemLayoutBase(const LayoutStyle& style);
    explicit ListItemLayoutBase(std::string_view styleName);
    ListItemLayoutBase(const LayoutStyle& style, const std::vector<Column>& columns);

    void layoutLabels(ui::IDetailedListItemRenderer&, bool /*fullLayout*/) override {}
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override {
        layoutHeaderLabels(labels, width);
    }
    base::Size measureItem(ui::IDetailedListItemRenderer&) override { return {0, mItemHeight}; }

protected:
    void layoutFigures(ui::IDetailedListItemRenderer& row,
                       double y) const;  // the values of all columns but the first

private:
    struct PlacedColumn {
        int id;
        std::optional<double> inPortrait, inLandscape;  // none: it isn't shown there

        const std::optional<double>& edge() const;
    };

    const double mItemHeight;
    std::vector<PlacedColumn> mColumns;
};

}  // namespace mobile
