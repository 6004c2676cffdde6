// The indicator of a step, and the bar to the next one.
#pragma once

#include "stage/controls/LabelItemRenderer.h"

namespace stage {
class Bitmap;
}

namespace ui {

class PagerControlItemData;

class PagerControlItemRenderer final : public stage::LabelItemRenderer {
public:
    PagerControlItemRenderer();

    void setData(base::ItemRef data) override;

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<PagerControlItemData> step() const;
    bool isLast() const;

    std::shared_ptr<stage::Bitmap> mBarEmpty, mBarFilled, mFilled, mEmpty, mChecked;
};

}  // namespace ui
