// How much of something is done or used: an image that fills another one from the left.
#pragma once

#include "stage/Component.h"

namespace stage {
class Bitmap;
}

namespace ui {

class ProgressBar final : public stage::Component {
public:
    ProgressBar() { addStyleType("ProgressBar"); }

    double minValue() const { return mMinValue; }
    // A new minimum or maximum applies from the next value on.
    void setMinValue(double value) { mMinValue = value; }
    double maxValue() const { return mMaxValue; }
    void setMaxValue(double value) { mMaxValue = value; }
    double currentValue() const { return mCurrentValue; }
    void setCurrentValue(double value);

protected:
    void createChildren() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    double mMinValue = 0, mMaxValue = 100, mCurrentValue = 0;
    std::shared_ptr<stage::Bitmap> mBackground, mProgress;
    std::shared_ptr<stage::DisplayObject> mFill;
};

}  // namespace ui
