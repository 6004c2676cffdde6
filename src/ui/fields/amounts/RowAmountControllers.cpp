#include "ui/fields/amounts/RowAmountControllers.h"

#include <utility>

#include "model/FXDataModel.h"
#include "model/binding/RowChangeWatcher.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/selection/LinkedRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"

namespace ui {

RowAmountController::RowAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                                         std::shared_ptr<SymbolAmountFormatter> formatter, Selector rows)
    : RowAmountController(
          std::move(input), model, std::move(formatter), rows,
          std::make_shared<LinkedRowSelectionController>(rows, "accountId", model.accounts(), "accountId"),
          std::make_shared<LinkedRowSelectionController>(rows, "currency", model.offers(), "currency")) {}

RowAmountController::RowAmountController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                                         std::shared_ptr<SymbolAmountFormatter> formatter, Selector rows,
                                         Link account, Link offer)
    : AmountComboController(std::move(input), model, std::move(formatter), account, offer),
      mRows(std::move(rows)),
      mAccount(std::move(account)),
      mOffer(std::move(offer)) {}

std::shared_ptr<model::Row> RowAmountController::amountFormatRow() const { return mRows->row(); }

void RowAmountController::initialize() {
    mAccount->initialize();
    mOffer->initialize();
    AmountComboController::initialize();
    mChange = mRows->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { rowChanged(); });
    rowChanged();
}

void RowAmountController::finalize() {
    AmountComboController::finalize();
    mOffer->finalize();
    mAccount->finalize();
    mChange.end();
    mWatcher.reset();
}

void RowAmountController::rowChanged() {
    mWatcher.reset();
    const auto row = mRows->row();
    if (!row) return;
    mWatcher = model::RowChangeWatcher::watchRow(row, [this] { followRow(); });
    if (!isSameRow(std::exchange(mRow, row), row)) {
        state().follow();
        mRowLots = 0;
    }
    followRow();
}

void RowAmountController::followRow() {
    const auto row = mRows->row();
    const auto lots = row ? row->getInt("lot") : 0;
    if (std::exchange(mRowLots, lots) == lots) return;
    amountChanged(lots);
    followLots(lots);
}

// What the trader left alone is the server's own value.
FXValidationResult OrderAmountController::validate() {
    return isEdited() ? AmountComboController::validate() : FXValidationResult{};
}

}  // namespace ui
