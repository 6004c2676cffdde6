#include "mobile/shell/SymbolsInUse.h"

#include "base/Loop.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "ui/dialogs/subscriptions/SymbolSubscriptionController.h"
#include "ui/trading/TableTrust.h"

namespace mobile {

SymbolsInUse::SymbolsInUse(std::shared_ptr<net::ITradingSession> session,
                           std::shared_ptr<net::ITradingPlatform> platform)
    : mSession(std::move(session)), mPlatform(std::move(platform)) {
    if (mSession->userKind() != model::UserKind::Trader) return;  // others cannot change subscriptions
    const auto& model = mSession->dataModel();
    for (auto* table : {model.openPositions(), model.orders()}) {
        mEvents += table->rows().subscribe(*this);
        mEvents += table->subscribe(model::tableStatusChange, [this](auto&) { checkLater(); });
    }
    mEvents += mSession->subscribe(net::statusUpdate, [this](auto&) { checkLater(); });
    checkLater();
}

void SymbolsInUse::checkLater() {
    if (!mCheck) mCheck = mSession->dataModel().loop().after(ui::serverUpdateDuration, [this] { check(); });
}

void SymbolsInUse::check() {
    mCheck.end();
    const auto& model = mSession->dataModel();
    if (!ui::isTableCurrent(*mSession, *model.openPositions()) || !addNewSymbols()) return;
    ui::SymbolSubscriptionController::Requests requests;
    const auto bunch =
        ui::SymbolSubscriptionController(mSession->dataModel()).apply(mPlatform->commandFactory(), requests);
    if (bunch->commandCount() == 0) return;
    mEvents +=
        bunch->addStatusListener(model::CommandStatus::COMPLETED, [this](auto&) { reloadLeverageProfiles(); });
    mSession->sendBunch(bunch);
}

// True if there are any.
bool SymbolsInUse::addNewSymbols() {
    const auto& model = mSession->dataModel();
    bool found = false;
    for (const auto* table : {model.openPositions(), model.orders()}) {
        for (const auto& row : table->rows().all()) {
            const auto offer = row->getObject("offer").object<model::Row>();
            if (!offer || offer->getInt("subscriptionType") == model::SymbolSubscriptionType::Subscribed) continue;
            found |= mRequested.insert(offer->getString("currency")).second;
        }
    }
    return found;
}

// They have the margins of subscribed instruments only.
void SymbolsInUse::reloadLeverageProfiles() {
    if (const auto command = mPlatform->commandFactory().getLeverageProfiles()) mSession->sendCommand(command);
}

}  // namespace mobile
