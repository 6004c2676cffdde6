// The base controller of the dialogs for new market and entry orders.
//
// The caller sets symbol, account and side; what it leaves out is taken from the last such order. A subclass
// creates the field controllers, registers them in the order of validation, and stores them in `mFields`,
// `mAccountSelector` and `mAmountSelector`.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "model/enums/ExecutionType.h"
#include "model/enums/MarketSide.h"
#include "model/enums/TimeInForceType.h"
#include "ui/dialogs/CommandDialogControllerBase.h"
#include "ui/dialogs/OrderCommandFactory.h"

namespace ui {

class IAccountSelectionController;
class IAmountSelectionController;
class StopLimitEditControllerFactory;
struct DefaultSettingsProfile;

class CreateOrderDialogControllerBase : public CommandDialogControllerBase {
public:
    explicit CreateOrderDialogControllerBase(bool isMarketOrder, std::string_view okButtonId = {},
                                             std::string_view cancelButtonId = {});
    ~CreateOrderDialogControllerBase() override;

    // Before the dialog is shown.
    const std::string& defaultAccountId() const { return mDefaults.accountId; }
    void setDefaultAccountId(std::string id) { mDefaults.accountId = std::move(id); }
    const std::string& defaultSymbol() const { return mDefaults.symbol; }
    void setDefaultSymbol(std::string symbol) { mDefaults.symbol = std::move(symbol); }
    std::optional<model::MarketSide> defaultMarketSide() const { return mDefaults.side; }
    void setDefaultMarketSide(std::optional<model::MarketSide> side) { mDefaults.side = side; }
    double defaultAmount() const { return mDefaults.amount; }  // in thousands; 0 for none
    void setDefaultAmount(double amount) { mDefaults.amount = amount; }
    std::optional<model::TimeInForceType> defaultTimeInForce() const { return mDefaults.timeInForce; }
    void setDefaultTimeInForce(std::optional<model::TimeInForceType> type) { mDefaults.timeInForce = type; }
    std::optional<model::ExecutionType> defaultOrderType() const { return mDefaults.orderType; }
    void setDefaultOrderType(std::optional<model::ExecutionType> type) { mDefaults.orderType = type; }
    double defaultAtMarket() const { return mDefaults.atMarket; }  // -1 for none
    void setDefaultAtMarket(double pips) { mDefaults.atMarket = pips; }
    double defaultRate() const { return mDefaults.rate; }  // 0 for none
    void setDefaultRate(double rate) { mDefaults.rate = rate; }

protected:
    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;
    bool validate() override;
    void onOK() override;

    std::string_view settingsProfileId() const;
    bool isMarketOrder() const { return mIsMarketOrder; }
    std::int32_t selectedOfferId() const;  // -1 without a symbol
    const StopLimitEditControllerFactory& stopLimitFactory() const { return *mStopLimitFactory; }

    // False if there is no command to send.
    bool queueOrderCommand(const std::string& accountId, std::int32_t lots);
    void sendQueue();

    void saveSettings();
    bool storeStopLimitDistance() const { return mIsMarketOrder; }
    void saveDefaultAmount();

    bool isStopLimitEnabled() const;
    bool isAccountStopLimitEnabled(const std::string& accountId) const;
    virtual void onContextChange();  // the account or symbol has changed

    OrderFields mFields;
    std::shared_ptr<IAccountSelectionController> mAccountSelector;
    std::shared_ptr<IAmountSelectionController> mAmountSelector;

private:
    struct Defaults {
        std::string accountId, symbol;
        std::optional<model::MarketSide> side;
        double amount = 0;
        std::optional<model::TimeInForceType> timeInForce;
        std::optional<model::ExecutionType> orderType;
        double atMarket = -1;
        double rate = 0;
    };

    DefaultSettingsProfile& profile() const;
    void applyDefaults(const Defaults& defaults);
    void tell(std::string_view textId) const;

    const bool mIsMarketOrder;
    Defaults mDefaults;
    std::unique_ptr<StopLimitEditControllerFactory> mStopLimitFactory;
    std::vector<Command> mQueue;
    base::Subscription mAccountChange, mSymbolChange;
};

}  // namespace ui
