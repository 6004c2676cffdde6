// Two buttons of which one is always selected: sell at the left, buy at the right. "change" is dispatched when a
// tap changes the selection.
#pragma once

#include "stage/SkinnableComponent.h"
#include "stage/controls/ToggleButton.h"
#include "ui/controls/FXControl.h"

namespace ui {

class ToggleRadioGroup : public FXControl<stage::SkinnableComponent> {
public:
    ToggleRadioGroup() { addStyleType("ToggleRadioGroup"); }

    bool isLeftSelected() const { return mLeftSelected; }
    void setLeftSelected(bool left);
    const std::string& leftLabel() const { return mLeftLabel; }
    void setLeftLabel(std::string label);
    const std::string& rightLabel() const { return mRightLabel; }
    void setRightLabel(std::string label);
    bool isFocused() const override { return false; }

protected:
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;

    stage::SkinPart<stage::ToggleButton> mLeftButton{*this, "leftButton", stage::Required};
    stage::SkinPart<stage::ToggleButton> mRightButton{*this, "rightButton", stage::Required};

private:
    void choose(bool left);
    void show();

    bool mLeftSelected = true;
    std::string mLeftLabel, mRightLabel;
    base::Subscription mLeftClick, mRightClick;
};

}  // namespace ui
