// The list of pending orders. The orders of one contingency group are adjacent.
#pragma once

#include <unordered_map>

#include "mobile/tables/TableListController.h"
#include "model/rows/IRowsCollectionListener.h"

namespace mobile {

class DefaultOrdersSort;

class OrderDetailedListController final : public TableListController, private model::IRowsCollectionListener {
public:
    OrderDetailedListController(model::FXDataModel& dataModel, model::Table& orders, ui::DetailedList& list);

    static std::vector<ui::ListItemDetail> listDetails();

    void initialize() override;
    void finalize() override;

protected:
    void setupSorting(TableListSortingController& sorting) override;
    Sort createDefaultSort() override;
    std::vector<ui::ListItemDetail> createDetails() const override { return listDetails(); }
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
    std::string_view getItemStyle(const base::ItemRef& item, int fieldId) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;
    void onCollectionChange(base::ListEvent& change) override;

private:
    struct Group {
        std::int32_t type = 0, number = 0;
        bool operator==(const Group&) const = default;
    };
    bool rememberGroup(const base::Item& order);  // true if the order's group has changed
    void arrangeLater(bool isNeeded);             // if not, only where there are groups

    // Listeners of the table of groups.
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& group) override;
    void onRowRemoved(const model::RowRef&) override {}

    const std::shared_ptr<model::Table> mGroups;
    const std::shared_ptr<DefaultOrdersSort> mOrder;
    std::unordered_map<std::string, Group> mGroupsOfOrders;  // by the order's id
    struct Arranging {
        bool isScheduled = false, isNeeded = false;
    };
    const std::shared_ptr<Arranging> mArranging = std::make_shared<Arranging>();
    base::Subscription mGroupsChange;
};

}  // namespace mobile
