/*
 * Shows the client's own rates or positions list over a small market held in memory. When the
 * group comes to a stage, createChildren registers styles and options, fills the model and adds
 * the list; showRows then runs later and connects model and list through the phone controller for
 * the chosen kind. After that movePrices changes offers in the model, and the list follows through
 * the controller. The options are shared by the whole process, while the model and the controller
 * belong to one TradingList.
 */
#include "gallery/TradingLists.h"

#include "base/LocalStore.h"
#include "base/Resources.h"
#include "base/XmlNode.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/ports/Ports.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/options/UserProfile.h"
#include "mobile/main/RatesDetailedListPhoneController.h"
#include "mobile/shell/Registries.h"
#include "mobile/tables/TableStyles.h"
#include "mobile/tables/trades/TradeDetailedListPhoneController.h"
#include "model/offer/Offer.h"
#include "model/order/OpenPosition.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "stage/Stage.h"
#include "ui/format/RateFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"
#include "ui/lists/DetailedList.h"

namespace gallery {

namespace {

using config::Options;

// The aim is the row styles, which go into the stage's sheet. The registries for screens and
// moments are there because the registration asks for them, and they end with this call.
void addRowStyles(stage::StyleSheet& styles) {
    mobile::ScreenRegistry screens;
    mobile::ApplicationMoments moments;
    mobile::registerTables({screens, moments, styles});
}

// With their defaults; nothing is stored between runs.
void addClientOptions(const base::Resources& resources) {
    // The options are static, so a second list in the same process finds them registered and
    // leaves them as they are, with any values changed since.
    if (Options::getOptionDescriptor(config::OptionId::RatesSorting)) return;
    // The order of the members matters: the stores refer to the files and the profile to the
    // stores, so they are built in this order and destroyed in reverse.
    struct Memory {
        base::MemoryFileStore files;
        base::LocalStore stores{files};
        config::UserProfile profile{stores, "Gallery"};
    };
    const auto memory = std::make_shared<Memory>();
    // The pointer leads to the profile but shares ownership of the whole Memory, so the files and
    // stores beneath the profile live as long as it is held.
    Options::registerProfile("Common", {memory, &memory->profile});
    Options::registerOptions(*base::XmlNode::parse(resources.read("options/config.xml").value()).value());
    Options::setValue(config::OptionId::RatesSorting, "spread;1");  // so that a head shows it
}

// Amounts are written short for forex and in full for CFDs; rates use the full half-pip format.
mobile::ListFormats formats(const model::FXDataModel& model) {
    const auto amounts = std::make_shared<ui::SymbolAmountFormatter>(model);
    amounts->setForexFormatter(std::make_shared<ui::AmountFormatter>(ui::AmountFormat::ShortAmount));
    amounts->setCFDFormatter(std::make_shared<ui::AmountFormatter>(ui::AmountFormat::FullAmount));
    return {.amounts = amounts, .rates = std::make_shared<ui::RateFormatter>(config::HalfPipFormat::Full)};
}

}  // namespace

// Makes nothing but the list, so list() can be used at once. The rest needs the stage's styles,
// ports and loop, and waits for createChildren.
TradingList::TradingList(Kind kind, int instruments)
    : mKind(kind), mInstruments(instruments), mList(stage::make<ui::DetailedList>()) {}

// There is no controller if the group goes before showRows has run. Otherwise it is finalized
// here, while the model and the list it refers to still exist.
TradingList::~TradingList() {
    if (mController) mController->finalize();
}

// The order counts: the options and the model come before the rows, and the instruments before the
// positions that refer to them by offer id.
void TradingList::createChildren() {
    Group::createChildren();
    addRowStyles(stage()->styles());
    addClientOptions(stage()->ports().resources);
    mModel = std::make_unique<model::FXDataModel>(stage()->loop());
    addInstruments();
    addPositions();
    // Goes through the four setters as member pointers and sets each distance to 0, so that the
    // list fills the group.
    for (const auto side : {&Component::setLeft, &Component::setRight, &Component::setTop, &Component::setBottom})
        ((*mList).*side)(0);
    addChild(mList);
    callLater([this] { showRows(); });
}

void TradingList::showRows() {
    if (mKind == Kind::rates)
        mController = std::make_shared<mobile::RatesDetailedListPhoneController>(*mModel, *mModel->offers(), *mList,
                                                                                 mView, nullptr, nullptr, false);
    else
        mController =
            std::make_shared<mobile::TradeDetailedListPhoneController>(*mModel, *mModel->openPositions(), *mList);
    // The formats are set before initialize, so that the controller has them from its start.
    mController->setFormats(formats(*mModel));
    mController->initialize();
    // An empty period, so that price changes aren't gathered over a longer time before the list
    // shows them.
    mController->tableView()->setUpdatePeriod({});
}

// ---- the market

void TradingList::addInstruments() {
    struct Quote {
        const char* symbol;
        double sell, buy, low, high;
        int second;
    };
    constexpr Quote quotes[] = {{"EUR/USD", 1.08437, 1.08449, 1.08214, 1.08692, 7},
                                {"GBP/USD", 1.27084, 1.27101, 1.26733, 1.27316, 8},
                                {"USD/CHF", 0.88412, 0.88429, 0.88265, 0.88740, 5},
                                {"AUD/USD", 0.65371, 0.65385, 0.65190, 0.65528, 2},
                                {"USD/CAD", 1.35218, 1.35239, 1.34987, 1.35460, 8}};
    // The rows are put in between this call and onAfterServerUpdate, as one update from a server.
    mModel->onBeforeServerUpdate();
    for (int i = 0; i < mInstruments; ++i) {
        // With more than five instruments the quotes repeat while the ids go on: i = 6 gives
        // GBP/USD again, with offer id 7.
        const auto& quote = quotes[static_cast<std::size_t>(i) % std::size(quotes)];
        const auto offer = model::asOffer(mModel->offers()->createRow());
        offer->setOfferId(i + 1);
        offer->setCurrency(quote.symbol);
        offer->setFractionDigits(5);
        // With five digits and a pip of 0.0001, the last digit of a rate is a tenth of a pip.
        offer->setPip(0.0001);
        offer->setContractSize(1);
        offer->setSell(quote.sell);
        offer->setBuy(quote.buy);
        offer->setLow(quote.low);
        offer->setHigh(quote.high);
        offer->setTime(base::CivilTime::of(2026, 3, 18, 14, 32, quote.second));
        mModel->insertRow(offer);
    }
    mModel->onAfterServerUpdate();
}

void TradingList::addPositions() {
    struct Position {
        int offerId;
        const char* side;
        int amount;
        double open;
        int hour;
    };
    // The offer ids 1, 3 and 5 come from addInstruments, so it takes at least five instruments,
    // the default, for each position to have its offer.
    constexpr Position positions[] = {
        {1, "B", 150'000, 1.08226, 13}, {3, "S", 100'000, 0.88613, 11}, {5, "S", 50'000, 1.35044, 8}};
    mModel->onBeforeServerUpdate();
    const auto account = mModel->accounts()->createRow();
    account->setObject("accountId", "1");
    mModel->insertRow(account);
    for (const auto& each : positions) {
        const auto position = std::static_pointer_cast<model::OpenPosition>(mModel->openPositions()->createRow());
        // The hour serves as the trade id too, so the hours in the table must differ.
        position->setTradeId(std::to_string(each.hour));
        position->setAccountId("1");
        position->setOfferId(each.offerId);
        position->setSellBuy(each.side);
        position->setLot(each.amount);
        position->setOpen(each.open);
        position->setTime(base::CivilTime::of(2026, 3, 18, each.hour, 5));
        mModel->insertRow(position);
    }
    mModel->onAfterServerUpdate();
}

// Needs a model filled by createChildren and at least one instrument, as the row is chosen by a
// remainder. An offer may be picked more than once, and a count of 0 or less does nothing. The
// generator starts from its default seed, so a new list repeats the same moves.
void TradingList::movePrices(int count) {
    auto& offers = *mModel->offers();
    for (; count > 0; --count) {
        const auto offer = model::asOffer(offers.rows().all()[mRandom() % static_cast<unsigned>(mInstruments)]);
        // The remainder 0 to 8 becomes a step of -4 to 4 in the fifth decimal: 7 gives 0.00003 and
        // takes 1.08437 to 1.08440. The cast comes before the subtraction because the generator's
        // numbers are unsigned and would wrap below zero.
        const double step = (static_cast<double>(mRandom() % 9) - 4) / 1e5;
        offers.startRowUpdate(offer);
        offer->setSell(offer->sell() + step);
        // Both sides move by the same step, so the spread stays as it was.
        offer->setBuy(offer->buy() + step);
        offers.finishRowUpdate(offer);
    }
}

}  // namespace gallery
