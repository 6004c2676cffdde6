// The spacing of dialog pages at the density of this screen.
#pragma once

namespace ui {

struct DialogPaddings {
    static const DialogPaddings& inst();

    double labelPaddingTop, labelPaddingBottom;
    double actionHeight;  // of the bar of buttons at the bottom
    double paragraphPaddingTop, paragraphGap, sectionGap;
    double buttonPaddingBottom;
    double pagePadding;  // on each side
    double inputWidth;
};

}  // namespace ui
