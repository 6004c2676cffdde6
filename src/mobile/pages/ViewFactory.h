// The screens of the tablet: most dialogs are windows over the main screen.
#pragma once

#include "mobile/pages/ViewFactoryBase.h"

namespace mobile {

class ViewFactory final : public ViewFactoryBase {
public:
    using ViewFactoryBase::ViewFactoryBase;

    // Dialog pages play the default transitions of their navigator.
    Transition openDialogTransition() const override { return nullptr; }
    Transition closeDialogTransition() const override { return nullptr; }

    Made<ViewControllerBase> settings() override { return make(Screen::settings); }
};

}  // namespace mobile
