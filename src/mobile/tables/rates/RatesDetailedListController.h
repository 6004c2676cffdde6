// The list of instruments with their moving prices.
#pragma once

#include "mobile/tables/TableListController.h"
#include "mobile/tables/rates/IRateListController.h"

namespace ui {
class DialogEnvironment;
class SymbolSortOrder;
}  // namespace ui

namespace mobile {

class ViewConfig;
struct QuickSymbolEvent;

class RatesDetailedListController : public TableListController, public virtual IRateListController {
public:
    // Its default order is the view configuration's current symbol order, or else the server's.
    RatesDetailedListController(model::FXDataModel& dataModel, model::Table& table, ui::DetailedList& list,
                                ViewConfig& viewConfig, std::shared_ptr<ui::DialogEnvironment> environment);
    ~RatesDetailedListController() override;

    static std::vector<ui::ListItemDetail> listDetails();

    void initialize() override;
    void finalize() override;
    ui::TableUpDownController* flashController() const override { return mFlashController.get(); }
    const std::shared_ptr<ui::TableUpDownController>& sharedFlashController() const { return mFlashController; }

protected:
    void createRows() override;
    void setupSorting(TableListSortingController& sorting) override;
    Sort createDefaultSort() override;
    std::vector<ui::ListItemDetail> createDetails() const override { return listDetails(); }
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    std::shared_ptr<ui::IListItemLabelFormatter> createLabelFormatter() const override;
    std::string_view getItemStyle(const base::ItemRef& item, int fieldId) override;

    // Taps on a price.
    virtual void onQuickBuy(QuickSymbolEvent&) {}
    virtual void onQuickSell(QuickSymbolEvent&) {}
    bool mayOpenPosition(const base::ItemRef& offer) const;  // for the selected account
    void selectItem(const base::ItemRef& item);              // as if the trader had tapped the row

    ViewConfig& viewConfig() const { return mViewConfig; }
    const std::shared_ptr<ui::DialogEnvironment>& environment() const { return mEnvironment; }

private:
    ViewConfig& mViewConfig;
    const std::shared_ptr<ui::DialogEnvironment> mEnvironment;
    const std::shared_ptr<ui::SymbolSortOrder> mSymbolOrder;
    std::shared_ptr<ui::TableUpDownController> mFlashController;
    base::Subscription mQuickBuy, mQuickSell;
};

}  // namespace mobile
