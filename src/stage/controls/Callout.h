// A popup that points at the control that opened it. It stays whole on the screen, moves when its size changes, and
// closes at the back key or when its owner leaves the display. The arrow is drawn outside its bounds.
//
// To close it at a press elsewhere, open it through a CalloutButton or a DropDownController.
#pragma once

#include "base/Subscriptions.h"
#include "stage/SkinnableContainer.h"
#include "stage/controls/CalloutPlacement.h"

namespace stage {

class Callout : public SkinnableContainer {
public:
    using Position = CalloutPlacement::Position;
    using Arrow = CalloutPlacement::Arrow;

    Callout();

    static void closeAll(Stage& stage);  // the newest first

    void setPlacement(CalloutPlacement placement) { mPlacement = placement; }  // before `open`

    virtual void open(Component& owner, bool modal = false);  // does nothing if the owner is not displayed
    void close();
    bool isOpen() const { return stage() != nullptr; }
    Component* owner() const { return mOwner.lock().get(); }  // null before `open`

    void updatePopUpPosition();  // lays it out at once and moves it to its owner

    // For the skin.
    Arrow arrow() const { return mArrow; }
    const Rect& ownerBounds() const { return mOwnerBounds; }  // in the callout's coordinates

protected:
    void measure() override;

private:
    Rect screenRoom() const;
    void moveToOwner();

    CalloutPlacement mPlacement;
    std::weak_ptr<Component> mOwner;
    Arrow mArrow = Arrow::none;
    Rect mOwnerBounds;
    base::Subscriptions mWhileOpen;
};

}  // namespace stage
