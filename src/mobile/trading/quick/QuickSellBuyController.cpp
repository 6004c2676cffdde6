/*
 * Runs a single market order from a list row: it shows the live rate of one offer, checks the
 * amount, sends the order and closes the editor on success. Account and symbol are fixed when the
 * fields are created, so a change of account or the loss of the offer abandons the editor instead
 * of updating it. Row events, list updates and command results can all arrive late; a null
 * mControl marks the time after finalize.
 */
#include "mobile/trading/quick/QuickSellBuyController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/forms/StaticSelectionControllers.h"
#include "mobile/trading/quick/QuickSellBuyControl.h"
#include "model/commands/Parties.h"
#include "model/tables/Table.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/fields/amounts/AmountComboController.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/RateFormatter.h"
#include "ui/lists/OldPrices.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TableTrust.h"
#include "ui/trading/TradingConfig.h"

namespace mobile {

QuickSellBuyController::QuickSellBuyController(model::RowRef offer, bool isBuy, ViewConfig& viewConfig,
                                               std::shared_ptr<ui::DialogEnvironment> environment)
    : CommandController(std::move(environment)), mOffer(std::move(offer)), mIsBuy(isBuy), mViewConfig(viewConfig) {}

void QuickSellBuyController::initialize() {
    BaseController::initialize();
    // The fields come first, because Submit reads mAmount, mAccount and mSymbol.
    createFields();
    using config::ViewResourceId;
    mControl->sideLabel->setText(base::localizedText(mIsBuy ? ViewResourceId::LbBuy : ViewResourceId::LbSell));
    mControl->sideLabel->setStyleName(mIsBuy ? "labelQuickBuy" : "labelQuickSell");
    mControl->symbolLabel->setText(mOffer->getString("currency"));
    update();
    mSubscriptions += mControl->submitButton->subscribe(stage::click, [this](base::Event&) { submit(); });
    // Cancel only closes and doesn't set mAbandoned, so the editor remains usable if the list
    // keeps it open.
    mSubscriptions += mControl->cancelButton->subscribe(stage::click, [this](base::Event&) { mControl->close(); });
    mSubscriptions += mViewConfig.subscribe(ViewConfig::EVENT_ACCOUNT_CHANGE, [this](base::Event&) { abandon(); });
    // The list passes changes on only once a second, but the rate that is sent must be the one that is shown.
    mSubscriptions += mOffer->table().rows().subscribe(*this);
}

void QuickSellBuyController::createFields() {
    auto& model = environment().session()->dataModel();
    mSymbol = std::make_shared<StaticSymbolSelectionController>(model);
    mSymbol->setRow(mOffer);
    mSymbol->initialize();
    mAccount = std::make_shared<StaticAccountSelectionController>(model);
    // The account is read once. Later selections are not followed, which is why
    // EVENT_ACCOUNT_CHANGE abandons the editor.
    mAccount->setAccountId(mViewConfig.selectedAccountId());
    mAccount->initialize();
    mAmount = std::make_shared<ui::AmountComboController>(mControl->amountCombo, model, mViewConfig.amountFormatter,
                                                          mAccount, mSymbol);
    mAmount->initialize();
    const auto& formatter = mAmount->amountFormatter();
    if (formatter.amountMode() == ui::AmountMode::PointTrade) mControl->unitLabel->setText(formatter.amountLabel());
}

void QuickSellBuyController::finalize() {
    // An editor can be dropped before bindToList has initialized its controller. The fields are
    // then still null, and the calls below would fail.
    if (!isInitialized()) return;
    leaveCommand();
    mSubscriptions.clear();
    // The amount goes first, because it was built on the account and the symbol.
    mAmount->finalize();
    mAccount->finalize();
    mSymbol->finalize();
    mControl = nullptr;
    BaseController::finalize();
}

// ---- the instrument

double QuickSellBuyController::rate() const { return mOffer->getNumber(mIsBuy ? "buy" : "sell"); }

void QuickSellBuyController::update() {
    // The list can still ask for an update through setData before the control is set or after
    // finalize.
    if (!mControl) return;
    mControl->rateLabel->setText(
        environment().rateFormatter()->format(rate(), mOffer->ratePrecision(), mOffer->getNumber("pipFraction")));
    mControl->rateLabel->setAlpha(mOffer->hasOldPrices() ? ui::oldPriceAlpha : 1);
}

void QuickSellBuyController::onRowUpdate(const model::RowRef& row) {
    // The subscription covers the whole table, so rows of other offers arrive here as well.
    if (row == mOffer) update();
}

void QuickSellBuyController::onRowRemoved(const model::RowRef& row) {
    if (row != mOffer) return;
    // The message explains a closing that the trader didn't cause. It is left out while an order
    // is pending and after a failed one, of which the trader has already been told.
    if (!isCommandProcessing() && !mFailed && ui::isReconnecting(*environment().session()))
        environment().alerts().information(base::localizedText("MsgPageClosedByReconnect"));
    abandon();
}

// The list may refuse to close the editor at once, so Submit is disabled as well.
void QuickSellBuyController::abandon() {
    // Remembered because the editor may outlive close. If an order is pending, its completion
    // enables the controls again, and onCompleted then uses this flag to disable Submit and close
    // once more.
    mAbandoned = true;
    mControl->submitButton->setEnabled(false);
    mControl->close();
}

// ---- the order

void QuickSellBuyController::submit() {
    // Checked before anything changes, so after an error the editor is still enabled and the
    // trader can correct the amount.
    if (const auto result = mAmount->validate(); result.isError)
        return environment().alerts().error(result.errorMessage);
    model::Parties::instance().originatorWindow = "LST";
    mControl->setProcessing(true);
    // A new attempt clears the earlier failure, which would otherwise suppress the message in
    // onRowRemoved.
    mFailed = false;
    Analytics::instance().logEvent(TrackedEvent::SelectSymbolQuickBuySell,
                                   {{TrackedParameter::Side, mIsBuy ? "buy" : "sell"}});
    const auto& profile = environment().config().defaults().getProfile(ui::DefaultSettingsProfile::OpenTrade);
    // rate() reads the same row and column as the label: "buy" for a buy order, "sell" for a sell
    // order.
    sendCommand({environment().platform()->commandFactory().openTrade(
        {.accountId = mAccount->accountId(),
         .symbol = mSymbol->symbol(),
         .side = mIsBuy ? model::MarketSide::BUY : model::MarketSide::SELL,
         .rate = rate(),
         .amount = mAmount->lots(),
         .marketRange = profile.atMarket,
         .execution = profile.orderType,
         .timeInForce = profile.timeInForce})});
}

void QuickSellBuyController::onCompleted(bool success) {
    // The result may come after finalize, when there is no control left to update.
    if (!mControl) return;
    mControl->setProcessing(false);
    mFailed = !success;
    // A failed order leaves the editor open for another try, unless it was abandoned meanwhile.
    // This must follow setProcessing(false), which would enable Submit again.
    if (success || mAbandoned) abandon();
}

}  // namespace mobile
