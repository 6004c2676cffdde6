// A titled panel around a grid, with an optional row of buttons.
#pragma once

#include <string>

#include "stage/SkinnableComponent.h"
#include "stage/controls/Button.h"
#include "stage/text/Label.h"
#include "ui/lists/ButtonList.h"
#include "ui/lists/MobileDataGrid.h"

namespace ui {

// The title bar of the widget. Its texts live here and not in the parts, so they can be set before
// the skin has supplied a label or button.
class DataGridWidgetHeader final : public stage::SkinnableComponent {
public:
    DataGridWidgetHeader() { addStyleType("DataGridWidgetHeader"); }

    const std::string& text() const { return mText; }
    void setText(std::string text);
    const std::string& buttonText() const { return mButtonText; }
    void setButtonText(std::string text);

protected:
    void partAdded(const stage::SkinPartBase& part) override;

private:
    stage::SkinPart<stage::Label> mLabel{*this, "label", stage::Required};
    // A skin may leave the button out; the button text is then stored without being shown.
    stage::SkinPart<stage::Button> mControlButton{*this, "controlButton", stage::Optional};
    std::string mText, mButtonText;
};

// Holds the grid, the buttons and the header as parts that the skin supplies, and forwards both
// texts to the header.
class DataGridWidget : public stage::SkinnableComponent {
public:
    DataGridWidget() { addStyleType("DataGridWidget"); }

    // Null until the skin has supplied the grid.
    MobileDataGrid* grid() const { return mGrid.get(); }
    // May stay null for good, since the part is optional, so callers must check it.
    ButtonList* buttons() const { return mButtons.get(); }
    const std::string& headerText() const { return mHeaderText; }
    void setHeaderText(std::string text);
    const std::string& buttonText() const { return mButtonText; }
    void setButtonText(std::string text);

protected:
    void partAdded(const stage::SkinPartBase& part) override;

private:
    stage::SkinPart<MobileDataGrid> mGrid{*this, "grid", stage::Required};
    stage::SkinPart<ButtonList> mButtons{*this, "buttons", stage::Optional};
    stage::SkinPart<DataGridWidgetHeader> mHeader{*this, "header", stage::Optional};
    // Kept apart from the header's own copies, because the header may come later or not at all.
    std::string mHeaderText, mButtonText;
};

}  // namespace ui
