// Makes the row of figures in an account bar: one renderer for all accounts, and for each account a controller that
// paints it.
#pragma once

#include "mobile/main/AccountRowControllerFactory.h"
#include "mobile/main/IItemRendererFactory.h"

namespace stage {
class Component;
}

namespace mobile {

class AccountBarRenderer;

class SelectedAccountRendererFactory final : public IItemRendererFactory {
public:
    SelectedAccountRendererFactory(stage::Component& view, const AccountRowControllerFactory& rowControllers)
        : mView(view), mRowControllers(rowControllers) {}
    ~SelectedAccountRendererFactory() override;

    std::shared_ptr<stage::ItemRenderer> createInstance(const base::ItemRef& account) override;
    const std::shared_ptr<AccountBarRenderer>& renderer() const {
        return mRenderer;
    }  // null before the first account

    // The figures stay as they are from now on.
    void clear();
    void activate();
    void deactivate();

private:
    stage::Component& mView;
    const AccountRowControllerFactory mRowControllers;
    std::shared_ptr<AccountBarRenderer> mRenderer;
    std::shared_ptr<AccountRowController>
        mController;  // the renderer stands on its settings, also when it has ended
    bool mFollowing = false;
};

}  // namespace mobile
