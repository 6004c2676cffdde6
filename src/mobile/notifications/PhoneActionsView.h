// The Alerts tab of the phone: the list of alerts, and below it a button that clears them.
#pragma once

#include <memory>

#include "mobile/pages/TradingViewBase.h"
#include "stage/controls/List.h"
#include "ui/controls/views/DialogActionGroup.h"

namespace mobile {

class PhoneActionsView final : public TradingViewBase {
public:
    PhoneActionsView();

protected:
    void createChildren() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    const std::shared_ptr<stage::List> mActionsList = stage::make<stage::List>();
    const std::shared_ptr<ui::DialogActionGroup> mActionGroup = stage::make<ui::DialogActionGroup>();
};

}  // namespace mobile
