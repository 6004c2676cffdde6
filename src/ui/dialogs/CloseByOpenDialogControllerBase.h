// The logic of the dialog that closes positions by an opposite market order, for accounts that may not close single
// positions. The amount follows the positions until the trader changes it. The dialog cancels itself when they are
// gone or have changed sides, because the order would then open one.
//
// A subclass creates the fields and stores them in the protected members.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "base/Subscriptions.h"
#include "ui/dialogs/AccountSymbolDefaults.h"
#include "ui/dialogs/MarketCommandDialogControllerBase.h"

namespace ui {

class IAmountSelectionController;
class IFXRateController;
class IMarketSideController;

class CloseByOpenDialogControllerBase : public MarketCommandDialogControllerBase, public AccountSymbolDefaults {
public:
    CloseByOpenDialogControllerBase();

    std::int32_t defaultAmount() const { return mDefaultAmount; }  // in lots; 0 for all that is open
    void setDefaultAmount(std::int32_t lots) { mDefaultAmount = lots; }
    // The position from which the dialog was opened, if it was: the amount follows this one.
    const model::RowRef& trade() const { return mTrade; }
    void setTrade(model::RowRef position) { mTrade = std::move(position); }

protected:
    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;
    bool validate() override;
    void onOK() override;
    void onRowSelectorEvent(RowSelectorEvent& event) override;
    std::optional<Errand> errandOf(const Command& command) const override;
    bool catchUp(const model::ITradingCommand&) override { return cancelIfGone(); }
    virtual void onSending(const Command& /*order*/) {}  // its answer may come inside the send that follows

    std::shared_ptr<IAmountSelectionController> mAmountSelector;
    std::shared_ptr<IFXRateController> mRateSelector;
    std::shared_ptr<IMarketSideController> mMarketSideSelector;  // opposite to the positions

private:
    struct Held {
        std::int32_t bought = 0, sold = 0;  // lots
        std::int32_t total() const { return bought + sold; }
    };

    Held countHeld() const;
    void judgeLater();
    void judge();
    void followPositions();
    std::int32_t proposedAmount() const;
    std::int32_t amountThatClosesTrade() const;
    std::string_view reasonToCancel() const;  // the id of its text; empty while the positions are there
    bool cancelIfGone();
    bool canSendNetOrder() const;
    Command createOrder() const;

    std::int32_t mDefaultAmount = 0;
    std::int32_t mOpenAmount = 0;
    model::RowRef mTrade;
    std::string mAccountId, mSymbol;  // selected when the selectors still had their rows
    base::Subscriptions mContextChanges;
    base::Subscription mJudgement;
};

}  // namespace ui
