// Fills a list with indicator configurations. The flag of a row makes its indicator a favourite.
#pragma once

#include <string>

#include "chart/elements/indicators/IndicatorConfigCollection.h"
#include "mobile/chart/indicators/pages/IIndicatorSelectionControl.h"
#include "ui/lists/EditableListController.h"

namespace mobile {

class IndicatorInstanceListController : public ui::EditableListController, public IIndicatorSelectionControl {
public:
    // The favourites must outlive it. `symbolName` is that of the chart, if these are its indicators: it is taken
    // out of the name of a new favourite, and indicators that it hides are marked.
    IndicatorInstanceListController(ui::CheckedList& list, chart::IndicatorConfigs instanceList,
                                    chart::IndicatorConfigCollection& favoriteList, std::string symbolName = {});

    void initialize() override;
    void finalize() override;

    void setInstanceList(chart::IndicatorConfigs configs);  // builds the rows anew, none ticked or selected
    chart::IndicatorConfigs removeSelected();               // removes the ticked rows and returns them in order
    chart::IndicatorConfigRef selectedIndicator() const;    // null if no row is selected

    chart::IndicatorConfigs selectedIndicators() const override;
    bool isSelectionEmpty() const override { return EditableListController::isSelectionEmpty(); }

protected:
    void setupListControl() override;

private:
    bool isOfAnotherSymbol(const chart::IndicatorConfig& config) const;
    std::string labelOf(const chart::IndicatorConfig& config) const;
    const chart::IndicatorConfigRef& configOf(const base::ItemRef& row) const;
    void createRows();
    void toggleFavorite(const base::ItemRef& row);

    chart::IndicatorConfigs mInstanceList;  // a row holds its index here
    chart::IndicatorConfigCollection& mFavoriteList;
    const std::string mSymbolName;
    base::Subscription mFlagClick;
};

// The favourite and the recent group of the selection page: a tap ticks a row.
class StoredIndicatorListController final : public IndicatorInstanceListController {
public:
    using IndicatorInstanceListController::IndicatorInstanceListController;

protected:
    void setupListControl() override;
};

}  // namespace mobile
