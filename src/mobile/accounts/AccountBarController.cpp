/*
 * Keeps a drop-down bar in step with the account id in the view config. A pick in the bar writes
 * its id to the config; a group change there or a status update of the session looks the id up
 * again and refills the bar. The config thus holds the choice, and the bar is a view of it.
 */
#include "mobile/accounts/AccountBarController.h"

#include "mobile/accounts/DropDownBar.h"
#include "mobile/accounts/SelectedAccountRendererFactory.h"
#include "mobile/shell/ApplicationActivity.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {

AccountBarController::AccountBarController(stage::Component& view, std::shared_ptr<DropDownBar> bar,
                                           std::shared_ptr<net::ITradingSession> session, ViewConfig& viewConfig,
                                           const AccountRowControllerFactory& rowControllers)
    : mBar(std::move(bar)),
      mSession(std::move(session)),
      mViewConfig(viewConfig),
      mRenderers(std::make_shared<SelectedAccountRendererFactory>(view, rowControllers,
                                                                  application().hasMaintenanceMargin())) {}

AccountBarController::~AccountBarController() = default;

void AccountBarController::initialize() {
    BaseController::initialize();
    mBar->setTopRendererFactory(mRenderers);
    // Fills the bar before subscribing to its changes, so this first fill does not write back to
    // the config.
    showSelectedAccount();
    mSelection = mBar->subscribe(stage::change, [this](base::Event&) {
        // The selection is null when the account was not found; the stored id is then left as it
        // is.
        if (const auto& account = mBar->selectedItem())
            mViewConfig.setSelectedAccountId(account->get("accountId").toText());
    });
    mGroup = mViewConfig.subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) { showSelectedAccount(); });
    mStatus = mSession->subscribe(net::statusUpdate, [this](base::Event&) { showSelectedAccount(); });
}

void AccountBarController::finalize() {
    // The subscriptions end first, so emptying the bar below cannot reach the config or refill the
    // bar.
    for (auto* subscription : {&mSelection, &mGroup, &mStatus}) subscription->end();
    mRenderers->clear();
    mBar->setDataProvider(nullptr);
    BaseController::finalize();
}

void AccountBarController::activate() { mRenderers->activate(); }
// Beside the open account menu the bar is still in view, so only the background stops it.
void AccountBarController::deactivate() {
    if (!application().activity().isActive()) mRenderers->deactivate();
}

// The bar gets a new list of one row, or an empty list and a null selection if no row has the
// stored id.
void AccountBarController::showSelectedAccount() {
    const auto account = mSession->dataModel().accounts()->findRow("accountId", mViewConfig.selectedAccountId());
    auto accounts = std::make_shared<base::ObservableList>();
    if (account) accounts->add(account);
    mBar->setSelectedItem(account);
    mBar->setDataProvider(std::move(accounts));
}

}  // namespace mobile
