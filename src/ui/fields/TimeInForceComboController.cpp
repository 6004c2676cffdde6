#include "ui/fields/TimeInForceComboController.h"

#include <algorithm>

#include "base/ResourceManager.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDateTimePicker.h"
#include "ui/fields/ChoiceList.h"
#include "ui/fields/IOrderTypeController.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

using config::CommonDialogResourceId;
using model::ExecutionType;
using model::TimeInForceType;

namespace {

constexpr struct {
    TimeInForceType type;
    std::string_view textId;
} lifetimes[] = {{TimeInForceType::GTC, CommonDialogResourceId::CBGoodTillCancel},
                 {TimeInForceType::DAY, CommonDialogResourceId::CBDayLong},
                 {TimeInForceType::GTD, CommonDialogResourceId::CBGoodTillDate},
                 {TimeInForceType::IOC, CommonDialogResourceId::CBImmidiateOrCancel},
                 {TimeInForceType::FOK, CommonDialogResourceId::CBFillOrKill}};

}  // namespace

TimeInForceComboController::TimeInForceComboController(std::shared_ptr<IFXComboBox> combo,
                                                       const model::FXDataModel& model, const TradingConfig& config,
                                                       std::shared_ptr<IOrderTypeController> orderType,
                                                       std::shared_ptr<IFXDateTimePicker> expiration)
    : mCombo(std::move(combo)),
      mModel(model),
      mConfig(config),
      mOrderType(std::move(orderType)),
      mExpiration(std::move(expiration)) {}

void TimeInForceComboController::initialize() {
    BaseController::initialize();
    mListening += mCombo->events().subscribe(stage::change, [this](base::Event&) {
        enablePicker();
        dispatchChange(false);
    });
    if (mOrderType) {
        mListening += mOrderType->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { fill(timeInForce()); });
    }
    mListening +=
        resourceManager().subscribe(base::ResourceManager::change, [this](base::Event&) { fill(timeInForce()); });
    fill(mStored);
    enablePicker();
}

void TimeInForceComboController::finalize() {
    mListening.clear();
    BaseController::finalize();
}

void TimeInForceComboController::enableAccess(bool enabled) { mCombo->setEnabled(enabled); }

// ---- what is on offer

bool TimeInForceComboController::isOrderType(ExecutionType type) const {
    return mOrderType && mOrderType->orderType() == type;
}

bool TimeInForceComboController::isOffered(TimeInForceType type) const {
    const auto dayLike = mConfig.getProperty(ApplicationProperty::ECNExecution) == "true" ? TimeInForceType::DAY
                                                                                          : TimeInForceType::GTD;
    switch (type) {
        case TimeInForceType::GTC:
            return !mMarketOrder || !isOrderType(ExecutionType::MARKETRANGE);
        case TimeInForceType::IOC:
            return mMarketOrder;
        case TimeInForceType::FOK:
            return mMarketOrder && (!isOrderType(ExecutionType::ATBEST) ||
                                    mConfig.getPropertyBool(ApplicationProperty::MarketFOKExecutionEnabled));
        default:
            if (type != dayLike || (type == TimeInForceType::GTD && !mExpiryDateSupported)) return false;
            if (mConfig.getPropertyBool(ApplicationProperty::FullDayExpirationSupport)) return true;
            return !mMarketOrder && mModel.properties().featureAccess()->check(model::Feature::DayTimeInForce,
                                                                               model::FeatureContext::Global()) ==
                                        model::FeatureStatus::Enabled;
    }
}

void TimeInForceComboController::fill(TimeInForceType wanted) {
    std::vector<Choice> choices;
    for (const auto& each : lifetimes) {
        if (isOffered(each.type)) choices.push_back({each.type, each.textId});
    }
    offerChoices(*mCombo, choices);
    if (choose(*mCombo, wanted)) return;
    if (isOrderType(ExecutionType::ATBEST) && choose(*mCombo, TimeInForceType::IOC)) return;
    if (!choices.empty()) chooseValue(*mCombo, choices.front().value);
}

// ---- the choice

TimeInForceType TimeInForceComboController::timeInForce() const { return chosen(*mCombo, mStored); }

void TimeInForceComboController::enablePicker() {
    if (mExpiration) mExpiration->setEnabled(timeInForce() == TimeInForceType::GTD);
}

std::optional<base::CivilTime> TimeInForceComboController::expirationDate() const {
    return mExpiration ? mExpiration->selectedDateUTC() : std::nullopt;
}

}  // namespace ui
