// A row that leads somewhere: a label, and an arrow at the right.
#pragma once

#include "stage/controls/LabelItemRenderer.h"

namespace stage {
class Bitmap;
}

namespace mobile {

class CategoryListItemRenderer final : public stage::LabelItemRenderer {
public:
    CategoryListItemRenderer() { addStyleType("CategoryListItemRenderer"); }

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    std::shared_ptr<stage::Bitmap> mIndicator;
};

}  // namespace mobile
