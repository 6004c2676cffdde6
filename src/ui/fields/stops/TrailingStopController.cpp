/*
 * Runs the trailing type combo and the step box as one field. The chosen type decides the range,
 * precision and value of the box and whether it can be edited, so each change of type goes through
 * applyType(). Which types are offered depends on the enabled features and the permitted fixed
 * steps. Type and step share the edit state of the step's rate controller, and changes to either
 * are passed on to listeners. The symbol matters for the dynamic step, which is taken from its pip
 * fraction.
 */
#include "ui/fields/stops/TrailingStopController.h"

#include <algorithm>
#include <utility>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ObservableList.h"
#include "base/ResourceManager.h"
#include "config/texts/CommonDialogResourceId.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "stage/Events.h"
#include "ui/contracts/ComboPickEvent.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/ChoiceList.h"
#include "ui/fields/IFlagController.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"

namespace ui {

using config::CommonDialogResourceId;
using model::TrailingType;

TrailingStopController::TrailingStopController(std::shared_ptr<IFlagController> enabled,
                                               std::shared_ptr<IFXComboBox> typeCombo,
                                               std::shared_ptr<IFXNumberEditBox> stepEdit,
                                               const model::FXDataModel& model,
                                               std::shared_ptr<IRowSelectionController> symbols)
    : mEnabled(std::move(enabled)),
      mTypeCombo(std::move(typeCombo)),
      mStepEdit(std::move(stepEdit)),
      mModel(model),
      mSymbols(std::move(symbols)),
      mStepCtrl(std::make_unique<RateEditController>(mStepEdit)) {}

TrailingStopController::~TrailingStopController() = default;

void TrailingStopController::initialize() {
    BaseController::initialize();
    // Fills the list first, as a type can be chosen only from what is offered. Subscriptions
    // follow later, so they do not see this setup.
    offerTypes(TrailingType::None);
    setTrailingType(mDefaultType);
    if (mSymbols) {
        mSymbol = mSymbols->row();
        mListening += mSymbols->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
            // The remembered row is swapped for the new one in the same step. Only another symbol
            // applies the type again, as that would put a fixed step back to its default.
            if (!isSameRow(std::exchange(mSymbol, mSymbols->row()), mSymbols->row())) applyType();
        });
    }
    mListening += mEnabled->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { recalcEnabled(); });
    // A pick by the trader marks the field as edited; the change event below does the rest.
    mListening += mTypeCombo->events().subscribe(ComboPickEvent::PICK, [this](ComboPickEvent&) { state().edit(); });
    mListening += mTypeCombo->events().subscribe(stage::change, [this](base::Event&) {
        // The box is adapted before listeners are told, so that they read a step that fits the new
        // type.
        applyType();
        dispatchChange(false);
    });
    mListening += mStepCtrl->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { dispatchChange(false); });
}

void TrailingStopController::finalize() {
    mListening.clear();
    // An edit must not survive into the next use of the dialog.
    state().follow();
    BaseController::finalize();
}

// The step controller's state serves the type as well, so editing either marks both.
FieldState& TrailingStopController::state() const { return mStepCtrl->state(); }

model::RowRef TrailingStopController::selectedOffer() const { return mSymbols ? mSymbols->row() : nullptr; }

// ---- the type

void TrailingStopController::offerTypes(TrailingType present) {
    const auto access = mModel.properties().featureAccess();
    const auto isEnabled = [&](model::Feature feature) {
        return access->check(feature, model::FeatureContext::Global()) == model::FeatureStatus::Enabled;
    };
    std::vector<Choice> choices{{TrailingType::None, CommonDialogResourceId::StrTrailingNone}};
    // The present type stays in the list even when its feature is off, otherwise an existing
    // setting could not be shown.
    if (isEnabled(model::Feature::TrailingDynamic) || present == TrailingType::Dynamic)
        choices.emplace_back(TrailingType::Dynamic, CommonDialogResourceId::StrTrailingDynamic);
    // With a maximum of 1 no fixed step is possible, since the smallest is at least 2.
    const bool hasFixedSteps = mModel.properties().trailingFixedMax() >= smallestFixedStep();
    if ((isEnabled(model::Feature::TrailingFixed) && hasFixedSteps) || present == TrailingType::Fixed)
        choices.emplace_back(TrailingType::Fixed, CommonDialogResourceId::StrTrailingFixed);
    offerChoices(*mTypeCombo, choices);
    // Leaves the combo at none; a caller that wants another type sets it afterwards.
    choose(*mTypeCombo, TrailingType::None);
}

TrailingType TrailingStopController::trailingType() const { return chosen(*mTypeCombo, TrailingType::None); }

void TrailingStopController::setTrailingType(TrailingType type) {
    // Also remembered as the type that a later initialize() starts with.
    mDefaultType = type;
    choose(*mTypeCombo, type);
    applyType();
}

// ---- the step

// To the server a step of 1 means dynamic.
std::int32_t TrailingStopController::smallestFixedStep() const {
    // A configured minimum of 0 or 1 becomes 2, while 10 stays 10.
    return std::max(2, mModel.properties().trailingFixedMin());
}

double TrailingStopController::dynamicStep() const {
    const auto offer = selectedOffer();
    // A tenth of a pip is assumed as long as no symbol is selected.
    return offer ? offer->getNumber("pipFraction") : 0.1;
}

std::int32_t TrailingStopController::trailingStep() const {
    const auto type = trailingType();
    // The box counts only for a fixed step. For a dynamic one it shows a fraction such as 0.1,
    // which is not the step to send, so the code of the type is returned.
    return type == TrailingType::Fixed ? base::toInt32(mStepEdit->value()) : model::code(type);
}

void TrailingStopController::applyType() {
    // The bounds go in before the value, so that it meets those of the new type and not of the
    // previous one.
    const auto show = [this](double minimum, double maximum, double value) {
        mStepEdit->setMinimum(minimum);
        mStepEdit->setMaximum(maximum);
        mStepEdit->setValue(value);
    };
    switch (trailingType()) {
        case TrailingType::None:
            show(0, 0, 0);
            break;
        case TrailingType::Dynamic: {
            const double step = dynamicStep();
            // A step of 1 needs no decimals and 0.1 needs one. The box then runs from 0 to 1 and
            // shows the step itself.
            mStepCtrl->setPrecision(step == 1 ? 0 : 1);
            mStepCtrl->setStep(step);
            show(0, std::max(1.0, step), step);
            break;
        }
        case TrailingType::Fixed:
            mStepCtrl->setPrecision(0);
            mStepCtrl->setStep(1);
            // Fits the default into the bounds: with 10 to 300, a default of 5 becomes 10 and 500
            // becomes 300. If the maximum lies below the smallest step, the smallest step wins.
            show(smallestFixedStep(), mModel.properties().trailingFixedMax(),
                 std::max(smallestFixedStep(), std::min(mModel.properties().trailingFixedMax(), mDefaultStep)));
            break;
    }
    // The step box is open only for a fixed type, so this has to follow each change of type.
    recalcEnabled();
}

void TrailingStopController::enableAccess(bool allowed) {
    // Permission alone does not open the controls; the flag and the list of types still decide.
    if (allowed) return recalcEnabled();
    mTypeCombo->setEnabled(false);
    mStepEdit->setEnabled(false);
}

void TrailingStopController::recalcEnabled() {
    const auto types = mTypeCombo->items();
    // A list with only one entry leaves nothing to choose.
    const bool isUsable = mEnabled->boolValue() && types && types->length() > 1;
    mTypeCombo->setEnabled(isUsable);
    mStepEdit->setEnabled(isUsable && trailingType() == TrailingType::Fixed);
}

FXValidationResult TrailingStopController::validate() {
    const auto least = smallestFixedStep(), most = mModel.properties().trailingFixedMax(), step = trailingStep();
    // Bounds apply only to a fixed step in an enabled field, and both ends are allowed. The
    // message names them and the result points to the step box.
    if (!mEnabled->boolValue() || trailingType() != TrailingType::Fixed || (step >= least && step <= most))
        return {};
    const auto text = base::localizedText(config::CommonMessageResourceId::MsgIncorrectTrailingStop);
    return {true, mStepEdit, "", "", base::ResourceManager::fill(text, {base::toText(least), base::toText(most)})};
}

}  // namespace ui
