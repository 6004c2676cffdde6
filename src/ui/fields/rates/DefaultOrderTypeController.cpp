#include "ui/fields/rates/DefaultOrderTypeController.h"

#include <cmath>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/TradingProperties.h"
#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/ChoiceList.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

using config::CommonDialogResourceId;
using model::ExecutionType;

namespace {

constexpr double widestRange = 100;  // pips

bool hasRangeAtMarket(ExecutionType type) {
    return type == ExecutionType::MARKETRANGE || type == ExecutionType::LIMIT;
}

std::vector<Choice> offeredOrderTypes(const TradingConfig& config) {
    std::vector<Choice> choices{{ExecutionType::ATBEST, CommonDialogResourceId::CBAtBest}};
    if (config.getPropertyBool(ApplicationProperty::RangeExecutionEnabled))
        choices.push_back({ExecutionType::MARKETRANGE, CommonDialogResourceId::CBMarketRange});
    if (config.getPropertyBool(ApplicationProperty::LimitExecutionEnabled))
        choices.push_back({ExecutionType::LIMIT, CommonDialogResourceId::CBLIMIT});
    if (config.getPropertyBool(ApplicationProperty::VWAPEnabled) &&
        config.getPropertyBool(ApplicationProperty::SweepExecutionEnabled))
        choices.push_back({ExecutionType::SWEEP, CommonDialogResourceId::CBSweep});
    return choices;
}

}  // namespace

DefaultOrderTypeController::DefaultOrderTypeController(std::shared_ptr<IFXComboBox> combo,
                                                       std::shared_ptr<IFXNumberEditBox> atMarketEdit,
                                                       const TradingConfig& config,
                                                       const model::TradingProperties& properties)
    : mCombo(std::move(combo)),
      mAtMarketEdit(std::move(atMarketEdit)),
      mConfig(config),
      mProperties(properties),
      mAtMarketCtrl(std::make_unique<RateEditController>(mAtMarketEdit)) {}

DefaultOrderTypeController::~DefaultOrderTypeController() = default;

void DefaultOrderTypeController::initialize() {
    BaseController::initialize();
    const double step = mProperties.isMarketRangeFractional() ? 0.1 : 1;
    mAtMarketEdit->setMinimum(0);
    mAtMarketEdit->setMaximum(widestRange);
    mAtMarketCtrl->initialize();
    mAtMarketCtrl->setPrecision(mProperties.isMarketRangeFractional() ? 1 : 0);
    mAtMarketCtrl->setStep(step);
    if (std::isnan(mDefaultAtMarket)) mDefaultAtMarket = step;

    fill();
    showRange();
    mListening += mCombo->events().subscribe(stage::change, [this](base::Event&) {
        showRange();
        dispatchChange(false);
    });
    mListening +=
        mAtMarketCtrl->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { dispatchChange(false); });
    mListening += resourceManager().subscribe(base::ResourceManager::change, [this](base::Event&) { fill(); });
}

void DefaultOrderTypeController::finalize() {
    mListening.clear();
    mAtMarketCtrl->finalize();
    BaseController::finalize();
}

void DefaultOrderTypeController::enableAccess(bool enabled) {
    mCombo->setEnabled(enabled);
    if (enabled)
        showRange();
    else
        mAtMarketEdit->setEnabled(false);
}

// ---- the type

void DefaultOrderTypeController::fill() {
    offerChoices(*mCombo, offeredOrderTypes(mConfig));
    // The types with a range replace each other; a type that is not offered at all visibly becomes "at best".
    if (choose(*mCombo, mDefaultType)) return;
    if (hasRangeAtMarket(mDefaultType)) {
        for (const auto type : {ExecutionType::MARKETRANGE, ExecutionType::LIMIT}) {
            if (choose(*mCombo, type)) return;
        }
    }
    choose(*mCombo, ExecutionType::ATBEST);
}

ExecutionType DefaultOrderTypeController::orderType() const { return chosen(*mCombo, ExecutionType::ATBEST); }

// ---- the range

bool DefaultOrderTypeController::hasRange() const { return hasRangeAtMarket(orderType()); }

void DefaultOrderTypeController::showRange() {
    mAtMarketEdit->setEnabled(hasRange());
    mAtMarketEdit->setValue(hasRange() ? mDefaultAtMarket : 0);
}

double DefaultOrderTypeController::atMarket() const { return hasRange() ? mAtMarketEdit->value() : 0; }

void DefaultOrderTypeController::setAtMarket(double pips) {
    mDefaultAtMarket = pips;
    showRange();
}

FXValidationResult DefaultOrderTypeController::validate() {
    const double pips = atMarket();
    if (pips >= 0 && pips <= widestRange) return {};
    const auto number = [](double value) { return base::Convertor::formatNumber(value, 0); };
    auto message = base::localizedText("MsgMarketRangeInvalid", {number(0), number(widestRange)});
    return {true, mAtMarketEdit, "", "", std::move(message)};
}

}  // namespace ui
