// The page on which indicators are chosen: a bar of groups, a search field and a list with check marks.
#pragma once

#include <memory>

#include "mobile/chart/indicators/pages/BasicWizardView.h"

namespace stage {
class ButtonBar;
class Label;
}  // namespace stage
namespace ui {
class CheckedList;
class FXEditBox;
}  // namespace ui

namespace mobile {

class SelectIndicatorView : public BasicWizardView {
public:
    SelectIndicatorView();

    void showFilterInput(bool show);  // also empties it
    void setNextEnabled(bool enabled) { setActionEnabled(enabled); }

    const std::shared_ptr<stage::ButtonBar> filterButtons;
    const std::shared_ptr<ui::FXEditBox> filterInput;
    const std::shared_ptr<ui::CheckedList> list;
    const std::shared_ptr<stage::Label> listLabel;  // in the middle of the page

protected:
    void updateDisplayList(double width, double height) override;

private:
    void createGroupButtons();
};

// Always has Cancel and Next.
class SelectIndicatorPhoneView final : public SelectIndicatorView {
public:
    SelectIndicatorPhoneView();

protected:
    void commitActionButtons() override {}
};

}  // namespace mobile
