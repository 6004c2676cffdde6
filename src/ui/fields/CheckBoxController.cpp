/*
 * Presents a check box as a flag. The control itself holds the value, and changes by the trader
 * and by `setBoolValue` both reach the listeners through `dispatchChange`.
 */
#include "ui/fields/CheckBoxController.h"

#include "stage/Events.h"
#include "ui/contracts/IFXCheckBox.h"

namespace ui {

void CheckBoxController::initialize() {
    BaseController::initialize();
    mChange = mCheck->events().subscribe(stage::change, [this](base::Event&) { dispatchChange(false); });
}

void CheckBoxController::finalize() {
    mChange.end();
    BaseController::finalize();
}

void CheckBoxController::enableAccess(bool enabled) { mCheck->setEnabled(enabled); }

bool CheckBoxController::boolValue() const { return mCheck->checked(); }

void CheckBoxController::setBoolValue(bool value) {
    // Setting the present value again notifies nobody.
    if (mCheck->checked() == value) return;
    mCheck->setChecked(value);
    dispatchChange(false);
}

}  // namespace ui
