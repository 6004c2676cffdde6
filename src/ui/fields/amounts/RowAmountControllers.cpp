#include "ui/fields/amounts/RowAmountControllers.h"

#include "model/FXDataModel.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/selection/LinkedRowSelectionController.h"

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
}

void RowAmountController::rowChanged() {
    if (const auto row = mRows->row()) takeAmount(*row);
}

void OrderAmountController::takeAmount(const model::Row& order) { setLots(order.getInt("lot")); }

void TradeAmountComboController::takeAmount(const model::Row& position) {
    setMaxLots(position.getInt("lot"));
    setLots(maxLots());
}

}  // namespace ui
