/*
 * Gives the shared dealer logic of the base class its dialogs, alerts and parent view in this
 * application, and carries held orders from one session to the next. onLeavingSession() stores
 * them under the trader's ID, and the next processor takes them out in a task that its constructor
 * puts on the loop. Because the key comes from the last login, another trader's session does not
 * receive them.
 */
#include "mobile/trading/dealer/DealerInterventionProcessor.h"

#include <map>

#include "base/Context.h"
#include "base/LocalizedText.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/dealer/AcceptOrderDialogController.h"
#include "stage/CoverEvents.h"
#include "stage/Stage.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"

namespace mobile {

namespace {

// Orders that the dealer still held when a session ended, by `LoggedInSession::traderId`.
struct OrdersLeftBehind {
    std::map<std::string, std::vector<ui::HeldOrder>> byTrader;
};

// The first access for a trader creates an empty list, so callers need no check. The constructor's
// task swaps the list for an empty one, so the same orders are not resumed twice.
std::vector<ui::HeldOrder>& leftBehind() {
    const auto trader = TradingApplication::instance().lastLogin().traderId();
    return base::Context::current().get<OrdersLeftBehind>().byTrader[trader];
}

}  // namespace

// No dialog is shown while a native page covers the application.
DealerInterventionProcessor::DealerInterventionProcessor(std::shared_ptr<net::ITradingSession> session)
    : DealerInterventionProcessorBase(std::move(session), viewFactory().environment()->outcomes()),
      mUncovered(application().view().stage()->subscribe(stage::uncovered, [this](auto&) { update(); })),
      mStart(
          ports().loop.after(std::chrono::milliseconds(0), [this] { resume(std::exchange(leftBehind(), {})); })) {}

void DealerInterventionProcessor::onLeavingSession() {
    // The orders are added to the list, not put in its place: some may still wait there if this
    // session ends before its start task has run.
    auto& orders = leftBehind();
    for (auto& each : heldOrders()) orders.push_back(std::move(each));
    std::string symbols;
    // The alert names a symbol once: two orders in EUR/USD and one in USD/JPY give "EUR/USD,
    // USD/JPY". Without orders the text stays empty and no alert appears.
    for (const auto& each : orders) {
        if (symbols.find(each.row->symbol) == symbols.npos)
            symbols += (symbols.empty() ? "" : ", ") + each.row->symbol;
    }
    if (!symbols.empty()) showInformationAlert(base::localizedText("MsgOrderStillHeld", {symbols}));
}

DealerInterventionProcessor* DealerInterventionProcessor::current() {
    return SessionScope::current().find<DealerInterventionProcessor>();
}

stage::DisplayObject* DealerInterventionProcessor::dialogParent() const { return &application().view(); }

std::shared_ptr<ui::WaitDealerAnswerDialogController> DealerInterventionProcessor::createWaitDialog() {
    return viewFactory().waitDealerAnswer();
}

std::shared_ptr<ui::AcceptOrderDialogControllerBase> DealerInterventionProcessor::createAcceptOrderDialog() {
    return viewFactory().acceptOrder();
}

void DealerInterventionProcessor::showInformationAlert(std::string text) {
    viewFactory().environment()->alerts().information(std::move(text));
}

}  // namespace mobile
