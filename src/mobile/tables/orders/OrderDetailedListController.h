// The list of waiting orders. Those that hang together stand together.
#pragma once

#include <unordered_map>

#include "mobile/tables/TableListController.h"
#include "model/rows/IRowsCollectionListener.h"

namespace mobile {

class OrdersOrder;

class OrderDetailedListController final : public TableListController, private model::IRowsCollectionListener {
public:
    OrderDetailedListController(model::FXDataModel& dataModel, model::Table& orders, ui::DetailedList& list);
    ~OrderDetailedListController() override;

    static std::vector<std::string> headerLabels();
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
    bool rememberGroup(const base::Item& order);  // whether it is another one
    void arrangeLater();

    // Of the groups.
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& group) override;
    void onRowRemoved(const model::RowRef&) override {}

    const std::shared_ptr<model::Table> mGroups;
    const std::shared_ptr<OrdersOrder> mOrder;
    std::unordered_map<std::string, Group> mGroupsOfOrders;                 // by the order's id
    const std::shared_ptr<bool> mArranges = std::make_shared<bool>(false);  // it is about to
};

}  // namespace mobile
