// The popup with the number pad. It edits one field at a time, moves on to the other number fields of the same
// page, and moves the page where it would cover the field.
//
// A second tap where the field was touched, or on the pad's Next and Back keys, must not type: the pad opens beside
// the finger and stays where it is, as far as the screen has room.
//
// Only one is open at a time. Closing it commits the field first, at the press and not at the release, so that a
// pressed button finds the typed value. A number that the field refuses keeps the pad open until it is corrected or
// given up with the back key.
#pragma once

#include <memory>
#include <vector>

#include "base/Subscriptions.h"
#include "stage/Animation.h"
#include "stage/SkinnableContainer.h"

namespace stage {
class TextInput;
class View;
struct KeyEvent;
struct TouchEvent;
}  // namespace stage

namespace ui {

class INumpadTarget;
class NumpadControl;

class NumericPadView final : public stage::SkinnableContainer {
public:
    NumericPadView();
    ~NumericPadView() override;

    // The caller then sets the pad up for itself, and listens for "complete". Null while another field refuses what
    // was typed into it, unless a modal popup lies over that field.
    static std::shared_ptr<NumericPadView> show(stage::Component& parent, stage::TextInput& textInput);

    NumpadControl& numpad() const { return *mNumpad; }
    void close();   // a refused number is replaced by what the field held
    void cancel();  // restores what the field held

private:
    struct Position {
        stage::Point place;
        stage::Point page{};  // where the page moves, from where it was at first
    };

    std::shared_ptr<stage::TextInput> target() const;
    INumpadTarget* owner() const;
    bool canBeEdited() const;
    bool isRefused() const;
    bool canLeave();
    void commit();
    void restore();
    void findTargets();
    void collectTargets(stage::DisplayObject& object);
    void moveFocus(int direction);
    void start();
    void onKeyDown(stage::KeyEvent& event);
    void pressed(stage::TouchEvent& event);

    void alignView(bool animate);  // with `animate`, an open pad stays where it is if it can
    void scrollTo(const stage::TextInput& field) const;
    Position phonePosition(stage::TextInput& field, bool staysAtSide);
    Position tabletPosition(stage::TextInput& field, bool stays);
    bool isAtSide() const;
    void putPageBack();

    std::shared_ptr<NumpadControl> mNumpad;
    std::vector<std::weak_ptr<stage::DisplayObject>> mTabOrder;
    std::weak_ptr<stage::DisplayObject> mOwner;  // the field, in the tab order
    std::weak_ptr<stage::View> mPage;            // set once the page has been moved
    stage::Point mPagePosition;                  // before that
    std::unique_ptr<stage::Animation> mSlide;
    bool mClosed = false, mFingerDown = false;
    base::Subscription mInitialize, mComplete, mRemoved, mTouch, mGuard;
    base::Subscriptions mKeys;
};

}  // namespace ui
