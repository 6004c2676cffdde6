// A switch with a thumb that slides to the right when it is on. It is tapped, or its thumb is dragged.
#pragma once

#include <memory>

#include "stage/Animation.h"
#include "stage/Events.h"
#include "stage/controls/ToggleButton.h"

namespace stage {

class ToggleSwitch : public ToggleButton {
public:
    ToggleSwitch();
    ~ToggleSwitch() override;

    double thumbPosition() const { return mThumbPosition; }  // 0 is off, 1 is on, between them it moves
    void setSelected(bool selected) override;                // the thumb slides there when it can be seen

protected:
    void toggle() override;
    void partAdded(const SkinPartBase& part) override;
    void updateDisplayList(double width, double height) override;

    SkinPart<Component> mThumb{*this, "thumb", Required};
    SkinPart<Component> mTrack{*this, "track", Required};

private:
    double way() const;  // the distance that the thumb can move
    void moveThumb(double position);
    void slide();
    void press(PointerEvent& event);
    void drag(PointerEvent& event);
    void release();

    double mThumbPosition = 0;
    double mPressedAt = 0, mPositionThen = 0;
    bool mDragged = false;
    std::unique_ptr<Animation> mSlide;
    base::Subscription mPress;
    FingerWatch mFinger;
};

// On a ToggleSwitch, at each step of its thumb.
inline constexpr base::EventType<base::Event> thumbPositionChanged{"thumbPositionChanged"};

}  // namespace stage
