// The layouts of an instrument that is shown on its own: as in the list, with more below.
#pragma once

#include "mobile/tables/rates/RateListItemLayout.h"
#include "mobile/tables/rows/DetailsHeaderLineLayout.h"

namespace mobile {

// On its page: a line with rollovers, pip cost and margin.
class RateDetailsItemPhoneLayout final : public ExtendedRateListItemLayout {
public:
    explicit RateDetailsItemPhoneLayout(std::string_view styleName);

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
    base::Size measureItem(ui::IDetailedListItemRenderer& renderer) override;

private:
    DetailsHeaderLinePhoneLayout mDetails;
};

// Above a dialog: with a line that separates it from the fields.
class SymbolDialogRowLayout final : public ExtendedRateListItemLayout {
public:
    using ExtendedRateListItemLayout::ExtendedRateListItemLayout;

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
};

}  // namespace mobile
