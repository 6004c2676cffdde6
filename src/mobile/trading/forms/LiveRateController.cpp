#include "mobile/trading/forms/LiveRateController.h"

#include <string>

#include "mobile/tables/rates/RateStyles.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/Table.h"
#include "stage/DisplayObject.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/format/RateFormatter.h"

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
    if (auto* table = mRows->table()) {
        mOffers = dynamic_cast<const model::OffersTable*>(table->dataModel().offers());
        mUpdates += table->rows().subscribe(*this);
        if (mOffers && mOffers != table) mUpdates += table->dataModel().offers()->rows().subscribe(*this);
    }
    update();
    dimOldRates();
}

void LiveRateController::finalize() {
    mUpdates.clear();
    BaseController::finalize();
}

void LiveRateController::onRowUpdate(const model::RowRef& row) {
    if (row == mRows->row()) update();
    if (&row->table() == mOffers) dimOldRates();
}

void LiveRateController::dimOldRates() {
    if (auto* shown = dynamic_cast<stage::DisplayObject*>(mLabel.get()))
        shown->setAlpha(mOffers && mOffers->hasOldPrices() ? oldPriceAlpha : 1);
}

void LiveRateController::update() {
    const auto row = mRows->row();
    if (!row) return;
    std::string text;
    for (const auto field : mFields()) {
        if (!text.empty()) text += " / ";
        text += mFormatter->format(row->getNumber(field), row->ratePrecision(), row->getNumber("pipFraction"));
    }
    mLabel->setText(std::move(text));
}

}  // namespace mobile
