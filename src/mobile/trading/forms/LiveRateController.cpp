#include "mobile/trading/forms/LiveRateController.h"

#include <string>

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

LiveRateController::~LiveRateController() { follow(nullptr); }

void LiveRateController::initialize() {
    BaseController::initialize();
    const auto react = [this](ui::FXChangeEvent&) { update(); };
    mSelection = mRows->subscribe(ui::FXChangeEvent::CHANGE, react);
    if (mSide) mSideChange = mSide->subscribe(ui::FXChangeEvent::CHANGE, react);
    follow(mRows->table());
    update();
    dimOldRates();
}

void LiveRateController::finalize() {
    follow(nullptr);
    mSelection.end();
    mSideChange.end();
    BaseController::finalize();
}

void LiveRateController::follow(model::Table* table) {
    for (const auto& each : {mTable, mOffers}) {
        if (each) each->rows().removeListener(this);
    }
    auto* offers = table ? table->dataModel().offers() : nullptr;
    mTable = table ? table->shared_from_this() : nullptr;
    mOffers = offers ? offers->shared_from_this() : nullptr;
    for (const auto& each : {mTable, mOffers}) {
        if (each) each->rows().addListener(this);
    }
}

void LiveRateController::onRowUpdate(const model::RowRef& row) {
    if (row == mRows->row()) update();
    if (&row->table() == mOffers.get()) dimOldRates();
}

void LiveRateController::dimOldRates() {
    constexpr double oldAlpha = 0.5;  // as in the list of rates
    const auto* offers = dynamic_cast<const model::OffersTable*>(mOffers.get());
    if (auto* shown = dynamic_cast<stage::DisplayObject*>(mLabel.get()))
        shown->setAlpha(offers && offers->hasOldPrices() ? oldAlpha : 1);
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
