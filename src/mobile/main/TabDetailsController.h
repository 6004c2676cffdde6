// Writes the second line of a table's tab: how many rows the table has, or for the summary the profit and loss of
// all of them. While the table is loading the tab says so and can't be chosen.
#pragma once

#include "mobile/main/MainTabs.h"
#include "mobile/screens/IFXMobileController.h"
#include "ui/contracts/BaseController.h"

namespace model {
class ITableView;
class Table;
}  // namespace model

namespace net {
class ITradingSession;
}

namespace mobile {

class TabDetailsController final : public ui::BaseController, public virtual IFXMobileController {
public:
    // One of the tabs shows this table.
    TabDetailsController(std::shared_ptr<net::ITradingSession> session, model::Table& table, MainTabs tabs);
    ~TabDetailsController() override;

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;

private:
    void rowsChanged(const base::ListEvent& event);
    void updateTabDetails();
    std::string detailsText() const;

    const std::shared_ptr<net::ITradingSession> mSession;
    const std::shared_ptr<model::Table> mTable;
    const MainTabs mTabs;
    const base::ItemRef mTab;
    std::shared_ptr<model::ITableView> mTableView;
    bool mSuspended = false;  // suspended by this controller; the table view is shared with others
    base::Subscription mRows, mStatus, mSessionStatus;
};

}  // namespace mobile
