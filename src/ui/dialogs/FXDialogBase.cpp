#include "ui/dialogs/FXDialogBase.h"

#include <stdexcept>

#include "ui/contracts/IFXControl.h"

namespace ui {

namespace {

[[noreturn]] void notImplemented() { throw std::logic_error("Not implemented"); }

}  // namespace

FXDialogBase::FXDialogBase() = default;
FXDialogBase::~FXDialogBase() = default;

std::shared_ptr<IFXControl> FXDialogBase::getControl(std::string_view id) {
    if (auto found = mControlsById.find(id); found != mControlsById.end()) return found->second;
    auto control = createControl(id);
    if (!control) return nullptr;
    mControls.push_back(control);
    mControlsById[control->id()] = control;
    return control;
}

bool FXDialogBase::close() { notImplemented(); }
void FXDialogBase::show(stage::DisplayObject*) { notImplemented(); }
void FXDialogBase::showGroup(std::string_view, bool) { notImplemented(); }
std::shared_ptr<IFXControl> FXDialogBase::createControl(std::string_view) { notImplemented(); }

std::shared_ptr<stage::DisplayObject> FXDialogBase::view() const { return nullptr; }

void FXDialogBase::dispatchDialogEvent(base::EventType<FXDialogEvent> type) { dispatch(FXDialogEvent(type)); }

void FXDialogBase::reset() {
    mControls.clear();
    mControlsById.clear();
}

}  // namespace ui
