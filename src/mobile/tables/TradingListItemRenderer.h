// A row with a coloured band behind the lines of details at its bottom, where the named layout style gives it one.
#pragma once

#include <string>

#include "ui/lists/DetailedListItemRenderer.h"

namespace mobile {

class TradingListItemRenderer : public ui::DetailedListItemRenderer {
public:
    TradingListItemRenderer() { addStyleType("TradingListItemRenderer"); }

    const std::string& advancedStyleName() const { return mStyle; }
    void setAdvancedStyleName(std::string name);  // empty: no band
    int numDetailsLines() const { return mLines; }
    void setNumDetailsLines(int lines);  // set by the layouts while they place the labels

protected:
    virtual bool highlightDetails() const { return true; }

    void commitProperties() override;
    void renderBackground(double width, double height) override;

private:
    struct Band {
        double height = 0, left = 0, right = 0;  // of one line; its insets in the row
        stage::Colour colour = 0;
    };

    std::string mStyle;
    std::optional<Band> mBand;
    int mLines = 1;
};

}  // namespace mobile
