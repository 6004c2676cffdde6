// Lets a keyboard move through a form: Tab goes to the next text field, and Enter in a text field presses the
// form's primary button. Only the topmost modal popup, or else the page, takes part.
#pragma once

#include "base/Subscription.h"

namespace stage {
class DisplayObject;
class Stage;
struct KeyEvent;
}  // namespace stage

namespace mobile {

class KeyboardNavigation {
public:
    explicit KeyboardNavigation(stage::Stage& stage);

    // Focuses the form's first empty text field, or its last one if all are filled. Does nothing while the form is
    // covered by a modal popup or one of its fields has the focus.
    static void focusFirstEmptyField(stage::DisplayObject& form);

private:
    void onKeyDown(stage::KeyEvent& event);

    stage::Stage& mStage;
    base::Subscription mKeys;
};

}  // namespace mobile
