// Shows the calendar events of a tapped bar in a callout. A touch elsewhere, a resize of the window and the
// destruction of this object close it, which finalizes the dialog's controller.
#pragma once

#include "stage/controls/DropDownController.h"

namespace ui {
class IFXDialogController;
}

namespace mobile {

class NewsIndicatorEventsCallout;

class NewsIndicatorEventsCalloutController {
public:
    explicit NewsIndicatorEventsCalloutController(stage::Component& anchor);  // which must outlive it

    void open(const ui::IFXDialogController& dialogController);  // ignored while a callout is open

private:
    std::shared_ptr<stage::Component> openCallout();

    stage::Component& mAnchor;
    std::weak_ptr<NewsIndicatorEventsCallout> mCallout;
    stage::DropDownController mDropDown;
};

}  // namespace mobile
