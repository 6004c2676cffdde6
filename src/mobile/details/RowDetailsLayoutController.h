// The behaviour that differs between the details pages of the phone and of the tablet. The page's controller
// creates one when its view is bound and destroys it when the view is released.
#pragma once

#include "ui/contracts/BaseController.h"

namespace mobile {

class RowDetailsView;
class RowDetailsViewController;

class RowDetailsLayoutController : public ui::BaseController {
public:
    explicit RowDetailsLayoutController(RowDetailsViewController& viewController) : mController(viewController) {}

    virtual void loadSettings() {}

protected:
    RowDetailsViewController& viewController() const { return mController; }  // which owns it
    RowDetailsView& view() const;

private:
    RowDetailsViewController& mController;
};

}  // namespace mobile
