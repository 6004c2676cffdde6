/*
 * Stacks all pages in the same place below a button bar and makes only the page at the bar's
 * selected index visible. A page and its tab are matched by position alone, so addTab has to
 * append to both lists together.
 */
#include "mobile/chart/dialogs/TabNavigatorEx.h"

#include <algorithm>

#include "base/Record.h"
#include "stage/controls/ButtonBar.h"

namespace mobile {

TabNavigatorEx::TabNavigatorEx() : mBar(stage::make<stage::ButtonBar>()) {
    addStyleType("TabNavigatorEx");
    mBar->setStyleName("tab");
    mBar->setRequireSelection(true);
    addChild(mBar);
    keep(mBar->subscribe(stage::change, [this](base::Event&) { showSelectedPage(); }));
}

void TabNavigatorEx::addTab(std::string label, std::shared_ptr<Component> page) {
    auto tabs = mBar->dataProvider() ? mBar->dataProvider()->items() : std::vector<base::ItemRef>();
    // The items are copied, extended and set as a new list, so the bar gets a whole new data
    // provider with each tab.
    tabs.push_back(std::make_shared<base::Record>(base::Record{{"label", std::move(label)}}));
    mBar->setDataProvider(std::make_shared<base::ObservableList>(std::move(tabs)));
    mPages.push_back(page);
    addChild(std::move(page));
    // Hides the new page at once if its tab is not the selected one, without waiting for a change
    // event from the bar.
    showSelectedPage();
    invalidateSize();
}

void TabNavigatorEx::showSelectedPage() {
    for (int index = 0; const auto& page : mPages) page->setVisible(index++ == mBar->selectedIndex());
}

double TabNavigatorEx::pageTop() const { return getStyle("tabHeight").number() + getStyle("paddingTop").number(); }

void TabNavigatorEx::measure() {
    stage::Size largest, minimum;
    // Hidden pages count too, so the size does not jump when another tab is selected. A page
    // without a minimum counts as 0.
    for (const auto& page : mPages) {
        largest = {std::max(largest.width, page->preferredWidth()),
                   std::max(largest.height, page->preferredHeight())};
        minimum = {std::max(minimum.width, page->minWidth().value_or(0)),
                   std::max(minimum.height, page->minHeight().value_or(0))};
    }
    setMeasuredSize(largest.width, pageTop() + largest.height, minimum.width, pageTop() + minimum.height);
}

void TabNavigatorEx::updateDisplayList(double width, double height) {
    mBar->setLayoutBounds({0, 0, width, getStyle("tabHeight").number()});
    // With a page top of 40 and a height of 35, the page gets a height of 0, not -5.
    for (const auto& page : mPages) page->setLayoutBounds({0, pageTop(), width, std::max(0.0, height - pageTop())});
}

}  // namespace mobile
