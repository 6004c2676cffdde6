/*
 * Works out what a position would gain or lose at the rate in a stop or limit editor and writes it
 * to labels. Each change in the editor runs the whole update again, and initialization runs it
 * once for the first display. The labels are hidden when there is no rate or no open position.
 */
#include "ui/fields/stops/StopLimitProfitLabelController.h"

#include "base/Convertor.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/order/OpenPosition.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/stops/IStopLimitEditController.h"

namespace ui {

using base::Convertor;

StopLimitProfitLabelController::StopLimitProfitLabelController(std::shared_ptr<IStopLimitEditController> editor,
                                                               std::shared_ptr<IRowSelectionController> positions,
                                                               Label title, Label profit, Label rate,
                                                               const model::FXDataModel& model)
    : mEditor(std::move(editor)),
      mPositions(std::move(positions)),
      mTitle(std::move(title)),
      mProfit(std::move(profit)),
      mRate(std::move(rate)),
      mModel(model) {}

void StopLimitProfitLabelController::initialize() {
    BaseController::initialize();
    mChange = mEditor->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { update(); });
    update();
}

void StopLimitProfitLabelController::finalize() {
    // The callback uses this object, so it ends before the base does.
    mChange.end();
    BaseController::finalize();
}

void StopLimitProfitLabelController::update() {
    const double rate = mEditor->regularRate();
    // Gives null both for an empty selection and for a row that is not an open position.
    const auto position = std::dynamic_pointer_cast<model::OpenPosition>(mPositions->row());
    const bool isShown = rate != 0 && position;
    for (const auto& label : {mTitle, mProfit, mRate}) {
        if (label) label->setVisible(isShown);
    }
    // Looked up only when there is something to show, so the return below also covers the hidden
    // case. The offer supplies the number of decimals for the rate.
    const auto offer =
        isShown && mModel.offers() ? mModel.offers()->findRow("offerId", position->offerId()) : nullptr;
    if (!offer) return;
    if (mRate) mRate->setText("@ " + Convertor::toPriceString(rate, offer->getInt("fractionDigits")));
    // The result comes from the position and the editor's rate, not from its current closing
    // price.
    mProfit->setText(Convertor::formatMoney(model::TradingCalculator::calcGrossPL(*position, rate)));
}

}  // namespace ui
