// A row of a checked list that shows a number, and a field for it while its item is in edit mode.
//
// Items have "value", "precision", "label" and "editMode". Each keystroke and step writes "value" and "label". The
// precision is the least number of decimals; a value that has more is shown with them.
#pragma once

#include "base/Subscriptions.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/format/INumberValueFormatter.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

class NumberValueItemRenderer final : public ui::CheckedListItemRenderer, private ui::INumberValueFormatter {
public:
    // Bubbles from the row: a double tap has put its item into edit mode.
    static constexpr base::EventType<base::Event> EDIT{"rendererEdit"};

    NumberValueItemRenderer();

    static std::string textOf(double value, int precision);  // the label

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
    int leastDecimals() const { return data() ? data()->get("precision").toInt() : 0; }
    std::string formatNumber(double value, int) override { return textOf(value, leastDecimals()); }
    double parseNumber(std::string_view text) override;

    const std::shared_ptr<ui::FXNumberEditBox> mEdit = stage::make<ui::FXNumberEditBox>();
    bool mDataChanged = false;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
