// A combo box that the logic of a dialog can drive.
#pragma once

#include "ui/contracts/IFXComboBox.h"
#include "ui/controls/FXControl.h"
#include "ui/controls/pickers/MobileComboBox.h"

namespace ui {

// Lets dialog logic reach a MobileComboBox through the IFXComboBox contract, by passing items,
// selection and text straight on. The calls name their class because a plain items() or setText()
// would find the override itself and recurse without end. The visible count and the focus are
// fixed answers, not state.
class FXComboBox : public FXControl<MobileComboBox, IFXComboBox> {
public:
    std::shared_ptr<base::ObservableList> items() const override { return MobileComboBox::items(); }
    void setItems(std::shared_ptr<base::ObservableList> items) override {
        MobileComboBox::setItems(std::move(items));
    }
    base::ItemRef selectedItem() const override { return MobileComboBox::selectedItem(); }
    void setSelectedItem(base::ItemRef item) override { MobileComboBox::setSelectedItem(std::move(item)); }
    std::string text() const override { return MobileComboBox::text(); }
    void setText(std::string text) override { MobileComboBox::setText(std::move(text)); }
    int visibleCount() const override { return 0; }  // its list decides that
    void setVisibleCount(int) override {}
    bool isFocused() const override { return false; }
};

}  // namespace ui
