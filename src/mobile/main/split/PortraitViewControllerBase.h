// The controller of a table's tab on the tablet. It remembers the selected row, follows the selected account, and
// gives the details more room while their chart is maximized.
#pragma once

#include "mobile/main/split/SplitViewControllerBase.h"

namespace mobile {

class PortraitViewControllerBase : public SplitViewControllerBase {
public:
    // The id field identifies the selected row when the tab is shown again.
    PortraitViewControllerBase(std::string_view viewId, std::string_view objectIdField,
                               stage::ViewClass detailsViewClass);

    void initialize() override;
    void loadSettings() override;
    void saveSettings() override;
    void finalize() override;

protected:
    base::ItemRef defaultSelectedItem() const override;
    base::ItemRef findAgain(const base::ItemRef& row) const override;
    std::string describeRemoval(const base::ItemRef& row) const override;
    void activateView() override;
    virtual void onTableGroupChange();

private:
    void followChartSize();
    base::ItemRef findRow(const base::Value& id) const;

    const std::string_view mObjectIdField;
    base::Subscriptions mEvents;
};

}  // namespace mobile
