// The Rates tab of the tablet. It also shows the symbol that a launch URL asks for.
#pragma once

#include "mobile/main/split/PortraitViewControllerBase.h"

namespace mobile {

class SymbolsPortraitViewController : public PortraitViewControllerBase {
public:
    SymbolsPortraitViewController();

    void initialize() override;
    void loadSettings() override;
    void finalize() override;

protected:
    // An override must return a RatesDetailedListController, or a SymbolDetailsViewController, respectively.
    std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) override;
    std::shared_ptr<RowDetailsViewController> createDetailsViewController() override;
    std::string loadEmptyViewMessage() const override;
    base::ItemRef defaultSelectedItem() const override;
    void connectToList(RowDetailsViewController& details) override;
    void onDetailsOpened(const base::ItemRef& row) override;
    // The list is the same for all accounts, but the page's buttons and trading lines are not.
    void onTableGroupChange() override { reopenDetails(); }

private:
    base::ItemRef takeLaunchedRow() const;  // null if there is none, or the list does not show it

    base::ItemRef mLaunchedRow;  // only during `loadSettings`
    base::Subscription mInvoke;
};

}  // namespace mobile
