// The base of row layouts: all rows have the height that the named layout style gives.
#pragma once

#include <string_view>

#include "ui/lists/IListItemLayout.h"

namespace mobile {

class LayoutStyle;

class ListItemLayoutBase : public ui::IListItemLayout {
public:
    // Throws if the style is missing. A subclass also reads its own measures in its constructor.
    explicit ListItemLayoutBase(const LayoutStyle& style);
    explicit ListItemLayoutBase(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer&, bool /*fullLayout*/) override {}
    void layoutHeaderLabels(const ui::StyleableTextLabels&, double /*width*/) override {}
    void layoutFooterLabels(const ui::StyleableTextLabels&, double /*width*/) override {}
    base::Size measureItem(ui::IDetailedListItemRenderer&) override { return {0, mItemHeight}; }

private:
    const double mItemHeight;
};

}  // namespace mobile
