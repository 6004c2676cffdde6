/*
 * Keeps the rows of one category twice: as children of the scrolled column, for display, and in a
 * list through which values are applied or reset. The constructor builds the empty column, and
 * setOptions fills it before the other two have anything to act on.
 */
#include "mobile/settings/options/OptionCategoryView.h"

#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/SafeScroller.h"

namespace mobile {

OptionCategoryView::OptionCategoryView() {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setPadding(stage::byDensity(10, 10, 24));
    layout->setGap(stage::byDensity(10, 10, 15));
    layout->setHorizontalAlign(stage::Align::stretch);
    mColumn->setLayout(std::move(layout));

    auto scroller = stage::make<ui::SafeScroller>();
    scroller->setPercentWidth(100);
    scroller->setPercentHeight(100);
    scroller->setViewport(mColumn);
    addElement(scroller);
}

void OptionCategoryView::setOptions(const std::vector<const config::OptionDescriptor*>& options,
                                    const std::string& accountCurrency) {
    // Column and list are emptied together; otherwise a second call would leave rows on screen
    // that no longer take part in applyValues.
    mColumn->removeChildren();
    mRows.clear();
    for (const auto* option : options) {
        // Goes before each row but the first, so three options get two separators.
        if (!mRows.empty()) mColumn->addChild(stage::make<ui::HorizontalSeparator>());
        mRows.push_back(stage::make<OptionEditControl>(*option, accountCurrency));
        mColumn->addChild(mRows.back());
    }
}

void OptionCategoryView::applyValues() {
    for (const auto& row : mRows) row->applyValue();
}

void OptionCategoryView::resetValues() {
    for (const auto& row : mRows) row->resetValue();
}

}  // namespace mobile
