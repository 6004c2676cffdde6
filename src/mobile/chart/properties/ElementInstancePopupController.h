// The list of drawings in a popup of the tablet. A drawing's page opens inside it; Done applies that page and
// closes the popup.
#pragma once

#include "base/Subscriptions.h"
#include "mobile/chart/properties/ElementInstanceViewController.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class ElementInstancePopupController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    ElementInstancePopupController() : DialogControllerBase("submitButton") {}

    ElementInstanceViewController& list() const { return *mElementsViewController; }  // give it its chart first

protected:
    void initialize() override;
    void finalize() override;
    void onOK() override;

private:
    stage::ViewNavigator& navigator() const;
    void updateDeleteButton();

    const std::shared_ptr<ElementInstanceViewController> mElementsViewController =
        std::make_shared<ElementInstanceViewController>();
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
