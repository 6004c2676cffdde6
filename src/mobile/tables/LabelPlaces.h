// Helpers with which row layouts place their labels. Each label takes the size of its text.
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
    // Places those of the labels that the row has side by side, with their captions.
    static void inLine(ui::IDetailedListItemRenderer& row, std::initializer_list<int> fieldIds, double x, double y);

    // The three labels of a rate, in three sizes. Their ids are consecutive, starting with the small one.
    class Rate {
    public:
        explicit Rate(const LayoutStyle& style);
        void place(ui::IDetailedListItemRenderer& row, int smallRateId, double right, double top) const;

    private:
        const double mSmallY, mLargeY, mHalfPipY, mGap;
    };
};

}  // namespace mobile
