/*
 * Creates a dialog's controls on first request and hands out the same objects afterwards, until
 * `reset` forgets them.
 */
#include "ui/dialogs/FXDialogBase.h"

#include "ui/contracts/IFXControl.h"

namespace ui {

FXDialogBase::FXDialogBase() = default;
FXDialogBase::~FXDialogBase() = default;

std::shared_ptr<IFXControl> FXDialogBase::getControl(std::string_view id) {
    if (auto found = mControlsById.find(id); found != mControlsById.end()) return found->second;
    auto control = createControl(id);
    // A failed request is not cached, so the next one for this id asks `createControl` again.
    if (!control) return nullptr;
    mControls.push_back(control);
    // Filed under the control's own id, which must equal the requested one for the lookup above to
    // find it.
    mControlsById[control->id()] = control;
    return control;
}

std::shared_ptr<stage::DisplayObject> FXDialogBase::view() const { return nullptr; }

void FXDialogBase::dispatchDialogEvent(base::EventType<FXDialogEvent> type) { dispatch(FXDialogEvent(type)); }

void FXDialogBase::reset() {
    mControls.clear();
    mControlsById.clear();
}

}  // namespace ui
