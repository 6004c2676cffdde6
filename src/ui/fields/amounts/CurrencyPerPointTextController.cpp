#include "ui/fields/amounts/CurrencyPerPointTextController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/offer/Offer.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/amounts/AmountController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/format/AmountFormatter.h"

namespace ui {

using config::CommonDialogResourceId;

CurrencyPerPointTextControllerBase::CurrencyPerPointTextControllerBase(
    std::shared_ptr<IFXLabel> label, const model::TradingProperties& properties,
    std::shared_ptr<IAmountSelectionController> amount, std::vector<Selector> selectors)
    : mLabel(std::move(label)),
      mProperties(properties),
      mAmount(std::move(amount)),
      mSelectors(std::move(selectors)) {}

void CurrencyPerPointTextControllerBase::initialize() {
    BaseController::initialize();
    const auto react = [this](FXChangeEvent&) { recalc(); };
    mListening += mAmount->subscribe(FXChangeEvent::CHANGE, react);
    for (const auto& selector : mSelectors) mListening += selector->subscribe(FXChangeEvent::CHANGE, react);
    recalc();
}

void CurrencyPerPointTextControllerBase::finalize() {
    mListening.clear();
    BaseController::finalize();
}

void CurrencyPerPointTextControllerBase::recalc() {
    const double units = mAmount->lots() / std::max(1.0, static_cast<double>(baseUnitSize()));
    const auto value = units > 0 ? AmountFormatter::formatPoints(units * pipCost()) : "";
    if (mColumnMode) return mLabel->setText(value);
    using base::ResourceManager;
    mLabel->setText(mAmountMode == AmountMode::Lot
                        ? ResourceManager::fill(base::localizedText(CommonDialogResourceId::LbPerPip), {value})
                        : ResourceManager::fill(base::localizedText(CommonDialogResourceId::LbCurrencyPointText),
                                                {mProperties.accountCurrency(), value}));
}

// ---- of a new order

std::int32_t CurrencyPerPointTextController::baseUnitSize() const {
    const auto account = mAccounts->row(), offer = mSymbols->row();
    const auto size = account ? AmountController::baseUnitSizeOf(*account) : 0;
    return offer ? model::TradingCalculator::getOfferBaseUnitSize(*offer, size) : size;
}

double CurrencyPerPointTextController::pipCost() const {
    const auto offer = std::dynamic_pointer_cast<model::Offer>(mSymbols->row());
    return offer ? model::TradingCalculator::calcPipCost(*offer, baseUnitSize()) : 1;
}

// ---- of an existing order

std::int32_t CurrencyPerPointOrderTextController::baseUnitSize() const {
    const auto order = mOrders->row();
    return order ? order->getInt("tradingUnitSize") : 1;
}

double CurrencyPerPointOrderTextController::pipCost() const {
    const auto order = mOrders->row();
    return order ? order->getNumber("pipCost") : 1;
}

}  // namespace ui
