// A row of the chart menu: an icon, a text and an arrow. The rows of one block form a framed box.
#pragma once

#include <string_view>

#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

class ChartMenuItemRenderer : public ui::CheckedListItemRenderer {
public:
    // The icon is a constant of ChartIcon, or empty. A new row is a block of its own.
    explicit ChartMenuItemRenderer(std::string_view labelId, std::string_view icon = {});

    void setPlaceInBlock(bool isFirst, bool isLast);

protected:
    virtual bool showsPress() const { return true; }
    void drawBackground(double width, double height) override;

private:
    void fillBox(stage::Rect box, base::Colour colour);

    bool mIsFirst = true, mIsLast = true;
};

}  // namespace mobile
