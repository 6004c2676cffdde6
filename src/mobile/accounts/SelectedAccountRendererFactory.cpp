/*
 * Keeps one renderer on screen and swaps the controller that feeds it: createInstance() finalizes
 * the old controller, then gives a new one its renderer, view and row before initialize().
 */
#include "mobile/accounts/SelectedAccountRendererFactory.h"

#include "mobile/accounts/AccountBarRenderer.h"
#include "mobile/accounts/AccountRowController.h"
#include "model/rows/Row.h"

namespace mobile {

SelectedAccountRendererFactory::~SelectedAccountRendererFactory() { clear(); }

std::shared_ptr<stage::ItemRenderer> SelectedAccountRendererFactory::createInstance(const base::ItemRef& account) {
    if (!mRenderer) mRenderer = stage::make<AccountBarRenderer>(mHasMaintenanceMargin);
    // Both controllers share the renderer, so the old one must finish before the new one is
    // attached.
    clear();
    mController = mRowControllers.newInstance();
    mController->setRenderer(mRenderer);
    mController->setView(mView);
    mController->setRow(std::dynamic_pointer_cast<model::Row>(account));
    mController->initialize();
    mRenderer->update();  // it may show what the account was when its screen was left
    return mRenderer;
}

void SelectedAccountRendererFactory::clear() {
    // mController is already null while finalize() runs, so a repeated clear() does nothing.
    if (const auto controller = std::exchange(mController, nullptr)) controller->finalize();
}

void SelectedAccountRendererFactory::activate() {
    if (mController) mController->activate();
}

void SelectedAccountRendererFactory::deactivate() {
    if (mController) mController->deactivate();
}

}  // namespace mobile
