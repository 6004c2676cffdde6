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
#include "ui/contracts/ComboPickEvent.h"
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
}  // namespace

AmountComboController::AmountComboController(std::shared_ptr<IFXAmountInput> input, model::FXDataModel& model,
                                             std::shared_ptr<SymbolAmountFormatter> formatter, Selector accounts,
                                             Selector offers)
    : mInput(std::move(input)),
      mModel(model),
      mFormatter(std::move(formatter)),
      mAccounts(std::move(accounts)),
      mOffers(std::move(offers)),
      mState(mInput->events()) {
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
    mListening += input.subscribe(stage::change, [this](base::Event&) {
        if (mWriting) return;
        mState.edit();
        dispatchChange(true);
    });
    if (const auto combo = mInput->comboBox()) {
        mListening +=
            combo->events().subscribe(ComboPickEvent::PICK, [this](ComboPickEvent& event) { picked(event); });
    }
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
    mState.follow();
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
    const auto contractSize = symbol ? std::max(1, symbol->getInt("contractSize")) : 1;
    if (const auto row = amountFormatRow()) {
        formatter.setPipCost(row->getNumber("pipCost"));
        formatter.setBaseUnitSize(row->getInt("tradingUnitSize") * contractSize);
    } else if (const auto priced = std::dynamic_pointer_cast<model::Offer>(symbol)) {
        formatter.setPipCost(TradingCalculator::calcPipCost(*priced, mBaseUnitSize));
        formatter.setBaseUnitSize(mBaseUnitSize * contractSize);
    }
}

void AmountComboController::accountChanged() {
    readParameters();
    if (isSameRow(std::exchange(mAccount, mAccounts->row()), mAccounts->row()))
        refill();
    else
        startAnew();
}

void AmountComboController::offerChanged() {
    createCalculator();
    readParameters();
    if (isSameRow(std::exchange(mOffer, offer()), offer()))
        refill();
    else
        startAnew();
    dispatchChange(true);
}

// ---- what is on offer

void AmountComboController::startAnew() {
    mState.follow();
    mExactLots.clear();
    fill();
}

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
    if (amounts.empty()) return combo->setText("0");
    combo->setSelectedItem(entries->at(0));
    mExactLots[combo->text()] = amounts.front();
}

void AmountComboController::fillInputBox(const std::vector<std::int32_t>& amounts) {
    if (amounts.empty()) return;
    const auto box = mInput->inputBox();
    const double least = mCalculator->formatter().getCurrencyPoints(
        TradingCalculator::calcAmountKForSize(mContractSize, amounts.front()));
    const int digits = AmountFormatter::pointDigits(least);
    box->setPrecision(digits);
    box->setMinimum(TradingCalculator::round(least, digits));
    box->setMaximum(mostMoneyPerPip);
    write(amounts.front());
}

void AmountComboController::setMaxLots(std::int32_t lots) {
    mMaxLots = lots;
    mCustomMaxLots = lots != 0;
    if (isInitialized()) refill();
}

void AmountComboController::refill() {
    const auto shown = text();
    const auto exactLots = mExactLots;
    fill();
    mWriting = true;
    if (const auto combo = mInput->comboBox()) {
        combo->setSelectedItem(nullptr);
        combo->setText(shown);
    } else if (const auto box = mInput->inputBox()) {
        box->setText(shown);
    }
    mWriting = false;
    mExactLots = exactLots;
}

// ---- the amount

std::string AmountComboController::text() const {
    if (const auto combo = mInput->comboBox()) return combo->text();
    const auto box = mInput->inputBox();
    return box ? box->text() : std::string();
}

std::int32_t AmountComboController::lots() const {
    const auto shown = text();
    const auto exact = mExactLots.find(shown);
    return exact != mExactLots.end() ? exact->second : mCalculator->getLots(mContractSize, shown);
}

double AmountComboController::amountK() const {
    const auto shown = text();
    const auto exact = mExactLots.find(shown);
    return exact != mExactLots.end() ? TradingCalculator::calcAmountKForSize(mContractSize, exact->second)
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

void AmountComboController::followLots(std::int32_t lots) {
    mState.offer([this, lots] {
        if (lots != this->lots()) setLots(lots);
    });
}

void AmountComboController::write(std::int32_t lots) {
    const bool before = std::exchange(mWriting, true);
    if (const auto combo = mInput->comboBox()) {
        combo->setSelectedItem(nullptr);
        combo->setText(mCalculator->getAmountText(mContractSize, lots));
    } else if (const auto box = mInput->inputBox()) {
        box->setValue(
            mCalculator->formatter().getCurrencyPoints(TradingCalculator::calcAmountKForSize(mContractSize, lots)));
    }
    mExactLots[text()] = lots;
    mWriting = before;
}

// ---- the trader

void AmountComboController::picked(ComboPickEvent& event) {
    event.preventDefault();
    if (const auto lots = event.item->get("data").toInt()) {
        mState.edit();
        return setLots(lots);
    }
    mWriting = true;  // "another amount": the emptied field opens the number pad
    const auto combo = mInput->comboBox();
    combo->setSelectedItem(nullptr);
    combo->setText("");
    mWriting = false;
    dispatchChange(true);
}

void AmountComboController::moveBy(int direction) {
    // `lots()` gives no amount if a part of a lot was typed.
    const auto present = AmountController::getLotsFromAmountK(amountK(), mContractSize);
    if (present == AmountController::tooLarge) return;
    mState.edit();
    const auto moved = std::int64_t{present} + std::int64_t{direction} * mBaseUnitSize;
    const std::int64_t top = mMaxLots != 0 ? mMaxLots : std::numeric_limits<std::int32_t>::max();
    setLots(
        static_cast<std::int32_t>(direction > 0 ? std::min(moved, top) : std::max<std::int64_t>(moved, mMinLots)));
}

// What was typed takes the form that amounts have in the list.
void AmountComboController::roundOff() {
    if (!validate().isError) setLots(lots());
}

FXValidationResult AmountComboController::validate() {
    const auto symbol = offer();
    if (!symbol) return {};
    auto message = mCalculator->validateAmount(*symbol, lots(), mBaseUnitSize, mMinLots, mMaxLots, mCustomMaxLots);
    if (message.empty()) return {};
    return {true, mInput, "", "", std::move(message)};
}

}  // namespace ui
