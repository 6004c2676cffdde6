/*
 * Proposes a rate for a new entry order from the offer of the chosen symbol and the market side. A
 * change of symbol, side or offer row leads to offerDefault, which hands the calculated rate to
 * the base class; there it is ignored once the trader has edited the field. initialize sets up the
 * subscriptions and the first default, and finalize ends them.
 */
#include "ui/fields/rates/EntryRateEditController.h"

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/binding/RowChangeWatcher.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/rates/EntryRateCalculator.h"
#include "ui/fields/rates/EntryRateValidator.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"

namespace ui {

EntryRateEditController::EntryRateEditController(std::shared_ptr<IFXNumberEditBox> edit,
                                                 std::shared_ptr<IRowSelectionController> symbols,
                                                 std::shared_ptr<IMarketSideController> side,
                                                 const model::FXDataModel& model,
                                                 std::shared_ptr<RateFormatter> formatter)
    : RateEditController(std::move(edit), std::move(formatter)),
      mSymbols(std::move(symbols)),
      mSide(std::move(side)),
      mCalculator(std::make_unique<EntryRateCalculator>(model)),
      mValidator(std::make_unique<EntryRateValidator>(model)) {}

// Defined here because the header only declares the calculator and the validator, and unique_ptr
// needs their complete types to delete them.
EntryRateEditController::~EntryRateEditController() = default;

void EntryRateEditController::initialize() {
    RateEditController::initialize();
    // The comparison needs the previous mOffer, which bindOffer overwrites. The dirty mark must go
    // before the new default is offered, or that default would be ignored.
    mSymbolChange = mSymbols->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) {
        if (!isSameRow(mOffer, mSymbols->row())) resetDirty();  // what was typed belongs to the other symbol
        bindOffer();
    });
    mSideChange = mSide->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { offerDefault(); });
    bindOffer();
}

void EntryRateEditController::finalize() {
    mWatcher.reset();
    mSymbolChange.end();
    mSideChange.end();
    RateEditController::finalize();
}

void EntryRateEditController::bindOffer() {
    mWatcher.reset();
    const auto offer = mSymbols->row();
    if (!offer) return;
    mOffer = offer;
    // Digits and pip come first, because propose rounds the default with them.
    bindToSymbol(*offer);
    offerDefault();
    mWatcher = model::RowChangeWatcher::watchRow(offer, [this] { offerDefault(); });
}

// While the order is being sent, the field is disabled and keeps what was sent.
void EntryRateEditController::offerDefault() {
    if (!edit()->enabled()) return;
    const auto side = mSide->marketSide();
    if (const auto offer = mSymbols->row())
        propose(mCalculator->calcDefault(*offer, side), side == model::MarketSide::BUY);
}

FXValidationResult EntryRateEditController::validate() {
    if (const auto offer = mSymbols->row()) return mValidator->validate(edit(), *offer, mSide->marketSide());
    // No chosen symbol is an error here, while OrderRateEditController lets a rate pass without an
    // offer.
    return {true, edit(), "", "", base::localizedText(config::CommonMessageResourceId::MsgNonTradablePrice)};
}

}  // namespace ui
