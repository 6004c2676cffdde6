#include "mobile/chart/selectors/ChartDateSelectionController.h"

#include "base/ObservableList.h"
#include "prices/history/IHistory.h"
#include "ui/contracts/IFXComboBox.h"

namespace mobile {

void ChartDateSelectionController::initialize() {
    BaseController::initialize();
    const int bars = mHistory ? mHistory->getLength() : 0;
    std::vector<base::ItemRef> items;
    items.reserve(static_cast<std::size_t>(bars) + 1);
    std::size_t selected = 0;
    const auto add = [&](base::CivilTime date) {
        if (!mDate || date <= *mDate) selected = items.size();
        items.push_back(std::make_shared<ChartPeriodComboItem>(date, mFormatter));
    };
    for (int bar = 0; bar < bars; ++bar) add(mHistory->getDate(bar));
    if (mDate && (bars == 0 || *mDate > mHistory->getDate(bars - 1))) add(*mDate);

    const auto shown = items.empty() ? nullptr : items[selected];
    mCombo->setItems(std::make_shared<base::ObservableList>(std::move(items)));
    mCombo->setSelectedItem(shown);
}

std::optional<base::CivilTime> ChartDateSelectionController::date() const {
    const auto item = std::dynamic_pointer_cast<ChartPeriodComboItem>(mCombo->selectedItem());
    return item ? item->data() : mDate;
}

}  // namespace mobile
