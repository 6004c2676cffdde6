// The controller of a screen about one item, such as a row or an article.
#pragma once

#include "base/Item.h"
#include "mobile/screens/IFXViewController.h"

namespace mobile {

class IFXItemViewController : public virtual IFXViewController {
public:
    virtual base::ItemRef item() const = 0;
    virtual void setItem(base::ItemRef item) = 0;
};

}  // namespace mobile
