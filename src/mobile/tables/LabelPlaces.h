// How the layouts of rows place their labels. Each label takes the size of its text.
#pragma once

#include <initializer_list>

namespace ui {
class IDetailedListItemRenderer;
class StyleableTextLabel;
}  // namespace ui

namespace mobile {

class LayoutStyle;

struct LabelPlaces {
    static void right(ui::StyleableTextLabel& label, double right, double y);
    // One after the other, those that the row has.
    static void inLine(ui::IDetailedListItemRenderer& row, std::initializer_list<int> fieldIds, double x, double y);

    // The three texts of a rate, in as many sizes. Their ids follow each other, from the small one on.
    class Rate {
    public:
        explicit Rate(const LayoutStyle& style);
        void place(ui::IDetailedListItemRenderer& row, int smallRateId, double right, double top) const;

    private:
        const double mSmallY, mLargeY, mHalfPipY, mGap;
    };
};

}  // namespace mobile
