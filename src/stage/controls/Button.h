// A button that dispatches "click". Its skin shows label and icon and the states "up", "over", "down" and
// "disabled".
#pragma once

#include "stage/Bitmap.h"
#include "stage/FingerWatch.h"
#include "stage/SkinnableComponent.h"
#include "stage/text/Label.h"

namespace stage {

class Button : public SkinnableComponent {
public:
    Button();
    ~Button() override;

    const std::string& label() const { return mLabel; }
    virtual void setLabel(std::string label);
    const StyleValue& icon() const { return mIcon; }  // else that of the style "icon"
    void setIcon(StyleValue image);
    std::string tapSubject(Point) const override { return mLabel; }

protected:
    std::string skinState() const override;
    void partAdded(const SkinPartBase& part) override;
    void commitProperties() override;

    bool isDown() const { return mDown && mOver; }

    SkinPart<Label> mLabelDisplay{*this, "labelDisplay", Optional};
    SkinPart<Bitmap> mIconDisplay{*this, "iconDisplay", Optional};

private:
    void press(base::Event&);
    void release();
    void roll(bool over);

    std::string mLabel;
    StyleValue mIcon;
    bool mDown = false, mOver = false;
    base::Subscription mPress, mRollOver, mRollOut, mScroll;
    FingerWatch mFinger;
};

}  // namespace stage
