// The list of positions, open or closed as its table says.
#pragma once

#include "mobile/tables/TableListController.h"

namespace ui {
// The name alone is enough for the shared pointer below; the full type is needed only where the
// object is created or used.
class TableUpDownController;
}

namespace mobile {

class TradeDetailedListController : public TableListController {
public:
    TradeDetailedListController(model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list);
    ~TradeDetailedListController() override;

    // Static and told the kind by its caller, so the texts can be had without a list;
    // createDetails() passes the kind of its own table.
    static std::vector<ui::ListItemDetail> listDetails(bool isOpen);

    void finalize() override;

protected:
    void createRows() override;
    void setupSorting(TableListSortingController& sorting) override;
    Sort createDefaultSort() override;  // the latest first
    std::vector<ui::ListItemDetail> createDetails() const override { return listDetails(showsOpenPositions()); }
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
    std::string_view getItemStyle(const base::ItemRef& item, int fieldId) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;

private:
    // Asks the table each time, so the kind is not kept twice.
    bool showsOpenPositions() const;

    // Set in createRows() and released in finalize(); outside that span it is null.
    std::shared_ptr<ui::TableUpDownController> mFlashController;
};

using ClosedTradeDetailedListController = TradeDetailedListController;

}  // namespace mobile
