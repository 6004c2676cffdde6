// The controller of a list of items. It raises FXGridEvent::CLICK when the trader taps one.
#pragma once

#include <memory>

#include "base/ObservableList.h"
#include "ui/contracts/IFXController.h"

namespace ui {

class IGridController : public virtual IFXController {
public:
    virtual void setDataProvider(std::shared_ptr<base::ObservableList> items) = 0;  // null empties the list
};

}  // namespace ui
