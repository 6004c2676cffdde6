// The three columns of the list of accounts, placed from the right: name, equity, and the mark of the selected one.
#pragma once

#include "ui/lists/IListItemLayout.h"

namespace mobile {

class AccountPopupItemLayout final : public ui::IListItemLayout {
public:
    static constexpr int columnCount = 3;

    AccountPopupItemLayout();

    double getColumnWidth(int column) const { return mMeasures.columns[column]; }

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;
    void layoutFooterLabels(const ui::StyleableTextLabels& labels, double width) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& renderer) override;

private:
    struct Measures {
        double rowHeight, paddingTop, paddingRight, paddingLeft;
        double columns[columnCount];
    };

    void alignRight(ui::StyleableTextLabel& label, int column, double width) const;

    const Measures mMeasures;
};

}  // namespace mobile
