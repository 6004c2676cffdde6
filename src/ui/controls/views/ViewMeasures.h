// The widths and gaps by which the views of one family lay out their controls, in pixels of this screen.
#pragma once

namespace ui {

struct ViewMeasures {
    double inputWidth;  // of amounts, rates, time in force, trailing boxes and row combos
    double buttonWidth;
    double rateRestrictionWidth;
    double labelRightGap, labelTopGap, labelBottomGap;
    double columnGap, buttonGap, wordGap;

    static ViewMeasures ofPage();
    static ViewMeasures ofTradingDialog();
};

}  // namespace ui
