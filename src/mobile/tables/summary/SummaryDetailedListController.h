// The list that sums up the open positions of each instrument.
#pragma once

#include "mobile/tables/TableListController.h"

namespace mobile {

class SummaryDetailedListController final : public TableListController {
public:
    SummaryDetailedListController(model::FXDataModel& dataModel, model::Table& summary, ui::DetailedList& list,
                                  bool hedging);
    ~SummaryDetailedListController() override;

    void finalize() override;

protected:
    void createRows() override;
    void setupSorting(TableListSortingController& sorting) override;
    std::string_view shownField(const Column& column) const override;
    Sort createDefaultSort() override;
    std::vector<ui::ListItemDetail> createDetails() const override;
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
    std::string_view getItemStyle(const base::ItemRef& item, int fieldId) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;

private:
    const bool mHedging;
    std::shared_ptr<ui::TableUpDownController> mMoves;
};

}  // namespace mobile
