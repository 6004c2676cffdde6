/*
 * Turns a vector of indicator configurations into list rows and maps rows back to configurations.
 * A row carries only the index of its configuration in `mInstanceList`, so the vector and the rows
 * have to be replaced together, as `setInstanceList` does. A tap on a flag edits the favourites,
 * which belong to the caller, and asks the store to save them.
 */
#include "mobile/chart/indicators/pages/IndicatorInstanceListController.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/chart/store/ChartElementsConfig.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemEvent.h"

namespace mobile {

IndicatorInstanceListController::IndicatorInstanceListController(ui::CheckedList& list,
                                                                 chart::IndicatorConfigs instanceList,
                                                                 chart::IndicatorConfigCollection& favoriteList,
                                                                 std::string symbolName)
    : EditableListController(list),
      mInstanceList(std::move(instanceList)),
      mFavoriteList(favoriteList),
      mSymbolName(std::move(symbolName)) {}

void IndicatorInstanceListController::initialize() {
    EditableListController::initialize();
    createRows();
    mFlagClick = list().subscribe(ui::CheckedListItemEvent::EVENT_FLAG_CLICK,
                                  [this](ui::CheckedListItemEvent& event) { toggleFavorite(event.item); });
}

void IndicatorInstanceListController::finalize() {
    mFlagClick.end();
    EditableListController::finalize();
}

void IndicatorInstanceListController::setupListControl() {
    EditableListController::setupListControl();
    list().setShowCheckMark(true);
}

// The base setup runs first, so the settings made here are the last to be applied.
void StoredIndicatorListController::setupListControl() {
    IndicatorInstanceListController::setupListControl();
    list().setShowNavigation(false);
    list().setAllowMultipleSelection(true);
}

void IndicatorInstanceListController::setInstanceList(chart::IndicatorConfigs configs) {
    mInstanceList = std::move(configs);
    createRows();
}

void IndicatorInstanceListController::createRows() {
    std::vector<base::ItemRef> rows;
    for (const auto& config : mInstanceList) {
        // `rows.size()` is read before the row is added: the first row gets 0, and each index
        // equals the position in `mInstanceList`.
        rows.push_back(std::make_shared<base::Record>(
            base::Record{{"index", static_cast<int>(rows.size())},
                         {"displayName", labelOf(*config)},
                         {"description", isOfAnotherSymbol(*config) ? base::localizedText("LbNotOnChart") : ""},
                         {"isFlagged", mFavoriteList.findEqual(*config) >= 0},
                         {"checked", false}}));
    }
    list().setDataProvider(std::make_shared<base::ObservableList>(std::move(rows)));
}

// Both symbols must be known. Without a chart symbol, or without a source symbol in the
// configuration, nothing is marked.
bool IndicatorInstanceListController::isOfAnotherSymbol(const chart::IndicatorConfig& config) const {
    return !mSymbolName.empty() && !config.sourceSymbol.empty() && config.sourceSymbol != mSymbolName;
}

// Under the symbol to which it is limited, although it runs on the prices of the chart.
std::string IndicatorInstanceListController::labelOf(const chart::IndicatorConfig& config) const {
    auto name = config.displayName;
    // On a chart of EURUSD, a name "RSI EURUSD" with the source GBPUSD becomes "RSI GBPUSD". Only
    // the first occurrence is replaced, and a name without the chart's symbol stays as it is.
    const auto at = isOfAnotherSymbol(config) ? name.find(mSymbolName) : std::string::npos;
    if (at != std::string::npos) name.replace(at, mSymbolName.size(), config.sourceSymbol);
    return name;
}

const chart::IndicatorConfigRef& IndicatorInstanceListController::configOf(const base::ItemRef& row) const {
    return mInstanceList.at(static_cast<std::size_t>(row->get("index").toInt()));
}

// The favourite is found by equality, not by row, so an indicator that already has an equal
// favourite is not added a second time.
void IndicatorInstanceListController::toggleFavorite(const base::ItemRef& row) {
    const bool flagged = !row->get("isFlagged").toBoolean();
    const auto& config = *configOf(row);
    auto& favorites = mFavoriteList.items();
    const int equal = mFavoriteList.findEqual(config);
    if (flagged && equal < 0) {
        // A clone is stored because its name is changed next, while the listed configuration must
        // keep the symbol in its own.
        favorites.push_back(config.clone());
        favorites.back()->displayName = ChartElementsConfig::removeSymbol(config.displayName, mSymbolName);
    } else if (!flagged && equal >= 0) {
        favorites.erase(favorites.begin() + equal);
    }
    row->set("isFlagged", flagged);
    list().dataProvider()->update({row});
    MobileChartModule::instance().store().saveSoon();
}

// `mInstanceList` keeps the removed entries, so the indices in the remaining rows stay valid. The
// configurations returned are the listed objects themselves, not clones as in
// `selectedIndicators`.
chart::IndicatorConfigs IndicatorInstanceListController::removeSelected() {
    chart::IndicatorConfigs removed;
    for (const auto& row : removeCheckedItems()) removed.push_back(configOf(row));
    return removed;
}

chart::IndicatorConfigRef IndicatorInstanceListController::selectedIndicator() const {
    const auto row = list().selectedItem();
    return row ? configOf(row)->clone() : nullptr;
}

chart::IndicatorConfigs IndicatorInstanceListController::selectedIndicators() const {
    chart::IndicatorConfigs configs;
    for (const auto& row : list().selectedItems()) configs.push_back(configOf(row)->clone());
    return configs;
}

}  // namespace mobile
