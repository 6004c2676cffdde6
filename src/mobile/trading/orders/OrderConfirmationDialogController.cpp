/*
 * Fills in the message and the button labels, and closes the dialog with a different result for
 * each button, from which the caller learns where to go.
 */
#include "mobile/trading/orders/OrderConfirmationDialogController.h"

#include "stage/Events.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXLabel.h"

namespace mobile {

void OrderConfirmationDialogController::initialize() {
    DialogControllerBase::initialize();
    getLabel("textLabel")->setText(text);
    const auto bind = [this](std::string_view id, const std::string& label, ui::FXDialogResult result) {
        const auto button = getButton(id);
        button->setText(label);
        // Result is captured by value, so the left button closes with 10 and the right one with
        // 11.
        return button->events().subscribe(stage::click, [this, result](base::Event&) { close(result); });
    };
    mLeft = bind("buttonLeft", leftLabel, ResultLeft);
    mRight = bind("buttonRight", rightLabel, ResultRight);
}

void OrderConfirmationDialogController::finalize() {
    mLeft.end();
    mRight.end();
    DialogControllerBase::finalize();
}

}  // namespace mobile
