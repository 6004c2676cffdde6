// The head of a group: its label, and an icon that tells whether it is open.
#pragma once

#include "stage/controls/LabelItemRenderer.h"

namespace stage {
class Bitmap;
}

namespace ui {

class AdvancedListGroupItemRenderer final : public stage::LabelItemRenderer {
public:
    AdvancedListGroupItemRenderer();

    static double defaultHeight();  // on this device

    void setData(base::ItemRef data) override;

protected:
    void createChildren() override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mBackground, mExpand, mCollapse;
};

}  // namespace ui
