// The list of positions on the phone. Its last column shows money or pips, as the trader chose in its head.
#pragma once

#include "mobile/tables/trades/TradeDetailedListController.h"

namespace mobile {

class TradeDetailedListPhoneController final : public TradeDetailedListController {
public:
    using TradeDetailedListController::TradeDetailedListController;

    void initialize() override;

protected:
    std::string_view shownField(const Column& column) const override;
    std::shared_ptr<ui::IListItemLayout> createItemLayout() const override;
    std::string_view getItemStyle(const base::ItemRef& item, int fieldId) override;
    std::shared_ptr<RowListHeaderController> createHeaderController(
        std::shared_ptr<ui::DetailedListHeader> header) override;
};

using ClosedTradeDetailedListPhoneController = TradeDetailedListPhoneController;

}  // namespace mobile
