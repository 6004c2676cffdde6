// A row of a checked list that shows a number, and a field for it while its item is in edit mode.
//
// Items have "value", "precision", "label" and "editMode". Each keystroke and step writes "value" and "label".
#pragma once

#include "base/Subscriptions.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

class NumberValueItemRenderer final : public ui::CheckedListItemRenderer {
public:
    // Bubbles from the row: a double tap has put its item into edit mode.
    static constexpr base::EventType<base::Event> EDIT{"rendererEdit"};

    NumberValueItemRenderer();

    void setData(base::ItemRef data) override;
    bool canChangeSelection() const override { return !isEditing(); }

protected:
    void createChildren() override;
    void commitProperties() override;
    void updateDisplayList(double width, double height) override;

private:
    bool isEditing() const { return data() && data()->get("editMode").toBoolean(); }
    void onDoubleTap(stage::PointerEvent& tap);
    void onEditChange();

    const std::shared_ptr<ui::FXNumberEditBox> mEdit = stage::make<ui::FXNumberEditBox>();
    std::string mUneditedText;
    bool mDataChanged = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
