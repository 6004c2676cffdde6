#include "mobile/details/trades/TradeDetailsViewController.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsPhoneLayoutController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/TradingViewId.h"
#include "mobile/tables/RowDescription.h"
#include "mobile/tables/trades/TradeDetailsController.h"
#include "mobile/trading/close/CloseByOpenDialogController.h"
#include "mobile/trading/close/CloseTradeDialogController.h"
#include "mobile/trading/stops/TradeStopLimitDialogController.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

using config::ViewResourceId;

namespace {

constexpr std::string_view closeCommand = "closeCmd", closeByOpenCommand = "closeByOpenCmd",
                           stopCommand = "stopCmd", limitCommand = "limitCmd";

}  // namespace

TradeDetailsViewController::TradeDetailsViewController() : RowDetailsViewController(TradingViewId::DetailsTrade) {}

bool TradeDetailsViewController::canChangeStopLimit(bool isStop) const {
    return detailsView().isControlButtonEnabled(isStop ? stopCommand : limitCommand);
}

// The position's own account counts, whichever one is selected.
RowDetailsViewController::CommandButtons TradeDetailsViewController::buildControlButtons() {
    using enum model::FeatureStatus;
    CommandButtons buttons;
    if (!row()) return buttons;
    const auto status = [&, context = model::FeatureContext(row()->getString("accountId"),
                                                            row()->getInt("offerId"))](model::Feature feature) {
        return dataModel().properties().featureAccess()->check(feature, context);
    };
    const auto closing = status(model::Feature::ClosePosition);
    if (closing != Hidden) {
        buttons.push_back(
            {std::string(closeCommand), closing == Enabled, base::localizedText(ViewResourceId::BtnCloseTrade)});
    } else if (status(model::Feature::CloseByOpen) == Enabled) {
        buttons.push_back(
            {std::string(closeByOpenCommand), true, base::localizedText(ViewResourceId::BtnCloseTrade)});
    }
    if (const auto stopLimit = status(model::Feature::CreateStopLimit); stopLimit != Hidden) {
        buttons.push_back({std::string(stopCommand), stopLimit == Enabled, stopText()});
        buttons.push_back({std::string(limitCommand), stopLimit == Enabled, limitText()});
    }
    return buttons;
}

std::string TradeDetailsViewController::stopText() const {
    const double stop = row() ? row()->getNumber("stop") : 0;
    if (stop == 0) return row() ? base::localizedText(ViewResourceId::BtnNewTradeStop) : "";
    return base::localizedText(row()->getNumber("trailingMinMove") != 0 ? ViewResourceId::BtnChangeTradeTrailingStop
                                                                        : ViewResourceId::BtnChangeTradeStop,
                               {formatRate(stop)});
}

std::string TradeDetailsViewController::limitText() const {
    const double limit = row() ? row()->getNumber("limit") : 0;
    if (limit == 0) return row() ? base::localizedText(ViewResourceId::BtnNewTradeLimit) : "";
    return base::localizedText(ViewResourceId::BtnChangeTradeLimit, {formatRate(limit)});
}

void TradeDetailsViewController::updateContent() {
    RowDetailsViewController::updateContent();
    setControlButtonText(stopCommand, stopText());
    setControlButtonText(limitCommand, limitText());
}

void TradeDetailsViewController::executeCommand(std::string_view commandId) {
    if (commandId == stopCommand || commandId == limitCommand) {
        const auto dialog = commandId == stopCommand ? viewFactory().tradeStop() : viewFactory().tradeLimit();
        dialog->addSelectedRow(row());
        showDialog(dialog);
    } else if (commandId == closeCommand) {
        const auto dialog = viewFactory().closeTrade();
        dialog->addSelectedRow(row());
        showDialog(dialog);
    } else if (commandId == closeByOpenCommand) {
        const auto dialog = viewFactory().closeTradeByOpen();
        dialog->setDefaultAccountId(row()->getString("accountId"));
        dialog->setDefaultSymbol(row()->getString("currency"));
        dialog->setDefaultAmount(row()->getInt("lot"));
        dialog->setTrade(row());
        showDialog(dialog);
    }
}

// ---- the phone

std::shared_ptr<RowDetailsController> TradeDetailsPhoneViewController::createController() {
    auto& page = dynamic_cast<PhoneRowDetailsView&>(detailsView());
    auto controller = std::make_shared<TradeDetailsController>(true, dataModel(), page.header);
    controller->setView(page);
    return controller;
}

std::shared_ptr<RowDetailsLayoutController> TradeDetailsPhoneViewController::createLayoutController() {
    return std::make_shared<RowDetailsPhoneLayoutController>(
        *this, base::localizedText(ViewResourceId::TabPositions), describeWithId);
}

void TradeDetailsPhoneViewController::setupRowContent() {
    if (row()) setTitle(base::localizedText(ViewResourceId::TitleTicketDetails, {row()->getString("tradeId")}));
}

// To close the position is one row, its stop and limit are the next.
RowDetailsViewController::CommandButtons TradeDetailsPhoneViewController::buildControlButtons() {
    auto buttons = TradeDetailsViewController::buildControlButtons();
    dynamic_cast<PhoneRowDetailsView&>(detailsView())
        .setButtonLayout(buttons.size() == 3 ? std::vector<std::size_t>{1, 2} : std::vector<std::size_t>());
    return buttons;
}

}  // namespace mobile
