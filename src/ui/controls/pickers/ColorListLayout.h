// Cells of one size, row by row.
#pragma once

#include "stage/Layout.h"

namespace ui {

class ColorListLayout final : public stage::Layout {
public:
    ColorListLayout();

    int columnCount() const { return mColumnCount; }
    void setColumnCount(int count);

    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    const double mPadding, mGap;
    int mColumnCount = 1;
};

}  // namespace ui
