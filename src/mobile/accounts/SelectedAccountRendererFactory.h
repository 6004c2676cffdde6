// Creates the row of figures in an account bar: one renderer for all accounts, and a controller for each account.
#pragma once

#include "mobile/accounts/AccountRowControllerFactory.h"
#include "mobile/accounts/IItemRendererFactory.h"

namespace stage {
class Component;
}

namespace mobile {

class AccountBarRenderer;

class SelectedAccountRendererFactory final : public IItemRendererFactory {
public:
    SelectedAccountRendererFactory(stage::Component& view, const AccountRowControllerFactory& rowControllers,
                                   bool hasMaintenanceMargin)
        : mView(view), mRowControllers(rowControllers), mHasMaintenanceMargin(hasMaintenanceMargin) {}
    ~SelectedAccountRendererFactory() override;

    std::shared_ptr<stage::ItemRenderer> createInstance(const base::ItemRef& account) override;
    // Null before the first account.
    const std::shared_ptr<AccountBarRenderer>& renderer() const { return mRenderer; }

    void clear();  // the renderer shows nothing from now on
    void activate();
    void deactivate();

private:
    stage::Component& mView;
    const AccountRowControllerFactory mRowControllers;
    const bool mHasMaintenanceMargin;
    std::shared_ptr<AccountBarRenderer> mRenderer;
    std::shared_ptr<AccountRowController> mController;  // of the account that is shown
};

}  // namespace mobile
