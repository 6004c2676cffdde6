#include "mobile/accounts/AccountPopupItemLayout.h"

#include "mobile/shell/AccountDetails.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/IDetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

AccountPopupItemLayout::AccountPopupItemLayout()
    : mMeasures(stage::byDevice<Measures>({.phone = {{36, 2, 5, 10, {131, 121, 36}},
                                                     {53, 0, 10, 10, {140, 180, 46}},
                                                     {73, 3, 10, 20, {263, 243, 72}}},
                                           .tablet = {{53, 0, 10, 10, {140, 180, 46}},
                                                      {53, 0, 10, 10, {140, 180, 46}},
                                                      {106, 0, 20, 20, {280, 360, 92}}}})) {}

void AccountPopupItemLayout::alignRight(ui::StyleableTextLabel& label, int column, double width) const {
    double right = width - mMeasures.paddingRight;
    for (int next = column + 1; next < columnCount; ++next) right -= getColumnWidth(next);
    label.setX(right - label.measuredTextSize().width);
}

// Also when only the texts have changed: an equity that gains a digit must still end at its column's edge.
void AccountPopupItemLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool) {
    int column = 0;
    for (const int fieldId : {AccountDetails::Id, AccountDetails::Equity}) {
        auto* label = renderer.getLabel(fieldId);
        if (!label) return;
        alignRight(*label, column++, renderer.width());
        label->setY(mMeasures.paddingTop + (renderer.height() - label->measuredTextSize().height) / 2);
    }
}

void AccountPopupItemLayout::layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) {
    for (int column = 0; column < std::ssize(labels); ++column) alignRight(*labels[column], column, width);
}

void AccountPopupItemLayout::layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) {
    if (labels.size() < 2) return;
    labels[0]->setX(mMeasures.paddingLeft);
    alignRight(*labels[1], 1, width);
}

base::Size AccountPopupItemLayout::measureItem(ui::IDetailedListItemRenderer&) {
    return {getColumnWidth(0) + getColumnWidth(1) + getColumnWidth(2), mMeasures.rowHeight};
}

}  // namespace mobile
