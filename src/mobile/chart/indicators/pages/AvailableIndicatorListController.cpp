#include "mobile/chart/indicators/pages/AvailableIndicatorListController.h"

#include <algorithm>

#include "base/AsciiCase.h"
#include "base/Record.h"
#include "base/SearchText.h"
#include "indicators/registry/IndicatorFactory.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

namespace {

constexpr std::string_view neverOfferedIndicators[] = {
    "shift_i",      "shift_o", "renko",    "supertrend_heat_map", "averages", "rb", "tradesessions", "supertrend",
    "two_ma_cross", "coral",   "bbp_omva", "harmonicpattern"};

// These need market volume, which only a trading session delivers.
constexpr std::string_view sessionOnlyIndicators[] = {"directional_real_volume", "market_movers_index",
                                                      "on_balance_real_volume", "realvolume", "transactions"};

base::ItemRef profileRow(const indicators::IIndicator& profile) {
    const auto id = profile.getName(), fullName = profile.getFullName(), description = profile.getDescription();
    // The search field has one line, so no match spans two of the texts.
    const auto searchText = base::searchText(id + "\n" + fullName + "\n" + description);
    return std::make_shared<base::Record>(base::Record{{"id", id},
                                                       {"name", id + " (" + fullName + ")"},
                                                       {"description", description},
                                                       {"searchText", searchText}});
}

}  // namespace

bool AvailableIndicatorListController::isOffered(const indicators::IIndicator& profile) const {
    const auto id = base::toLower(profile.getName());
    const auto isIn = [&id](const auto& ids) { return std::ranges::find(ids, id) != std::end(ids); };
    if (id == "news") return mSources.hasNews;
    return !isIn(neverOfferedIndicators) && (mSources.hasSession || !isIn(sessionOnlyIndicators));
}

void AvailableIndicatorListController::initialize() {
    BaseController::initialize();
    std::vector<base::ItemRef> rows;
    for (const auto& profile : indicators::IndicatorFactory::getInst().indicators()) {
        if (isOffered(*profile)) rows.push_back(profileRow(*profile));
    }
    std::ranges::sort(rows, {}, [](const base::ItemRef& row) { return base::toUpper(row->get("id").toText()); });
    mList->setLabelField("name");
    mList->setShowCheckMark(true);
    mList->setShowFlag(false);
    mList->setShowNavigation(false);
    mList->setAllowMultipleSelection(true);
    mList->setDataProvider(std::make_shared<base::ObservableList>(std::move(rows)));
}

chart::IndicatorConfigs AvailableIndicatorListController::selectedIndicators() const {
    chart::IndicatorConfigs configs;
    for (const auto& row : mList->selectedItems()) {
        const auto profile = indicators::IndicatorFactory::findInCurrent(row->get("id").toText());
        configs.push_back(
            chart::IndicatorConfig{.name = profile->getName(), .parameters = profile->getParameters().getValues()}
                .clone());
    }
    return configs;
}

bool AvailableIndicatorListController::isSelectionEmpty() const { return mList->selectedItems().empty(); }

void AvailableIndicatorListController::setFilterText(std::string_view text) {
    auto lowered = base::searchText(text);
    if (lowered == mFilterText) return;
    mFilterText = std::move(lowered);
    const auto& rows = mList->dataProvider();
    rows->setFilter([text = mFilterText, ticked = mList->selectedItems()](const base::ItemRef& row) {
        return row->get("searchText").toText().find(text) != std::string::npos ||
               std::ranges::find(ticked, row) != ticked.end();
    });
    rows->refresh();
    if (auto* shown = mList->dataGroup()) shown->setVerticalScrollPosition(0);
}

}  // namespace mobile
