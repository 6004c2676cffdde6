// Closes all positions of one symbol, or those of one side. It names the positions that it could not close.
#pragma once

#include <vector>

#include "mobile/shell/ApplicationAccess.h"
#include "model/rows/IRowsCollectionListener.h"
#include "ui/dialogs/MarketCommandDialogControllerBase.h"

namespace mobile {

class CloseTradeSetDialogController final : public ui::MarketCommandDialogControllerBase,
                                            private model::IRowsCollectionListener,
                                            private ApplicationAccess {
public:
    enum Mode { ModeCloseAll, ModeCloseBuy, ModeCloseSell };

    CloseTradeSetDialogController();

    // Set these before the dialog is shown.
    void setSummary(model::RowRef summary) { mSummary = std::move(summary); }
    void setMode(Mode mode) { mMode = mode; }

protected:
    void createControllers() override;
    void initialize() override;
    void finalize() override;
    void onOK() override;
    void onRowSelectorEvent(ui::RowSelectorEvent& event) override;
    std::optional<ui::Errand> errandOf(const Command& command) const override;
    bool catchUp(const model::ITradingCommand& failed) override;

private:
    using Positions = std::vector<model::RowRef>;
    struct Closing {
        Command command;  // null when the trader lacks the right or the platform cannot build it
        Positions positions;
    };

    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef& row) override;
    void onRowRemoved(const model::RowRef&) override {}
    std::vector<std::string_view> rateFields() const;
    bool tellThatNothingIsLeft();
    void cancelOnce();

    Positions positionsToClose() const;
    std::vector<Closing> planClosings() const;
    Command closeNet(const model::Row& position) const;
    Command closeSingle(const model::Row& position) const;
    bool isEnabledFor(const model::Row& position, model::Feature feature) const;
    bool closesNet(const model::Row& position) const;

    model::RowRef mSummary;
    Mode mMode = ModeCloseAll;
    std::vector<Closing> mClosings;  // of the last OK
    base::Subscription mGroupChange, mSummaryChange, mReload;
};

}  // namespace mobile
