/*
 * Puts the shared spinner into the popup as its content and a row with the Done button into its
 * action area. A click on the button and Enter both dispatch "complete", and the popup keeps no
 * date of its own: selectedDate() asks the spinner each time.
 */
#include "ui/controls/pickers/PhoneDatePickerPopup.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/Events.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"
#include "stage/layouts/HorizontalLayout.h"
#include "ui/contracts/IFXDialogController.h"

namespace ui {

PhoneDatePickerPopup::PhoneDatePickerPopup(std::shared_ptr<DateSpinnerEx> spinner)
    : mSpinner(std::move(spinner)), mDone(stage::make<stage::Button>()) {
    setContent(mSpinner);
    const auto& done = mDone;
    done->setId("doneButton");
    done->setStyleName("primary");
    // The button is the row's only child, so it takes the full width there.
    done->setPercentWidth(100);
    done->setLabel(base::localizedText(config::ViewResourceId::BtnDone));
    done->keep(done->subscribe(stage::click, [this](stage::PointerEvent&) { dispatch(base::Event(complete)); }));
    keep(subscribe(stage::keyDown, [this](stage::KeyEvent& event) {  // on a wheel
        if (event.key == stage::Key::enter) dispatch(base::Event(complete));
    }));

    auto row = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setPadding({measures().actionPadding, 0, measures().actionPadding, 0});
    layout->setVerticalAlign(stage::Align::center);
    row->setLayout(layout);
    row->addChild(done);
    setActionContent(row);
}

// Needs the popup to be on a stage already, since stage() is used without a check.
void PhoneDatePickerPopup::focusDoneButton() { stage()->focus().setFocus(mDone.get()); }

}  // namespace ui
