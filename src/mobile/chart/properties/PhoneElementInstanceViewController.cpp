/*
 * Connects Back, the back key and Delete to the page, between the base class's `initialize` and
 * `finalize`.
 */
#include "mobile/chart/properties/PhoneElementInstanceViewController.h"

#include "mobile/screens/IViewFactory.h"
#include "stage/controls/Button.h"
#include "stage/navigation/View.h"

namespace mobile {

void PhoneElementInstanceViewController::initialize() {
    ElementInstanceViewController::initialize();
    mSubscriptions += get<stage::Button>("backButton")->subscribe(stage::click, [this](base::Event&) { back(); });
    mSubscriptions += view()->subscribe(stage::backKey, [this](base::Event&) { back(); });
    mSubscriptions +=
        get<stage::Button>("deleteButton")->subscribe(stage::click, [this](base::Event&) { removeSelected(); });
    // Has to follow the base class, which fills the list. Deleting the last row later does not
    // close the page.
    if (isEmpty()) back();
}

void PhoneElementInstanceViewController::finalize() {
    mSubscriptions.clear();
    ElementInstanceViewController::finalize();
}

void PhoneElementInstanceViewController::back() {
    // A second press must not pop another page. The flag is not cleared again, so one controller
    // goes back once.
    if (mBackHandled || isEditingElement()) return;
    mBackHandled = true;
    popView(viewFactory().popPageTransition());
}

}  // namespace mobile
