// The tablet's behaviour of every details pane: it offers the row selector while the chart is maximized or the
// device is in landscape, where the list of rows is out of view.
#pragma once

#include <string>

#include "base/Item.h"
#include "base/Subscriptions.h"
#include "mobile/details/RowDetailsLayoutController.h"
#include "ui/lists/ListItemDetail.h"

namespace mobile {

class TabletRowDetailsView;

class RowDetailsTabletLayoutController : public RowDetailsLayoutController {
public:
    using RowDetailsLayoutController::RowDetailsLayoutController;

    void initialize() override;
    void loadSettings() override { updateRowSelector(); }
    void finalize() override;

protected:
    // The text of a row in the selector's list, and on the closed selector. By default both are the symbol.
    virtual std::string getRowSelectorLabel(const base::ItemRef& row) const {
        return row->get("currency").toText();
    }
    virtual std::string getRowSelectorActiveLabel(const base::ItemRef& row) const {
        return getRowSelectorLabel(row);
    }

    // The texts that the page would show for those fields of a row, separated by commas.
    std::string describe(const base::ItemRef& row, const std::vector<ui::ListItemDetail>& fields) const;

private:
    TabletRowDetailsView& tabletView() const;
    void updateRowSelector();
    void onRowSelected();

    base::Subscription mSelection;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
