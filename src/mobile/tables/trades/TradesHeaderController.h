// The heads of the positions' columns on the phone: beside the amounts' unit the trader chooses between money and
// pips for profit and loss.
#pragma once

#include "mobile/tables/RowListHeaderController.h"

namespace mobile {

class TradeListLabelFormatter;

class TradesHeaderController : public RowListHeaderController {
public:
    TradesHeaderController(std::shared_ptr<ui::DetailedListHeader> header,
                           std::shared_ptr<TradeListLabelFormatter> formatter,
                           std::shared_ptr<ui::SymbolAmountFormatter> amountFormatter);

    void initialize() override;

protected:
    void onListColumnClick(ui::DetailedListColumnEvent& tap) override;
    std::vector<std::string> heads() const override;
    void setupPLMode();  // from the stored option

private:
    const std::shared_ptr<TradeListLabelFormatter> mFormatter;
};

}  // namespace mobile
