// The base of the layouts of rows: all are as high as the named layout style says.
#pragma once

#include <string_view>

#include "ui/lists/IListItemLayout.h"

namespace mobile {

class LayoutStyle;

class ListItemLayoutBase : public ui::IListItemLayout {
public:
    // Throws where the style is missing. A subclass reads its own measures of it in its constructor, too.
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
