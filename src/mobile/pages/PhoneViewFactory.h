// The screens of the phone: dialogs are whole pages that slide up from the bottom.
#pragma once

#include "mobile/pages/ViewFactoryBase.h"

namespace mobile {

class PhoneViewFactory final : public ViewFactoryBase {
public:
    using ViewFactoryBase::ViewFactoryBase;

    void showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                    stage::ViewNavigator* navigator = nullptr, Transition open = {},
                    Transition close = {}) override;
    Transition openDialogTransition() const override;
    Transition closeDialogTransition() const override;

    Made<ViewControllerBase> settings() override;
};

}  // namespace mobile
