// The logic of the dialog that closes an open position, or a part of it, at the market.
//
// Whoever opens it names the position. A subclass makes the fields and puts them into the protected members.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "model/enums/ExecutionType.h"
#include "model/enums/TimeInForceType.h"
#include "ui/dialogs/CommandDialogControllerBase.h"

namespace ui {

class IAmountSelectionController;
class IFXRateController;
class IOrderTypeController;
class IRowSelectionController;
class ITimeInForceController;
struct DefaultSettingsProfile;

class CloseTradeDialogControllerBase : public CommandDialogControllerBase {
public:
    using CommandDialogControllerBase::CommandDialogControllerBase;
    ~CloseTradeDialogControllerBase() override;

    // Before the dialog is shown.
    void addSelectedRow(model::RowRef position) { mSelectedRows.push_back(std::move(position)); }
    void addSelectedTrade(std::string_view tradeId);  // an unknown one adds nothing
    const std::vector<model::RowRef>& selectedRows() const { return mSelectedRows; }

    // They win over what was chosen in the last such dialog.
    std::optional<model::TimeInForceType> defaultTimeInForce() const { return mDefaultTimeInForce; }
    void setDefaultTimeInForce(std::optional<model::TimeInForceType> type) { mDefaultTimeInForce = type; }
    std::optional<model::ExecutionType> defaultOrderType() const { return mDefaultOrderType; }
    void setDefaultOrderType(std::optional<model::ExecutionType> type) { mDefaultOrderType = type; }
    double defaultAtMarket() const { return mDefaultAtMarket; }  // -1 for none
    void setDefaultAtMarket(double pips) { mDefaultAtMarket = pips; }

protected:
    void initialize() override;
    void onOK() override;
    bool validate() override;

    void saveSettings();
    virtual Command closeTrade(std::string_view tradeId, std::int32_t lots);

    std::shared_ptr<IRowSelectionController> mTradeSelector;
    std::shared_ptr<IFXRateController> mCloseRateController;
    std::shared_ptr<IAmountSelectionController> mAmountSelector;
    std::shared_ptr<IOrderTypeController> mOrderTypeSelector;
    std::shared_ptr<ITimeInForceController> mTimeInForceSelector;

private:
    DefaultSettingsProfile& profile() const;
    void tell(std::string_view textId) const;

    std::vector<model::RowRef> mSelectedRows;
    std::optional<model::TimeInForceType> mDefaultTimeInForce;
    std::optional<model::ExecutionType> mDefaultOrderType;
    double mDefaultAtMarket = -1;
};

}  // namespace ui
