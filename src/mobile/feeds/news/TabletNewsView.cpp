#include "mobile/feeds/news/TabletNewsView.h"

#include <cmath>

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarFilterCallout.h"
#include "mobile/feeds/lists/RefreshItemRenderer.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile {

TabletNewsView::TabletNewsView()
    : feedCombo(stage::make<ui::FXComboBox>()),
      searchInput(stage::make<stage::TextInput>()),
      filterButton(stage::make<stage::CalloutButton>()),
      detailedList(stage::make<ui::DetailedList>()) {
    setActionBarVisible(false);
    feedCombo->setId("feedCombo");
    feedCombo->setCaption(base::localizedText("LbNewsTopic"));
    searchInput->setId("searchInput");
    searchInput->setStyleName("searchTextInput");
    searchInput->setPrompt(base::localizedText("LbSearch"));
    filterButton->setId("filterButton");
    filterButton->setStyleName("buttonCalendarFilter");
    if (!base::DeviceClass::current().isPhone()) filterButton->setDropDown<CalendarFilterCallout>();
    detailedList->setId("detailedList");
    detailedList->setStyleName("refreshedList");
    detailedList->setRefreshItemRenderer(stage::factory<RefreshItemRenderer>());
    mEmptyLabel->setStyleName("listEmptyLabel");
    mEmptyLabel->setPointerEnabled(false);
}

void TabletNewsView::setShowFilter(bool show) {
    filterButton->setVisible(show);
    invalidateDisplay();
}

void TabletNewsView::setEmptyText(std::string text) {
    mEmptyLabel->setText(std::move(text));
    invalidateDisplay();
}

void TabletNewsView::createChildren() {
    TradingViewBase::createChildren();
    addChild(detailedList);
    addChild(mEmptyLabel);
    mRule = stage::make<ui::HorizontalSeparator>();
    addChild(mRule);
    addChild(feedCombo);
    addChild(searchInput);
    addChild(filterButton);
}

void TabletNewsView::updateDisplayList(double width, double height) {
    TradingViewBase::updateDisplayList(width, height);
    const double gap = stage::byDensity(10, 15, 20), top = stage::byDensity(4, 6, 8);
    const double fieldHeight = stage::byDensity(36, 54, 72), barHeight = stage::byDensity(48, 72, 96);
    const double fieldWidth = std::floor((width - 3 * gap - (filterButton->visible() ? fieldHeight : 0)) / 2);
    feedCombo->setLayoutBounds({gap, top, fieldWidth, fieldHeight});
    searchInput->setLayoutBounds({2 * gap + fieldWidth, top, fieldWidth, fieldHeight});
    filterButton->setLayoutBounds({width - gap / 2 - fieldHeight, top, fieldHeight, fieldHeight});
    detailedList->setLayoutBounds({0, barHeight, width, std::max(0.0, height - barHeight)});
    mRule->setLayoutBounds({0, barHeight - 1, width, 1});
    const double textWidth = mEmptyLabel->preferredWidth(), textHeight = mEmptyLabel->preferredHeight();
    mEmptyLabel->setLayoutBounds(
        {(width - textWidth) / 2, (barHeight + height - textHeight) / 2, textWidth, textHeight});
}

}  // namespace mobile
