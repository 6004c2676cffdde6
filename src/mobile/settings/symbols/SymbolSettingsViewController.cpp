/*
 * Connects the symbols page to the subscription logic, which was made for a dialog and here runs
 * against mHost in its place. Ticks and the search pass through mSubscriptions, while the order
 * lives in each item's "sortOrder" until storeOrder() copies it to the shared sort order and the
 * options. Leaving the page stores the order first and then asks the logic to apply the
 * subscriptions.
 */
#include "mobile/settings/symbols/SymbolSettingsViewController.h"

#include "base/Lifetime.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/settings/symbols/SubscriptionController.h"
#include "mobile/settings/symbols/SymbolSettingsView.h"
#include "mobile/settings/symbols/SymbolsDialogImpl.h"
#include "mobile/settings/symbols/SymbolsGridController.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "ui/contracts/FXDialogEvent.h"
#include "ui/trading/SymbolSortOrder.h"

namespace mobile {

SymbolSettingsView& SymbolSettingsViewController::page() const {
    return dynamic_cast<SymbolSettingsView&>(*view());
}

void SymbolSettingsViewController::initialize() {
    TitledChildViewController::initialize();
    // A customer's taps are not passed on, so the check marks stay as they are; the order can
    // still be changed.
    const bool readOnly = dataModel().userKind() == model::UserKind::Customer;
    mSubscriptions = std::make_shared<SubscriptionController>(
        std::make_shared<SymbolsGridController>(page().listSymbols, viewConfig().symbolSortOrder, readOnly));
    mHost = std::make_shared<SymbolsDialogImpl>(*this);
    // The logic must know its host before INITIALIZE is dispatched, and showUnsubscribed() then
    // works on the initialized logic.
    mSubscriptions->init(mHost, environment());
    mHost->dispatchDialogEvent(ui::FXDialogEvent::INITIALIZE);
    showUnsubscribed(true);

    mControls += page().resetButton->subscribe(stage::click, [this](base::Event&) { confirmReset(); });
    mControls += page().filterButton->subscribe(
        stage::click, [this](base::Event&) { showUnsubscribed(!mSubscriptions->showUnsubscribed()); });
    mControls += page().searchInput->subscribe(stage::change, [this](base::Event&) {
        mSubscriptions->setSearchText(page().searchInput->text());
        showSearchResult();
    });
}

void SymbolSettingsViewController::finalize() {
    mControls.clear();
    // mHost is emptied before the event goes out, so code that runs during FINALIZE no longer
    // finds it here. mSubscriptions is released only afterwards, since it may still have to handle
    // the event.
    if (const auto host = std::exchange(mHost, nullptr)) host->dispatchDialogEvent(ui::FXDialogEvent::FINALIZE);
    mSubscriptions.reset();
    TitledChildViewController::finalize();
}

void SymbolSettingsViewController::apply() {
    // Ignores a repeated request while an earlier one is still running or after the page has been
    // closed.
    if (mHost->isClosed() || isBusy()) return;
    // The order is stored even if no subscription has changed, and does not wait for the server's
    // answer.
    storeOrder();
    mHost->dispatchDialogEvent(ui::FXDialogEvent::APPLY);
}

void SymbolSettingsViewController::showUnsubscribed(bool show) {
    using Text = config::ViewResourceId;
    mSubscriptions->setShowUnsubscribed(show);
    page().filterButton->setLabel(
        base::localizedText(show ? Text::BtnHideUnsubscribed : Text::BtnShowUnsubscribed));
    // The filter changes which rows are listed, so the empty state has to be judged again.
    showSearchResult();
}

void SymbolSettingsViewController::showSearchResult() {
    const auto& symbols = page().listSymbols->dataProvider();
    // The text appears only for a search without result. A list that is empty while the search box
    // is empty too stays visible.
    page().showNothingFound(symbols && symbols->length() == 0 && !page().searchInput->text().empty());
}

void SymbolSettingsViewController::confirmReset() {
    MobileAlertFactory::ask(base::localizedText("MsgRestoreSymbolOrder"), {.page = view()},
                            base::guarded(this, [this](ui::AlertResult::Flags pressed) {
                                // The answer arrives later, when the page may already have lost
                                // its view.
                                if (pressed == ui::AlertResult::YES && view()) restoreDefaultOrder();
                            }));
}

void SymbolSettingsViewController::restoreDefaultOrder() {
    auto& order = *viewConfig().symbolSortOrder;
    order.reset();
    // Goes through all items, including those hidden by the search or the filter, so that they do
    // not keep their old numbers.
    for (const auto& item : mSubscriptions->allItems())
        item->set("sortOrder", order.getSortIndex(item->get("row").object<base::Item>()));
    storeOrder();
    // The numbers alone do not move the rows; the refresh sorts the list by them.
    page().listSymbols->dataProvider()->refresh();
}

void SymbolSettingsViewController::storeOrder() {
    auto& order = *viewConfig().symbolSortOrder;
    // Covers hidden symbols as well, so a filtered list does not lose their places in the saved
    // order.
    for (const auto& item : mSubscriptions->allItems())
        order.setSortIndex(item->get("row").object<base::Item>(), item->get("sortOrder").toInt());
    config::Options::setValue(config::OptionId::SymbolOrder, order.saveToString());
}

}  // namespace mobile
