// Lets a keyboard move through a form or answer a message box. Only the topmost modal popup, or else the page,
// takes part.
//
// In a form, Tab goes to the next text field, and Enter in a text field presses the primary button; not if that
// trades or pays (see MovesMoney.h). Where OK is the only button, Enter presses it. For popups see
// ui::IKeyboardPopup.
#pragma once

#include <memory>

#include "base/Subscription.h"
#include "mobile/shell/TypedText.h"

namespace stage {
class Component;
class DisplayObject;
class Stage;
class TextInput;
struct KeyEvent;
}  // namespace stage

namespace mobile {

class KeyboardNavigation {
public:
    explicit KeyboardNavigation(stage::Stage& stage);

    // Focuses the form's first empty text field, or its last one if all are filled. Does nothing while the form is
    // covered by a modal popup or one of its fields has the focus.
    static void focusFirstEmptyField(stage::DisplayObject& form);

    // Focuses the button of the topmost modal popup that changes nothing, or the first text field of a form, unless
    // something in it has the focus.
    static void focusTopmostPopup(stage::Stage& stage);
    // After a popup has closed: focuses the next popup, or else the field that was edited before, if it is usable.
    static void focusAfterPopup(stage::Component& application, const std::weak_ptr<stage::TextInput>& field);
    static void refuse(stage::Component& popup);  // presses that button, or the one that leaves a form

private:
    void followEnter();
    void onKeyDown(stage::KeyEvent& event);
    void onPopupKey(stage::KeyEvent& event, stage::Component& popup);
    void onFieldKey(stage::KeyEvent& event, stage::DisplayObject& form);
    void showFocus();

    stage::Stage& mStage;
    TypedText mTypedText;
    std::shared_ptr<stage::DisplayObject> mRing;  // around the focused control of a popup
    bool mEnterHeld = false;
    base::Subscription mResize, mEnterDown, mEnterUp, mKeys, mFocusIn, mFocusOut;
};

}  // namespace mobile
