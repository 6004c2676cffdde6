// A text field with the style's "icon" in its left end.
#pragma once

#include "ui/skins/inputs/RVTextInputSkin.h"

namespace ui {

class SearchTextInputSkin final : public RVTextInputSkin {
protected:
    void createChildren() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mIcon;
};

}  // namespace ui
