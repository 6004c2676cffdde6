/*
 * Writes the rates of the selected row into a label and dims it while the row has old prices.
 * Another selection, another side and an update of the selected row all lead to update, which
 * builds the text anew from the row. The subscriptions last from initialize to finalize.
 */
#include "mobile/trading/forms/LiveRateController.h"

#include <string>

#include "model/tables/Table.h"
#include "stage/DisplayObject.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/format/RateFormatter.h"
#include "ui/lists/OldPrices.h"

namespace mobile {

LiveRateController::LiveRateController(std::shared_ptr<ui::IFXLabel> label,
                                       std::shared_ptr<ui::RateFormatter> formatter,
                                       std::shared_ptr<ui::IRowSelectionController> rows, Fields fields,
                                       std::shared_ptr<ui::IFXController> side)
    : mLabel(std::move(label)),
      mFormatter(std::move(formatter)),
      mRows(std::move(rows)),
      mFields(std::move(fields)),
      mSide(std::move(side)) {}

void LiveRateController::initialize() {
    BaseController::initialize();
    const auto react = [this](ui::FXChangeEvent&) { update(); };
    mUpdates += mRows->subscribe(ui::FXChangeEvent::CHANGE, react);
    if (mSide) mUpdates += mSide->subscribe(ui::FXChangeEvent::CHANGE, react);
    // The table is asked for once, here; without one, only the selection and the side refresh the
    // label.
    if (auto* table = mRows->table()) mUpdates += table->rows().subscribe(*this);
    // Shows a row that was selected before the subscriptions began.
    update();
}

void LiveRateController::finalize() {
    mUpdates.clear();
    BaseController::finalize();
}

void LiveRateController::onRowUpdate(const model::RowRef& row) {
    // The table reports its other rows too, and those must not cost a new text.
    if (row == mRows->row()) update();
}

void LiveRateController::update() {
    const auto row = mRows->row();
    // Without a selected row the last text stays.
    if (!row) return;
    std::string text;
    // The fields are asked for on each update, so a change of side takes effect at once. Two
    // fields are joined as "first / second".
    for (const auto field : mFields()) {
        if (!text.empty()) text += " / ";
        text += mFormatter->format(row->getNumber(field), row->ratePrecision(), row->getNumber("pipFraction"));
    }
    mLabel->setText(std::move(text));
    if (auto* shown = dynamic_cast<stage::DisplayObject*>(mLabel.get()))
        shown->setAlpha(row->hasOldPrices() ? ui::oldPriceAlpha : 1);
}

}  // namespace mobile
