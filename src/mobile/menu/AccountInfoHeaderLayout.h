// Places the single heading of a list in the account menu.
#pragma once

#include "mobile/tables/LayoutStyle.h"
#include "ui/lists/IListItemLayout.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class AccountInfoHeaderLayout final : public ui::IListHeaderLayout {
public:
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double) override {
        if (!labels.empty()) labels.front()->setX(mPadding);
    }

private:
    const double mPadding = LayoutStyle("instrumentLayout").number("headerPaddingLeft");
};

}  // namespace mobile
