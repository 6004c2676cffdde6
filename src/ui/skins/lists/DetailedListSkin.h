// A detailed list: column heads, rows and, once it has totals, a line for them at the bottom.
#pragma once

#include "ui/lists/IListItemLayout.h"
#include "ui/skins/lists/AdvancedListSkin.h"

namespace stage {
class Bitmap;
}

namespace ui {

class DetailedListSkin : public AdvancedListSkin {
protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void drawBackground(double, double) override {}  // drawn with the layout, which knows where the footer is
    void layoutParts(double width, double height) override;

private:
    void makeFooterLabels(std::size_t count);
    void layoutFooter(double width, double height, bool visible);
    double footerHeight() const;

    std::shared_ptr<stage::Bitmap> mFooterImage;
    std::string mFooterLabelStyle;
    StyleableTextLabels mFooterLabels;
};

// One that the trader refreshes by pulling it down.
class DynamicListSkin final : public DetailedListSkin {
protected:
    std::shared_ptr<stage::Scroller> createScroller() override;
};

}  // namespace ui
