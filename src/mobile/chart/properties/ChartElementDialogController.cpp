/*
 * Leads a drawing's dialog from the stored settings to new ones. `initialize` has the view build a
 * form from the sheet, and binds the editors to it and to the stored settings. `onOK` builds fresh
 * settings from the editors and swaps them into the record, `onDelete` removes the record, and
 * both end in `finish`. A result that is already set makes either of them do nothing. The element,
 * settings and chart must be set first, since they are dereferenced without a test.
 */
#include "mobile/chart/properties/ChartElementDialogController.h"

#include <cmath>

#include "chart/control/ChartControl.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/frames/YFrame.h"
#include "chart/labels/ChartHorzRuleLabelFormatter.h"
#include "mobile/chart/properties/IChartElementView.h"
#include "mobile/chart/properties/PropertyForm.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/contracts/ControlId.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/EditModeEvent.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

void ChartElementDialogController::setChart(chart::ChartControl& chart,
                                            std::shared_ptr<ChartViewElementsConfig> viewConfig) {
    // Shares ownership, so the chart stays alive while the dialog uses it. This requires a chart
    // that is itself held by a shared_ptr.
    mChart = std::static_pointer_cast<chart::ChartControl>(chart.shared_from_this());
    mDrawings.emplace(std::move(viewConfig), chart.instrument() ? chart.instrument()->getName() : "");
}

void ChartElementDialogController::initialize() {
    const auto form = dynamic_cast<IChartElementView&>(*dialog()->view()).showSheet(sheet(), mCreationMode);
    DialogControllerBase::initialize();

    mEditors = std::make_shared<PropertyEditors>(dateChoices(), rateFormat());
    // Needs the form that `showSheet` returned, so the view has to be filled first.
    mEditors->bind(*form, sheet(), editedSettings());
    registerController(mEditors);
    // The tablet's page has no buttons, so both lookups are tested before a handler is attached.
    if (const auto button = getButton("deleteButton"))
        mSubscriptions += button->events().subscribe(stage::click, [this](base::Event&) { onDelete(); });
    if (const auto ok = getButton(ui::ControlId::OKButton)) {
        mSubscriptions += mEditors->subscribe(ui::FXChangeEvent::CHANGE,
                                              [this, ok](base::Event&) { ok->setEnabled(mEditors->canConfirm()); });
    }
}

void ChartElementDialogController::finalize() {
    // The change handler dereferences mEditors, so it has to go before they do.
    mSubscriptions.clear();
    mEditors.reset();
    DialogControllerBase::finalize();
}

chart::ElementSettings& ChartElementDialogController::editedSettings() const {
    return dynamic_cast<chart::ElementSettings&>(*mSettings);
}

PropertyEditors::Dates ChartElementDialogController::dateChoices() const {
    const auto history = mChart->getHistory();
    const auto* area = mElement->area();
    // A drawing without an area has no canvas to ask, and the formatter gets a null converter.
    return {history, std::make_shared<chart::ChartHorzRuleLabelFormatter>(
                         history, area ? area->elementCanvas().getDateConverter() : nullptr)};
}

PropertyEditors::Rates ChartElementDialogController::rateFormat() const {
    const auto& instrument = mChart->instrument();
    PropertyEditors::Rates rates;
    if (const auto* frame = mElement->area() ? mElement->area()->yframe() : nullptr)
        rates = {.precision = frame->digits(), .step = std::pow(10, 1 - frame->digits())};
    else if (instrument)
        rates = {.precision = instrument->getPrecision(), .step = instrument->pointSize()};
    // The values of an oscillator have no fractional pips.
    if (!instrument || instrument->getPrecision() == rates.precision)
        rates.formatter = environment().rateFormatter();
    return rates;
}

// ---- the ends

void ChartElementDialogController::onOK() {
    if (result()) return;  // a second tap while the dialog closes
    const auto settings = createSettings();
    mDrawings->replace(mSettings, mElement, settings, rebuildName(*settings));
    settings->saveDefaults();
    finish();
}

std::shared_ptr<chart::ElementSettings> ChartElementDialogController::createSettings() const {
    const auto settings = chart::requireSettings<chart::ElementSettings>(
        dynamic_cast<const chart::ICustomizableChartElement&>(*mElement).createSettings());
    // The order counts: the stored values fill the new object, the editors overwrite what the form
    // shows, and `complete` then sees both the new and the old settings. Copying later would undo
    // the edits.
    settings->copyFrom(editedSettings());
    mEditors->writeTo(*settings);
    if (sheet().complete) sheet().complete(*settings, editedSettings());
    return settings;
}

std::string ChartElementDialogController::rebuildName(const chart::ElementSettings& settings) const {
    const auto* area = mElement->area();
    // The old name stays if the sheet has no rule for names or the drawing has no area.
    return sheet().rebuildName && area ? sheet().rebuildName(settings, *area) : mElement->getName();
}

void ChartElementDialogController::onDelete() {
    if (result()) return;
    mDrawings->remove(mSettings, mElement);
    finish();
}

void ChartElementDialogController::finish() {
    // The listeners of the event or the closing may drop the last other reference to this
    // controller.
    const auto keepAlive = shared_from_this();
    application().view().dispatch(ui::EditModeEvent(ui::EditModeEvent::EDIT_ITEM_DONE, true));
    // Deleting ends with OK as well, so the result doesn't tell the two apart.
    close(ui::FXDialogResult::OK);
}

}  // namespace mobile
