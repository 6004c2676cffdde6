/*
 * Shows a one-row order editor inside a list and passes its events to a QuickSellBuyController,
 * which fills the labels and sends the order. The controller arrives through setEditorData and
 * starts in bindToList, so these must run in that order. After that setData only refreshes the
 * rate. finalize lets the controller go, and close asks the list to end the edit.
 */
#include "mobile/trading/quick/QuickSellBuyControl.h"

#include <cmath>

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/quick/QuickSellBuyController.h"
#include "stage/Bitmap.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

QuickSellBuyControl::QuickSellBuyControl()
    : sideLabel(stage::make<stage::Label>()),
      symbolLabel(stage::make<stage::Label>()),
      rateLabel(stage::make<stage::Label>()),
      unitLabel(stage::make<stage::Label>()),
      amountCombo(stage::make<ui::FXAmountInput>()),
      cancelButton(stage::make<stage::Button>()),
      submitButton(stage::make<stage::Button>()),
      mAtLabel(stage::make<stage::Label>()) {
    addStyleType("QuickSellBuyControl");
    symbolLabel->setStyleName("labelQuickValue");
    rateLabel->setStyleName("labelQuickValue");
    mAtLabel->setStyleName("labelQuickAt");
    mAtLabel->setText(base::localizedText("LbQuickTradeAt"));
    unitLabel->setStyleName("labelQuickAt");
    amountCombo->setId("quickAmount");
    cancelButton->setId("quickCancel");
    cancelButton->setLabel(base::localizedText(config::ViewResourceId::BtnCancel));
    submitButton->setId("quickSubmit");
    submitButton->setLabel(base::localizedText(config::ViewResourceId::BtnSubmit));
    submitButton->setStyleName("primary");
    // The back key is followed only while the control is on a stage, because followBackKey uses
    // stage() without a check.
    keep(subscribe(stage::addedToStage, [this](base::Event&) { followBackKey(); }));
    keep(subscribe(stage::removedFromStage, [this](base::Event&) { mBack.end(); }));
}

// The list drops an editor without finalizing it if the row changes before the editor is shown.
QuickSellBuyControl::~QuickSellBuyControl() { finalize(); }

// ---- as an editor

void QuickSellBuyControl::setEditorData(std::any data) {
    // The pointer form of any_cast gives null instead of throwing when the type differs. The data
    // must hold exactly this shared pointer type; otherwise mController stays null and the later
    // calls do nothing with it.
    const auto* controller = std::any_cast<std::shared_ptr<QuickSellBuyController>>(&data);
    mController = controller ? *controller : nullptr;
}

void QuickSellBuyControl::bindToList(ui::DetailedList& list) {
    mList = &list;
    if (!mController) return;
    // The controller writes to the labels while it initializes, so it must know its control first.
    mController->setRenderer(*this);
    mController->initialize();
}

void QuickSellBuyControl::setData(base::ItemRef) {
    if (mController) mController->update();
}

void QuickSellBuyControl::finalize() {
    // The member is emptied before the call, so a second finalize, such as the one from the
    // destructor, does nothing. The local pointer keeps the controller alive until its own
    // finalize returns.
    if (const auto controller = std::exchange(mController, nullptr)) controller->finalize();
}

void QuickSellBuyControl::close() {
    if (mList) mList->endEdit();
}

// Before the page beneath. An open number pad or list comes first.
void QuickSellBuyControl::followBackKey() {
    mBack = stage()->subscribe(stage::backPressed,
                               [this](base::Event& event) {
                                   // Returning without stopping the event leaves the key to the
                                   // open popup.
                                   if (!stage()->popups().popups().empty()) return;
                                   // Without this the page beneath would receive the same key
                                   // press and react to it too.
                                   event.stopAtOnce();
                                   close();
                               },
                               {.priority = 1});
}

// Passing false enables all three controls again, whatever their state before. A caller that wants
// Submit to stay disabled must disable it afterwards, as QuickSellBuyController::onCompleted does
// through abandon.
void QuickSellBuyControl::setProcessing(bool processing) {
    amountCombo->setEnabled(!processing);
    cancelButton->setEnabled(!processing);
    submitButton->setEnabled(!processing);
    mBusy.show(processing);
}

// ---- layout

void QuickSellBuyControl::createChildren() {
    Component::createChildren();
    // Added first, so that it lies beneath the other children. The style may yield no bitmap,
    // which is why the layout checks for null.
    if ((mBackground = stage::Bitmap::of(getStyle("backgroundSkin")))) addChild(mBackground);
    for (const auto& label : {sideLabel, symbolLabel, mAtLabel, rateLabel, unitLabel}) addChild(label);
    addChild(amountCombo);
    addChild(cancelButton);
    addChild(submitButton);
}

void QuickSellBuyControl::updateDisplayList(double width, double height) {
    Component::updateDisplayList(width, height);
    if (mBackground) mBackground->setLayoutBounds({0, 0, width, height});
    placeLabels(height);
    // `right` is the edge at which the next control ends; it moves left after each one. With width
    // 1000, padding 15, gap 20, buttons of 100, an amount of 190 and a unit of 30, Cancel starts
    // at 885, the amount at 675, the unit at 645 and Submit at 525.
    double right = width - getStyle("padding").number();
    const auto placeLeftOfLast = [&](Component& control, std::string_view widthStyle) {
        const double controlWidth = getStyle(widthStyle).number(), controlHeight = control.preferredHeight();
        control.setLayoutBounds(
            {right - controlWidth, std::floor((height - controlHeight) / 2), controlWidth, controlHeight});
        right -= controlWidth + getStyle("buttonGap").number();
    };
    // Submit lies beside the place of both prices: the second tap of a double tap on one must not send the order.
    placeLeftOfLast(*cancelButton, "buttonWidth");
    placeLeftOfLast(*amountCombo, "amountWidth");
    const double unitWidth = unitLabel->preferredWidth(), unitHeight = unitLabel->preferredHeight();
    // The unit touches the amount's left edge, so the amount must be placed before its x is read.
    unitLabel->setLayoutBounds(
        {amountCombo->x() - unitWidth, std::floor((height - unitHeight) / 2), unitWidth, unitHeight});
    // The gap left of the amount is already taken off, so only the unit's width is missing. The
    // gap then lies between Submit and the unit.
    right -= unitWidth;
    placeLeftOfLast(*submitButton, "buttonWidth");
    mBusy.place(width, height);
}

// Two lines of two labels, each line aligned at its bottom.
void QuickSellBuyControl::placeLabels(double height) {
    // The lines are centred around the middle of the row, one gap apart. With height 60 and gap 6,
    // the first line ends at 27 and the second starts at 33.
    const double gap = getStyle("labelGap").number();
    const auto placeLine = [&](stage::Label& first, stage::Label& second, double bottom) {
        double x = getStyle("padding").number();
        for (auto* label : {&first, &second}) {
            label->setLayoutBounds(
                {x, bottom - label->preferredHeight(), label->preferredWidth(), label->preferredHeight()});
            x += label->width() + gap;
        }
    };
    placeLine(*sideLabel, *symbolLabel, std::floor((height - gap) / 2));
    // The rate sets the bottom of this line, and the smaller label before it is aligned to that.
    placeLine(*mAtLabel, *rateLabel, std::floor((height + gap) / 2) + rateLabel->preferredHeight());
}

}  // namespace mobile
