// The logic of the dialog that places two entry orders of which the first to execute cancels the other.
//
// They share account, symbol, amount and time in force. A subclass creates the fields and stores them in the
// protected members; of `mOrders` it fills side, rate, stop, limit and, where a stop can be set, the trailing stop.
#pragma once

#include <array>
#include <memory>

#include "base/Subscriptions.h"
#include "ui/dialogs/AccountSymbolDefaults.h"
#include "ui/dialogs/CommandDialogControllerBase.h"
#include "ui/dialogs/OrderCommandFactory.h"

namespace ui {

class IAmountSelectionController;
struct DefaultSettingsProfile;

class SimpleOCODialogControllerBase : public CommandDialogControllerBase, public AccountSymbolDefaults {
protected:
    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;
    void onOK() override;
    void saveSettings();

    std::shared_ptr<IAmountSelectionController> mAmountSelector;
    std::shared_ptr<ITimeInForceController> mTimeInForceSelector;
    std::array<OrderFields, 2> mOrders;

private:
    DefaultSettingsProfile& profile() const;
    void applyStopLimitAccess();

    base::Subscriptions mContextChanges;
};

}  // namespace ui
