// A list controller with one selected item.
#pragma once

#include "base/Item.h"
#include "mobile/screens/IFXMobileController.h"

namespace mobile {

class IFXItemListController : public virtual IFXMobileController {
public:
    virtual base::ItemRef selectedItem() const = 0;
    virtual void setSelectedItem(base::ItemRef item) = 0;
};

}  // namespace mobile
