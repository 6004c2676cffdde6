// The screens of the phone: dialogs are whole pages that slide up from the bottom.
#pragma once

#include "mobile/screens/ViewFactoryBase.h"

namespace mobile {

// Adds what is particular to the phone: the transitions of dialogs, and the operations that take
// arguments or have side effects.
class PhoneViewFactory final : public ViewFactoryBase {
public:
    PhoneViewFactory(stage::ViewNavigator& navigator, const ScreenRegistry& screens);

    // Default arguments come from the static type at the call, so these must equal those of
    // IViewFactory, or the same call would act differently through the interface.
    void showDialog(const std::shared_ptr<ui::IFXDialogController>& controller,
                    stage::ViewNavigator* navigator = nullptr, Transition open = {},
                    Transition close = {}) override;
    Transition openDialogTransition() const override;
    Transition closeDialogTransition() const override;

    Made<ViewControllerBase> loginRates(bool forward = true) override;
    Made<ViewControllerBase> settings() override;
    Made<WebPageViewController> webView(bool replace = false) override;
    Made<SingleSelectionListViewController> listSelection(stage::ViewNavigator* navigator = nullptr) override;
};

}  // namespace mobile
