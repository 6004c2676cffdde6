// Where the texts of an instrument stand that is shown alone: as in the list, with more beneath.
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

// Above a dialog: a line that parts it from the fields.
class SymbolDialogRowLayout final : public ExtendedRateListItemLayout {
public:
    using ExtendedRateListItemLayout::ExtendedRateListItemLayout;

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
};

}  // namespace mobile
