#include "mobile/chart/screen/ChartPeriodsBar.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/StringUtils.h"
#include "config/options/OptionChangeEvent.h"
#include "mobile/chart/screen/ChartPeriods.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/Events.h"
#include "stage/controls/ButtonBar.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

// Unknown entries are left out.
ChartPeriodsBar::BarSizes barSizesIn(const std::string& list) {
    ChartPeriodsBar::BarSizes sizes;
    for (const auto& size : base::StringUtils::split(list, ',')) {
        if (std::ranges::count(chartPeriods, size, &ChartPeriod::barSize) > 0) sizes.emplace_back(size);
    }
    return sizes;
}

base::ItemRef periodBarItem(std::string label, std::string_view barSize, bool enabled) {
    return std::make_shared<base::Record>(
        base::Record{{"label", std::move(label)}, {"barSize", std::string(barSize)}, {"enabled", enabled}});
}

std::optional<prices::Period> periodOfItem(const base::ItemRef& item) {
    return item ? prices::Period::fromBarSize(item->get("barSize").toText()) : std::nullopt;
}

}  // namespace

void ChartPeriodsBar::bind(stage::ButtonBar& bar, std::function<void()> onChange) {
    mBar = &bar;
    mOnChange = std::move(onChange);
    fill();
    mSubscriptions += bar.subscribe(stage::change, [this](base::Event&) { onButton(); });
    mSubscriptions += Options::addOptionChangedListener([this](config::OptionChangeEvent& event) {
        if (event.optionId() != OptionId::ChartPeriods) return;
        const auto before = mPeriod;
        fill();
        if (mPeriod != before) mOnChange();
    });
}

void ChartPeriodsBar::release() {
    mSubscriptions.clear();
    mBar = nullptr;
}

bool ChartPeriodsBar::isUsable(std::string_view barSize) const {
    return mUsable.empty() || std::ranges::count(mUsable, barSize) > 0;
}

ChartPeriodsBar::BarSizes ChartPeriodsBar::offeredPeriods() const {
    auto sizes = barSizesIn(Options::getString(OptionId::ChartPeriods));
    if (sizes.empty()) sizes = barSizesIn(Options::getDefaultValue(OptionId::ChartPeriods).toText());
    if (mUsable.empty()) return sizes;
    std::erase_if(sizes, [this](const auto& size) { return isUsable(size); });
    sizes.insert(sizes.begin(), mUsable.begin(), mUsable.end());
    sizes.resize(std::min(sizes.size(), maxChartPeriods()));
    return sizes;
}

void ChartPeriodsBar::fill() {
    const auto offered = offeredPeriods();
    const auto preferred = defaultChartPeriod().barSize();
    std::vector<base::ItemRef> items;
    mPeriod.reset();
    for (const auto& [barSize, buttonTextId, nameTextId] : chartPeriods) {
        if (std::ranges::count(offered, barSize) == 0) continue;
        items.push_back(periodBarItem(base::localizedText(buttonTextId), barSize, isUsable(barSize)));
        if (isUsable(barSize) && (!mPeriod || barSize == preferred)) mPeriod = periodOfItem(items.back());
    }
    // What a restricted bar shows instead must not replace the trader's choice.
    if (mUsable.empty()) setDefaultChartPeriod(*mPeriod);

    const auto icon = mBar->getStyle("iconPeriods");
    if (icon.image()) {
        items.push_back(periodBarItem({}, {}, mUsable.empty()));
        items.back()->set("icon", icon.image()->name);
    }
    mBar->setDataProvider(std::make_shared<base::ObservableList>(std::move(items)));
    selectButton();
}

void ChartPeriodsBar::selectButton() {
    for (const auto& item : mBar->dataProvider()->items()) {
        if (periodOfItem(item) == mPeriod) mBar->setSelectedItem(item);
    }
}

void ChartPeriodsBar::onButton() {
    if (const auto period = periodOfItem(mBar->selectedItem())) {
        mPeriod = period;
        setDefaultChartPeriod(*period);
        mOnChange();
    } else {
        selectButton();
        viewFactory().openDialog(Screen::chartPeriods);
    }
}

}  // namespace mobile
