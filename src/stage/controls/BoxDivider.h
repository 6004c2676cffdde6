// The bar between two areas of a divided box, with a knob in its middle. It is "up", "over" or "down".
#pragma once

#include "stage/Component.h"
#include "stage/FingerWatch.h"

namespace stage {

class BoxDivider : public Component {
public:
    BoxDivider();

    std::string_view state() const { return mDown ? "down" : mOver ? "over" : "up"; }

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

    DisplayObject& knob() const { return *mKnob; }
    void press(PointerEvent& event);  // starts a drag
    void drag(const PointerEvent& move);

private:
    std::shared_ptr<DisplayObject> mKnob;
    double mPressed = 0;
    bool mDown = false, mOver = false;
    base::Subscription mPress, mRollOver, mRollOut;
    FingerWatch mFinger;
};

}  // namespace stage
