// The controller of the dialog that closes an open position, or a part of it, at the market.
//
// The caller names the position. A subclass creates the field controllers and stores them in the protected members.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "ui/dialogs/MarketCommandDialogControllerBase.h"

namespace ui {

class IAmountSelectionController;
class IFXRateController;
class IRowSelectionController;

class CloseTradeDialogControllerBase : public MarketCommandDialogControllerBase {
public:
    explicit CloseTradeDialogControllerBase(std::string_view okButtonId = {}, std::string_view cancelButtonId = {});
    ~CloseTradeDialogControllerBase() override;

    // Before the dialog is shown.
    void addSelectedRow(model::RowRef position) { mSelectedRows.push_back(std::move(position)); }
    void addSelectedTrade(std::string_view tradeId);  // an unknown one adds nothing
    const std::vector<model::RowRef>& selectedRows() const { return mSelectedRows; }

protected:
    void initialize() override;
    void onOK() override;
    bool validate() override;
    std::optional<Errand> errandOf(const Command& command) const override;

    virtual Command closeTrade(std::string_view tradeId, std::int32_t lots);

    std::shared_ptr<IRowSelectionController> mTradeSelector;
    std::shared_ptr<IFXRateController> mCloseRateController;
    std::shared_ptr<IAmountSelectionController> mAmountSelector;

private:
    bool lacksPrices() const;
    void tell(std::string_view textId) const;

    std::vector<model::RowRef> mSelectedRows;
};

}  // namespace ui
