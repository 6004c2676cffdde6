#include "ui/fields/amounts/AmountComboController.h"

#include <algorithm>
#include <limits>

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "config/texts/CommonDialogResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/enums/InstrumentType.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "stage/Events.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXAmountInput.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/contracts/NumberEditEvent.h"
#include "ui/fields/amounts/AmountController.h"
#include "ui/fields/selection/IRowSelectionController.h"
#include "ui/fields/selection/SameRow.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace ui {

using model::TradingCalculator;

namespace {
constexpr int amountRowsInView = 12;
constexpr double mostMoneyPerPip = 1000000;

std::int32_t lotsOf(const base::ItemRef& entry) { return entry->get("data").toInt(); }
}  // namespace

AmountComboController::AmountComboController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                                             std::shared_ptr<SymbolAmountFormatter> formatter, Selector accounts,
                                             Selector offers)
    : mInput(std::move(input)),
      mModel(model),
      mFormatter(std::move(formatter)),
      mAccounts(std::move(accounts)),
      mOffers(std::move(offers)) {
    mInput->setMode(mFormatter->forexFormatter()->amountMode());
    createCalculator();
}

AmountComboController::~AmountComboController() = default;

// ---- life

void AmountComboController::initialize() {
    BaseController::initialize();
    createCalculator();
    mMinLots = mCalculator->minLot();
    mBaseUnitSize = mModel.properties().baseUnitSize();
    if (!mCustomMaxLots) mMaxLots = mCalculator->maxLot();

    auto& input = mInput->events();
    if (mAccounts) {
        mListening += mAccounts->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { accountChanged(); });
    }
    mListening += mOffers->subscribe(FXChangeEvent::CHANGE, [this](FXChangeEvent&) { offerChanged(); });
    mListening += input.subscribe(stage::change, [this](base::Event&) { inputChanged(); });
    mListening += input.subscribe(NumberEditEvent::UP, [this](NumberEditEvent&) { moveBy(1); });
    mListening += input.subscribe(NumberEditEvent::DOWN, [this](NumberEditEvent&) { moveBy(-1); });
    mListening += input.subscribe(NumberEditEvent::COMMIT, [this](NumberEditEvent&) { roundOff(); });
    mAccount = mAccounts ? mAccounts->row() : nullptr;
    mOffer = offer();
    readParameters();
    fill();
    setLots(std::exchange(mDefaultLots, 0));
}

void AmountComboController::finalize() {
    mListening.clear();
    BaseController::finalize();
}

void AmountComboController::enableAccess(bool enabled) { mInput->setEnabled(enabled); }

std::shared_ptr<model::Row> AmountComboController::offer() const { return mOffers->row(); }

const AmountFormatter& AmountComboController::amountFormatter() const { return mCalculator->formatter(); }

void AmountComboController::createCalculator() {
    const auto row = offer();
    const auto type = row ? row->getInt("instrumentType") : model::InstrumentType::Forex;
    const auto& formatter = mFormatter->getFormatter(type);
    mCalculator =
        std::make_unique<AmountController>(mModel, formatter ? *formatter : *mFormatter->forexFormatter());
    mInput->setCountsThousands(mCalculator->formatter().amountFormat() != AmountFormat::FullAmount);
}

void AmountComboController::readParameters() {
    if (const auto account = mAccounts ? mAccounts->row() : nullptr) {
        const auto id = account->getString("accountId");
        mBaseUnitSize = mCalculator->getAccountBaseUnitSize(id);
        if (!mCustomMaxLots) mMaxLots = mCalculator->getAccountMaxLot(id);
    }
    const auto symbol = offer();
    if (symbol) mBaseUnitSize = TradingCalculator::getOfferBaseUnitSize(*symbol, mBaseUnitSize);
    auto& formatter = mCalculator->formatter();
    if (const auto row = amountFormatRow()) {
        formatter.setPipCost(row->getNumber("pipCost"));
        formatter.setBaseUnitSize(row->getInt("tradingUnitSize"));
    } else if (const auto priced = std::dynamic_pointer_cast<model::Offer>(symbol)) {
        formatter.setPipCost(TradingCalculator::calcPipCost(*priced, mBaseUnitSize));
        formatter.setBaseUnitSize(mBaseUnitSize);
    }
}

void AmountComboController::accountChanged() {
    readParameters();
    if (isSameRow(std::exchange(mAccount, mAccounts->row()), mAccounts->row()))
        refill();
    else
        fill();
}

void AmountComboController::offerChanged() {
    createCalculator();
    readParameters();
    if (isSameRow(std::exchange(mOffer, offer()), offer()))
        refill();
    else
        fill();
    dispatchChange(true);
}

// ---- what is on offer

void AmountComboController::fill() {
    const auto symbol = offer();
    const auto currency = symbol ? symbol->getString("currency") : std::string();
    if (currency.empty() || mBaseUnitSize == 0 || !mModel.offers()) return;
    const auto row = mModel.offers()->findRow("currency", currency);
    if (!row) return;
    const auto unit = row->getInt("instrumentType") == model::InstrumentType::Forex
                          ? mModel.properties().defaultAmountUnitSize()
                          : 0;
    mContractSize = row->getInt("contractSize");
    const auto amounts =
        mCalculator->getAmounts(*row, unit != 0 ? unit : mBaseUnitSize, mMinLots, mMaxLots, mCustomMaxLots);
    mWriting = true;
    if (mInput->comboBox())
        fillComboBox(amounts);
    else if (mInput->inputBox())
        fillInputBox(amounts);
    mWriting = false;
}

void AmountComboController::fillComboBox(const std::vector<std::int32_t>& amounts) {
    auto entries = std::make_shared<base::ObservableList>();
    const auto add = [&](std::string label, std::int32_t lots) {
        entries->add(std::make_shared<base::Record>(
            std::vector<base::Record::Field>{{"label", std::move(label)}, {"data", lots}}));
    };
    for (const auto lots : amounts) add(mCalculator->getAmountText(mContractSize, lots), lots);
    if (mContractSize != 0) add(base::localizedText(config::CommonDialogResourceId::LbOther), 0);
    const auto combo = mInput->comboBox();
    combo->setItems(entries);
    combo->setVisibleCount(amountRowsInView);
    mKnown.reset();
    mSelected = amounts.empty() ? nullptr : entries->at(0);
    if (!mSelected) return combo->setText("0");
    combo->setSelectedItem(mSelected);
    mKnown = {combo->text(), amounts.front()};
}

void AmountComboController::fillInputBox(const std::vector<std::int32_t>& amounts) {
    if (amounts.empty()) return;
    const auto box = mInput->inputBox();
    const double amountK = TradingCalculator::calcAmountKForSize(mContractSize, amounts.front());
    box->setPrecision(2);
    box->setMinimum(TradingCalculator::round(mCalculator->formatter().getCurrencyPoints(amountK), 2));
    box->setMaximum(mostMoneyPerPip);
    write(amounts.front());
}

void AmountComboController::setMaxLots(std::int32_t lots) {
    mMaxLots = lots;
    mCustomMaxLots = lots != 0;
    if (isInitialized()) refill();
}

// Filling the list selects its first amount.
void AmountComboController::refill() {
    const auto entered = text();
    const auto known = mKnown;
    fill();
    mWriting = true;
    if (const auto combo = mInput->comboBox()) {
        combo->setSelectedItem(nullptr);
        combo->setText(entered);
        mSelected = combo->selectedItem();
    } else if (const auto box = mInput->inputBox()) {
        box->setText(entered);
    }
    mWriting = false;
    mKnown = known;
}

// ---- the amount

std::string AmountComboController::text() const {
    if (const auto combo = mInput->comboBox()) return combo->text();
    const auto box = mInput->inputBox();
    return box ? box->text() : std::string();
}

std::int32_t AmountComboController::lots() const {
    const auto shown = text();
    return mKnown && mKnown->text == shown ? mKnown->lots : mCalculator->getLots(mContractSize, shown);
}

bool AmountComboController::isEdited() const { return !mKnown || mKnown->isByTrader || mKnown->text != text(); }

double AmountComboController::amountK() const {
    const auto shown = text();
    return mKnown && mKnown->text == shown ? TradingCalculator::calcAmountKForSize(mContractSize, mKnown->lots)
                                           : mCalculator->formatter().parseAmountK(shown);
}

void AmountComboController::setAmountK(double amountK) {
    setLots(AmountController::getLotsFromAmountK(amountK, mContractSize));
}

void AmountComboController::setLots(std::int32_t lots) {
    if (!isInitialized()) {
        mDefaultLots = lots;
        return;
    }
    if (lots == 0) return;
    write(lots);
    dispatchChange(true);
}

void AmountComboController::write(std::int32_t lots) {
    const bool before = std::exchange(mWriting, true);
    if (const auto combo = mInput->comboBox()) {
        combo->setSelectedItem(nullptr);
        combo->setText(mCalculator->getAmountText(mContractSize, lots));
        mSelected = combo->selectedItem();
    } else if (const auto box = mInput->inputBox()) {
        box->setValue(
            mCalculator->formatter().getCurrencyPoints(TradingCalculator::calcAmountKForSize(mContractSize, lots)));
    }
    mKnown = {text(), lots};
    mWriting = before;
}

// ---- the trader

void AmountComboController::inputChanged() {
    if (mWriting) return;
    const auto combo = mInput->comboBox();
    const auto entry = combo ? combo->selectedItem() : nullptr;
    const bool picked = entry && entry != mSelected;
    mSelected = entry;
    if (picked && lotsOf(entry) == 0) {  // "another amount": the trader will type it
        mKnown.reset();
        mWriting = true;
        combo->setText("");
        combo->setSelectedItem(nullptr);
        mWriting = false;
        mSelected.reset();
    } else if (picked) {
        mKnown = {combo->text(), lotsOf(entry), true};
    }
    dispatchChange(true);
}

void AmountComboController::moveBy(int direction) {
    const auto moved = std::int64_t{lots()} + std::int64_t{direction} * mBaseUnitSize;
    const std::int64_t top = mMaxLots != 0 ? mMaxLots : std::numeric_limits<std::int32_t>::max();
    setLots(
        static_cast<std::int32_t>(direction > 0 ? std::min(moved, top) : std::max<std::int64_t>(moved, mMinLots)));
    if (mKnown) mKnown->isByTrader = true;
}

// What was typed takes the form that amounts have in the list.
void AmountComboController::roundOff() {
    if (validate().isError) return;
    const bool wasEdited = isEdited();
    setLots(lots());
    if (mKnown) mKnown->isByTrader = wasEdited;
}

FXValidationResult AmountComboController::validate() {
    const auto symbol = offer();
    if (!symbol) return {};
    auto message = mCalculator->validateAmount(*symbol, lots(), mBaseUnitSize, mMinLots, mMaxLots);
    if (message.empty()) return {};
    return {true, mInput, "", "", std::move(message)};
}

}  // namespace ui
