// The phone's list of drawings: Back in the action bar, and Delete beneath the list while a row is ticked.
#pragma once

#include "mobile/chart/properties/ElementInstanceView.h"
#include "ui/controls/views/DialogActionGroup.h"

namespace mobile {

class PhoneElementInstanceView final : public ElementInstanceView {
public:
    PhoneElementInstanceView();

protected:
    void createChildren() override;
    void commitProperties() override;
    void layoutListControl(double width, double height) override;

private:
    const std::shared_ptr<ui::DialogActionGroup> mActionGroup = stage::make<ui::DialogActionGroup>();
};

}  // namespace mobile
