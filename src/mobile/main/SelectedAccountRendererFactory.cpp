#include "mobile/main/SelectedAccountRendererFactory.h"

#include "mobile/main/AccountBarRenderer.h"
#include "mobile/main/AccountRowController.h"
#include "model/Row.h"

namespace mobile {

SelectedAccountRendererFactory::~SelectedAccountRendererFactory() { clear(); }

std::shared_ptr<stage::ItemRenderer> SelectedAccountRendererFactory::createInstance(const base::ItemRef& account) {
    if (!mRenderer) mRenderer = stage::make<AccountBarRenderer>();
    clear();
    const auto before = mController;  // until the renderer has other settings
    mController = mRowControllers.newInstance();
    mController->setRenderer(mRenderer);
    mController->setView(mView);
    mController->setRow(std::dynamic_pointer_cast<model::Row>(account));
    mController->initialize();
    mFollowing = true;
    return mRenderer;
}

void SelectedAccountRendererFactory::clear() {
    if (std::exchange(mFollowing, false)) mController->finalize();
}

void SelectedAccountRendererFactory::activate() {
    if (mFollowing) mController->activate();
}

void SelectedAccountRendererFactory::deactivate() {
    if (mFollowing) mController->deactivate();
}

}  // namespace mobile
