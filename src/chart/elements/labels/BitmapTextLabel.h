// A text on a bubble whose pointer faces the element.
#pragma once

#include "chart/elements/labels/TextLabel.h"

namespace chart {

class BitmapTextLabel final : public TextLabel {
public:
    // Around the text, with the pointer at the bottom and at the top.
    static constexpr base::Insets GAPS_DOWN{.left = 9, .top = 2, .right = 12, .bottom = 16};
    static constexpr base::Insets GAPS_UP{.left = 9, .top = 9, .right = 12, .bottom = 10};

    using TextLabel::TextLabel;

    int getWidth() const override;
    int getHeight() const override;  // includes the pointer
    void draw() override;
};

}  // namespace chart
