// The logic of the dialog that sets, changes or deletes the stop or limit of an account's whole position in a
// symbol.
//
// A subclass creates the selectors and the editors. Only editors made by `createNetController` lead to commands.
#pragma once

#include <optional>
#include <string_view>

#include "model/enums/CloseOrderType.h"
#include "model/enums/MarketSide.h"
#include "ui/dialogs/AccountSymbolDefaults.h"
#include "ui/dialogs/BasicStopLimitDialogController.h"

namespace ui {

class NetStopLimitEditController;

class NetStopLimitDialogControllerBase : public BasicStopLimitDialogController, public AccountSymbolDefaults {
public:
    using BasicStopLimitDialogController::BasicStopLimitDialogController;

protected:
    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;
    void onOK() override;
    bool isOwnerOpen() const override { return !isPositionChanged(); }
    model::RowRef editedOrder() const override;
    bool catchUp(const model::ITradingCommand& failed) override;
    virtual model::Feature requiredFeature() const { return model::Feature::NetStopLimitOrders; }

private:
    const NetStopLimitEditController* netEditor(model::CloseOrderType kind) const;  // null if it is not edited here
    void positionsChanged();
    bool isPositionChanged() const;
    bool cancelIfPositionChanged();  // returns true if it has cancelled the dialog
    // Empty when nothing is to be changed; a null command when the platform cannot build it.
    std::optional<Command> createCommand(const NetStopLimitEditController& editor,
                                         model::CloseOrderType kind) const;

    model::MarketSide mShownSide = model::MarketSide::BUY;  // of the positions when the dialog opened
    bool mHadPosition = false;
    base::Subscription mCheck;
};

}  // namespace ui
