// The page that lists the indicators of a chart, under a switch that shows or hides them all.
#pragma once

#include <memory>

#include "mobile/lists/EditableListViewBase.h"

namespace stage {
class Label;
}
namespace ui {
class DialogActionGroup;
}

namespace mobile {

class ChartMenuToggleItemRenderer;

// Its Add button raises WizardEvent::ADD.
class IndicatorInstanceView : public EditableListViewBase {
public:
    IndicatorInstanceView();

    const std::shared_ptr<ChartMenuToggleItemRenderer> showIndicatorsToggle;

protected:
    void createChildren() override;
    void layoutListControl(double width, double height) override;

private:
    const std::shared_ptr<stage::Label> mListCaption;
};

// Adds a Back button (WizardEvent::BACK) and, while a row is ticked, a Delete bar (EditModeEvent::DELETE_ITEM).
class IndicatorInstancePhoneView final : public IndicatorInstanceView {
public:
    IndicatorInstancePhoneView();

protected:
    void createChildren() override;
    void layoutListControl(double width, double height) override;
    void onBackKey(base::Event& event) override;

private:
    const std::shared_ptr<ui::DialogActionGroup> mDeleteBar;
};

}  // namespace mobile
