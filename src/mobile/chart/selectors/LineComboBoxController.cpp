/*
 * Offers line samples in a combo box and translates its selection into a style or a width.
 * `initialize` gets the samples from the subclass and looks for one that fits what was set
 * earlier; a setter called later repeats that search on the filled box. The getters read the
 * selected item and fall back to the stored values only while nothing is selected.
 */
#include "mobile/chart/selectors/LineComboBoxController.h"

#include "base/ObservableList.h"
#include "ui/contracts/IFXComboBox.h"

namespace mobile {

void LineComboBoxController::initialize() {
    constexpr double baseWidth = 2;
    BaseController::initialize();
    std::vector<base::ItemRef> items;
    for (const auto& sample : buildItemList(baseWidth)) items.push_back(sample.toItem());
    mCombo->setItems(std::make_shared<base::ObservableList>(items));
    selectMatchingItem();
    // Covers a search without a match, so that the getters have a sample to read from here on.
    if (!mCombo->selectedItem()) mCombo->setSelectedItem(items.front());
}

indicators::LineStyle LineComboBoxController::style() const {
    const auto item = mCombo->selectedItem();
    return item ? LineSample::of(*item).style : mStyle.value_or(indicators::LineStyle::None);
}

void LineComboBoxController::setStyle(indicators::LineStyle style) {
    mStyle = style;
    selectMatchingItem();
}

double LineComboBoxController::width() const {
    const auto item = mCombo->selectedItem();
    return item ? LineSample::of(*item).width : mWidth;
}

void LineComboBoxController::setWidth(double width) {
    mWidth = width;
    selectMatchingItem();
}

void LineComboBoxController::selectMatchingItem() {
    const auto items = mCombo->items();
    if (!items) return;
    for (const auto& item : items->items()) {
        const auto sample = LineSample::of(*item);
        // A field that was never set cannot match: an empty optional differs from every style, and
        // NaN equals no width. With only a width of 4 set, the widths 2, 4, 6, 8 give the second
        // sample.
        if (sample.style == mStyle || sample.width == mWidth) return mCombo->setSelectedItem(item);
    }
}

std::vector<LineSample> StyleComboBoxController::buildItemList(double baseWidth) const {
    using enum indicators::LineStyle;
    return {{Solid, baseWidth}, {Dash, baseWidth}, {Dot, baseWidth}, {DashDot, baseWidth}};
}

std::vector<LineSample> WidthComboBoxController::buildItemList(double baseWidth) const {
    using enum indicators::LineStyle;
    return {{Solid, baseWidth}, {Solid, 2 * baseWidth}, {Solid, 3 * baseWidth}, {Solid, 4 * baseWidth}};
}

}  // namespace mobile
