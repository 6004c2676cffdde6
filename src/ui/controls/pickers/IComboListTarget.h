// The owner of a popup list: a combo box, or an object that acts as one while the list is open.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>

#include "base/Item.h"
#include "base/drawing/Geometry.h"
#include "stage/styles/Factory.h"

namespace base {
class ObservableList;
}

namespace ui {

class IComboListTarget {
public:
    using ItemText = std::function<std::string(const base::ItemRef&)>;

    virtual ~IComboListTarget() = default;

    virtual std::string caption() const = 0;  // for lists that have a title
    virtual std::shared_ptr<base::ObservableList> items() const = 0;
    virtual ItemText itemLabelFunction() const = 0;  // none: the item's "label"
    virtual base::ItemRef selectedItem() const = 0;
    virtual void setSelectedItem(base::ItemRef item) = 0;
    virtual void pick(base::ItemRef item) { setSelectedItem(std::move(item)); }  // by the trader, in the list
    virtual int maxVisibleRowCount() const = 0;                                  // more of them scroll
    virtual bool useVirtualLayout() const = 0;                                   // rows for what is in view only
    virtual void closeList() = 0;  // called by the list for every way of closing it

    virtual stage::Component* ownerControl() const = 0;
    // The point in the owner at which the list was opened.
    virtual std::optional<base::Point> lastLocationInOwner() const = 0;
    virtual stage::Factory listItemRenderer() const = 0;  // none: ComboListItemRenderer
};

}  // namespace ui
