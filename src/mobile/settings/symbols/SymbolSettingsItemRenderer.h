// A symbol's row: a check mark, a label that shows a pending change, and a grip with which the row is dragged.
// A dragged row exchanges its item's "sortOrder" with each row that it passes; the list is sorted at the release.
#pragma once

#include "mobile/lists/CheckBoxItemRenderer.h"
#include "stage/Animation.h"
#include "stage/Events.h"
#include "stage/FingerWatch.h"

namespace stage {
class DataGroup;
}

namespace mobile {

class SymbolSettingsItemRenderer final : public CheckBoxItemRenderer {
public:
    SymbolSettingsItemRenderer();

protected:
    void createChildren() override;
    void commitProperties() override;
    void updateDisplayList(double width, double height) override;
    void onTap() override;

private:
    void onPress(stage::PointerEvent& press);
    void dragTo(double top);
    void swapWith(stage::ItemRenderer& other);
    void drop();

    std::shared_ptr<stage::Bitmap> mGrip;
    bool mPressedOnGrip = false;
    double mSlotTop = 0;  // where the dragged row would come to rest
    std::weak_ptr<Component> mSlidingRow;
    std::unique_ptr<stage::Animation> mSlide;
    stage::FingerWatch mFinger;
    base::Subscription mGripPress;
};

}  // namespace mobile
