/*
 * Offers the commands for all positions of one symbol: to close them together, and then either to
 * close one side or to set net stop and limit orders. Which pair appears depends on whether
 * closing single positions is hidden for the account and offer. The pair is chosen when the
 * buttons are built; updateContent later renews texts and states but adds or removes no button.
 * The phone variant arranges the same three buttons in two rows, and tells the pairs apart by the
 * last id.
 */
#include "mobile/details/summary/SummaryDetailsViewController.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsPhoneLayoutController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/RowDescription.h"
#include "mobile/tables/summary/SummaryDetailsController.h"
#include "mobile/trading/close/CloseTradeSetDialogController.h"
#include "mobile/trading/stops/NetStopLimitDialogController.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"

namespace mobile {

using config::ViewResourceId;
using model::Feature;

namespace {

constexpr std::string_view closeAllCommand = "closeAllCmd", closeSellCommand = "closeSellCmd",
                           closeBuyCommand = "closeBuyCmd", netStopCommand = "netStop",
                           netLimitCommand = "netLimit";

// Links each close command to the mode its dialog opens in; executeCommand finds its way by this
// table, so a new close command needs an entry. The ids must differ, or one command would show two
// dialogs.
constexpr std::pair<std::string_view, CloseTradeSetDialogController::Mode> closeModes[] = {
    {closeAllCommand, CloseTradeSetDialogController::ModeCloseAll},
    {closeBuyCommand, CloseTradeSetDialogController::ModeCloseBuy},
    {closeSellCommand, CloseTradeSetDialogController::ModeCloseSell},
};

}  // namespace

SummaryDetailsViewController::SummaryDetailsViewController()
    : RowDetailsViewController(TradingViewId::DetailsSummary) {}

bool SummaryDetailsViewController::canChangeStopLimit(bool isStop) const {
    // Answered by the button itself, so it agrees with what the user sees, and needs no row.
    return detailsView().isControlButtonEnabled(isStop ? netStopCommand : netLimitCommand);
}

RowDetailsViewController::CommandButtons SummaryDetailsViewController::buildControlButtons() {
    CommandButtons buttons;
    if (!row()) return buttons;
    // Either feature is enough for closing everything, so the button can be enabled for an account
    // that may not close single positions.
    buttons.push_back({std::string(closeAllCommand),
                       isFeatureEnabled(Feature::NetClosePosition) || isFeatureEnabled(Feature::ClosePosition),
                       base::localizedText(ViewResourceId::BtnCloseAll)});
    const model::FeatureContext context(viewConfig().selectedAccountId(), row()->getInt("offerId"));
    // Hidden is not the same as disabled: a feature that is disabled but not hidden still brings
    // the two buttons for one side, and canClose turns them off. Only Hidden brings the net orders
    // instead.
    if (dataModel().properties().featureAccess()->check(Feature::ClosePosition, context) !=
        model::FeatureStatus::Hidden) {
        buttons.push_back({std::string(closeSellCommand), canClose("amountKSell"),
                           base::localizedText(ViewResourceId::BtnCloseSell)});
        buttons.push_back({std::string(closeBuyCommand), canClose("amountKBuy"),
                           base::localizedText(ViewResourceId::BtnCloseBuy)});
    } else {
        // Stop and limit share one feature, and it is asked once for both.
        const bool enabled = isFeatureEnabled(Feature::NetStopLimitOrders);
        buttons.push_back({std::string(netStopCommand), enabled, netStopText()});
        buttons.push_back({std::string(netLimitCommand), enabled, netLimitText()});
    }
    return buttons;
}

void SummaryDetailsViewController::updateContent() {
    RowDetailsViewController::updateContent();
    if (!row()) return;
    // All four buttons are addressed, though only one pair was built, so these calls also get ids
    // without a button. Of the states only those for one side are renewed here, since they depend
    // on amounts in the row as well as on a feature.
    setControlButtonText(netStopCommand, netStopText());
    setControlButtonText(netLimitCommand, netLimitText());
    detailsView().enableControlButton(closeSellCommand, canClose("amountKSell"));
    detailsView().enableControlButton(closeBuyCommand, canClose("amountKBuy"));
}

bool SummaryDetailsViewController::canClose(std::string_view amountField) const {
    // With an amountKSell of 0 there is nothing to close on that side, so its button is off even
    // if the feature is enabled. Needs a row.
    return isFeatureEnabled(Feature::ClosePosition) && row()->getNumber(amountField) > 0;
}

std::string SummaryDetailsViewController::netStopText() const {
    return netOrderText("netStop", ViewResourceId::BtnNewNetStop, ViewResourceId::BtnChangeNetStop);
}

std::string SummaryDetailsViewController::netLimitText() const {
    return netOrderText("netLimit", ViewResourceId::BtnNewNetLimit, ViewResourceId::BtnChangeNetLimit);
}

std::string SummaryDetailsViewController::netOrderText(std::string_view rateField, std::string_view newId,
                                                       std::string_view changeId) const {
    const double rate = row()->getNumber(rateField);
    // A rate of 0 means there is no net order yet and picks the text for a new one. The formatted
    // rate is passed in both cases.
    return base::localizedText(rate == 0 ? newId : changeId, {formatRate(rate)});
}

void SummaryDetailsViewController::executeCommand(std::string_view commandId) {
    if (commandId == netStopCommand || commandId == netLimitCommand) {
        const auto dialog = commandId == netStopCommand ? viewFactory().netStop() : viewFactory().netLimit();
        // Account and symbol are set before the dialog is shown, so that it opens on the positions
        // of this page.
        dialog->setDefaultAccountId(viewConfig().selectedAccountId());
        dialog->setDefaultSymbol(row()->getString("currency"));
        return showDialog(dialog);
    }
    for (const auto& [command, mode] : closeModes) {
        // An id that is in neither group passes through the loop without a dialog.
        if (command != commandId) continue;
        const auto dialog = viewFactory().closeTradesSet();
        dialog->setSummary(row());
        dialog->setMode(mode);
        showDialog(dialog);
    }
}

// ---- the phone

std::shared_ptr<RowDetailsController> SummaryDetailsPhoneViewController::createController() {
    auto& page = dynamic_cast<PhoneRowDetailsView&>(detailsView());
    // Unlike the tablet's, this controller is also given the header of the page.
    auto controller = std::make_shared<SummaryDetailsController>(application().isHedgingEnabled(), page.header);
    controller->setView(page);
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> SummaryDetailsPhoneViewController::createLayoutController() {
    return std::make_shared<RowDetailsPhoneLayoutController>(*this, base::localizedText(ViewResourceId::TabSummary),
                                                             symbolOf);
}

void SummaryDetailsPhoneViewController::setupRowContent() {
    if (row()) setTitle(row()->getString("currency"));
}

// "Close all" has a row of its own: above the buttons for one side, or below those for the net orders.
RowDetailsViewController::CommandButtons SummaryDetailsPhoneViewController::buildControlButtons() {
    auto buttons = SummaryDetailsViewController::buildControlButtons();
    std::vector<std::size_t> rows;
    // The last id tells which pair was built, as both lists have three buttons with "Close all" in
    // front.
    if (buttons.size() == 3 && buttons.back().id == netLimitCommand) {
        // Close all, Stop, Limit become Stop, Limit, Close all, and the rows {2, 1} put the pair
        // above. For the other pair the order stays and the rows are {1, 2}.
        std::ranges::rotate(buttons, buttons.begin() + 1);
        rows = {2, 1};
    } else if (buttons.size() == 3) {
        rows = {1, 2};
    }
    // Without a row there are no buttons, and the layout is set to an empty one.
    dynamic_cast<PhoneRowDetailsView&>(detailsView()).setButtonLayout(std::move(rows));
    return buttons;
}

}  // namespace mobile
