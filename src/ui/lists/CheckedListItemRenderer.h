// A row with an icon or a check mark, a label over a second line, and at its right a flag and an arrow.
#pragma once

#include "stage/controls/IconItemRenderer.h"

namespace ui {

class CheckedListItemRenderer : public stage::IconItemRenderer {
public:
    CheckedListItemRenderer();

    void setNavigationIconFunction(IconFunction function);
    void setFlagIconFunction(IconFunction function);

    // In the row's coordinates; a finger need not hit them exactly.
    bool isInsideFlagIcon(stage::Point point) const;
    bool isInsideCheckIcon(stage::Point point) const;

    virtual bool canChangeSelection() const { return true; }

protected:
    virtual bool showSelection() const;  // whether a selected row looks so
    bool isNonSelectable() const;

    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    bool hasFlag() const;

    IconFunction mNavigationFunction, mFlagFunction;
    std::shared_ptr<stage::Bitmap> mNavigation, mFlag, mSkinNormal, mSkinSelected;
};

}  // namespace ui
