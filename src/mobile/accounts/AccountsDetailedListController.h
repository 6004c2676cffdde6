// The list of the session's accounts, in which the trader picks the one that all screens show.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "base/Subscriptions.h"
#include "mobile/tables/TableListController.h"

namespace mobile {

class ViewConfig;

class AccountsDetailedListController final : public TableListController {
public:
    // The trader has chosen another account, or has tapped the only one.
    static constexpr base::EventType<base::Event> change{"change"};

    AccountsDetailedListController(model::FXDataModel& dataModel, ui::DetailedList& list, ViewConfig& config,
                                   bool hasTotal);

    void initialize() override;
    void finalize() override;

protected:
    std::vector<ui::ListItemDetail> createDetails() const override;
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
    std::string_view getItemStyle(const base::ItemRef& account, int fieldId) override;

private:
    void onAccountTapped();

    ViewConfig& mConfig;
    base::Subscriptions mTaps;
};

}  // namespace mobile
