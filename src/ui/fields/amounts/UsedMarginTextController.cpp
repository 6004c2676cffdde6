#include "ui/fields/amounts/UsedMarginTextController.h"

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/calc/MarginCalculator.h"
#include "model/enums/MarginReqType.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/amounts/AmountController.h"
#include "ui/fields/amounts/IAmountSelectionController.h"
#include "ui/fields/selection/LinkedRowSelectionController.h"

namespace ui {

using model::MarginCalculator;
using model::MarginRequirements;
using model::MMRDisplayMode;

UsedMarginTextController::UsedMarginTextController(std::shared_ptr<IFXLabel> label, const model::FXDataModel& model,
                                                   Selector symbols, Selector accounts,
                                                   std::shared_ptr<IAmountSelectionController> amount)
    : mLabel(std::move(label)),
      mModel(model),
      mSymbols(std::move(symbols)),
      mAccounts(std::move(accounts)),
      mAmount(std::move(amount)) {}

void UsedMarginTextController::initialize() {
    BaseController::initialize();
    for (IFXController* each :
         {static_cast<IFXController*>(mAmount.get()), static_cast<IFXController*>(mAccounts.get()),
          static_cast<IFXController*>(mSymbols.get())})
        mListening += each->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { recalc(); });
    recalc();
}

void UsedMarginTextController::finalize() {
    mListening.clear();
    BaseController::finalize();
}

void UsedMarginTextController::recalc() {
    const auto offer = mSymbols->row(), account = mAccounts->row();
    if (!offer || !account) return;
    const auto unitSize =
        model::TradingCalculator::getOfferBaseUnitSize(*offer, AmountController::baseUnitSizeOf(*account));
    const double units = mAmount->lots() / static_cast<double>(unitSize);
    const auto value = units > 0 ? base::Convertor::formatMoney(units * requirement(*offer, *account)) : "";
    const auto text = base::localizedText(config::CommonDialogResourceId::LbUsedMargin);
    mLabel->setText(mColumnMode ? value : base::ResourceManager::fill(text, {value}));
}

// Where the server gives only one requirement, that is the one to show.
double UsedMarginTextController::requirement(const model::Row& offer, const model::Row& account) const {
    const auto required = requirements(offer, account);
    const auto mode = mModel.properties().displayModeMMR();
    const double wanted = mode == MMRDisplayMode::Undefined ? required.MMR
                          : mode == MMRDisplayMode::LMR     ? required.LMR
                                                            : required.EMR;
    return wanted != 0 ? wanted : required.MMR;
}

MarginRequirements UsedMarginTextController::requirements(const model::Row& offer,
                                                          const model::Row& account) const {
    const auto unitSize = AmountController::baseUnitSizeOf(account);
    if (!MarginCalculator::isAccountBasedMR(mModel.properties())) {
        return MarginCalculator::leverageProfileMR(mModel, offer, account.getString("leverageProfileId"), unitSize)
            .value_or(MarginRequirements{.MMR = offer.getNumber("mmr")});
    }
    const bool hasEntryMargin =
        mModel.properties().featureAccess()->check(
            model::Feature::ThreeLevelMargin, model::FeatureContext::Global()) == model::FeatureStatus::Enabled;
    const double given = account.getNumber(hasEntryMargin ? "marginReqEntry" : "marginReq");
    const bool isMoney = account.getString("marginReqType") == model::MarginReqType::Money;
    return MarginCalculator::accountMR(offer, unitSize, isMoney ? given : 0, isMoney ? 0 : given);
}

// ---- of an existing order

OrderUsedMarginTextController::OrderUsedMarginTextController(std::shared_ptr<IFXLabel> label,
                                                             const model::FXDataModel& model, Selector orders,
                                                             std::shared_ptr<IAmountSelectionController> amount)
    : OrderUsedMarginTextController(
          std::move(label), model,
          std::make_shared<LinkedRowSelectionController>(orders, "currency", model.offers(), "currency"),
          std::make_shared<LinkedRowSelectionController>(orders, "accountId", model.accounts(), "accountId"),
          std::move(amount)) {}

OrderUsedMarginTextController::OrderUsedMarginTextController(std::shared_ptr<IFXLabel> label,
                                                             const model::FXDataModel& model, Link symbol,
                                                             Link account,
                                                             std::shared_ptr<IAmountSelectionController> amount)
    : UsedMarginTextController(std::move(label), model, symbol, account, std::move(amount)),
      mSymbol(symbol),
      mAccount(account) {}

void OrderUsedMarginTextController::initialize() {
    mSymbol->initialize();
    mAccount->initialize();
    UsedMarginTextController::initialize();
}

void OrderUsedMarginTextController::finalize() {
    UsedMarginTextController::finalize();
    mSymbol->finalize();
    mAccount->finalize();
}

}  // namespace ui
