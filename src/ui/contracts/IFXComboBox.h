// A field of a dialog that offers a list to pick from, and may take a typed text as well.
#pragma once

#include <memory>

#include "base/Item.h"
#include "ui/contracts/IFXControl.h"

namespace base {
class ObservableList;
}

namespace ui {

class IFXComboBox : public IFXControl {
public:
    // Entries have a "label" that is shown and "data" that the logic reads back.
    virtual std::shared_ptr<base::ObservableList> items() const = 0;
    virtual void setItems(std::shared_ptr<base::ObservableList> items) = 0;
    virtual base::ItemRef selectedItem() const = 0;  // null while it holds a typed text
    virtual void setSelectedItem(base::ItemRef item) = 0;
    virtual std::string text() const = 0;
    virtual void setText(std::string text) = 0;

    virtual int visibleCount() const = 0;  // rows of the open list; a view may ignore it
    virtual void setVisibleCount(int count) = 0;
};

}  // namespace ui
