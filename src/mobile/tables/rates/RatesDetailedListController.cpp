/*
 * Runs the list of instruments: it gives the list its renderer, layout, formatter, texts and
 * default order, and holds the controller that knows which way each price moved. That controller
 * is made in createRows(), and getItemStyle() passes it to rateTextStyle() for each text. Taps on
 * a price arrive as QuickSymbolEvent and go to virtual handlers, for which mayOpenPosition() and
 * selectItem() are at hand. What initialize() and createRows() set up is taken down in finalize().
 */
#include "mobile/tables/rates/RatesDetailedListController.h"

#include "base/DeviceClass.h"
#include "config/options/OptionId.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TableListSortingController.h"
#include "mobile/tables/rates/QuickSymbolEvent.h"
#include "mobile/tables/rates/RateColumns.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemLayout.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/RateListLabelFormatter.h"
#include "mobile/tables/rates/RateStyles.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "stage/Events.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/lists/DetailedList.h"
#include "ui/trading/SymbolSortOrder.h"

namespace mobile {

RatesDetailedListController::RatesDetailedListController(model::FXDataModel& dataModel, model::Table& table,
                                                         ui::DetailedList& list, ViewConfig& viewConfig,
                                                         std::shared_ptr<ui::DialogEnvironment> environment)
    : TableListController(dataModel, table, list, {std::begin(rateColumns), std::end(rateColumns)}),
      mViewConfig(viewConfig),
      mEnvironment(std::move(environment)),
      mSymbolOrder(viewConfig.symbolSortOrder) {}

RatesDetailedListController::~RatesDetailedListController() = default;

// ---- life cycle

void RatesDetailedListController::initialize() {
    auto& list = listControl();
    list.setItemRenderer(stage::factory<RateListItemRenderer>());
    list.setStyleName("ratesList");
    TableListController::initialize();
    mQuickBuy = list.subscribe(QuickSymbolEvent::TYPE_BUY, this, &RatesDetailedListController::onQuickBuy);
    mQuickSell = list.subscribe(QuickSymbolEvent::TYPE_SELL, this, &RatesDetailedListController::onQuickSell);
}

void RatesDetailedListController::createRows() {
    TableListController::createRows();
    // Until this has run flashController() returns null, and styles are chosen without any moves.
    mFlashController = createFlashController();
}

void RatesDetailedListController::finalize() {
    mQuickBuy.end();
    mQuickSell.end();
    // The rows may never have been created, hence the check. The pointer is dropped only after the
    // base class has finished, so a style asked for in the meantime still finds an object behind
    // it.
    if (mFlashController) mFlashController->finalize();
    TableListController::finalize();
    mFlashController.reset();
}

// ---- the order of the rows

void RatesDetailedListController::setupSorting(TableListSortingController& sorting) {
    sorting.setOptionId(config::OptionId::RatesSorting);
}

RatesDetailedListController::Sort RatesDetailedListController::createDefaultSort() {
    if (!mSymbolOrder) return nullptr;
    // What has no place yet gets it here, in the order of the table, and not by chance while rows are compared.
    for (const auto& row : rows()->items()) mSymbolOrder->getSortIndex(row);
    // The comparison shares ownership of the order, so it stays valid wherever the sorting keeps
    // it. Equal places give 0 and thus false both ways, as a strict ordering requires.
    return
        [order = mSymbolOrder](const base::ItemRef& a, const base::ItemRef& b) { return order->compare(a, b) < 0; };
}

// ---- the texts of a row

std::vector<ui::ListItemDetail> RatesDetailedListController::listDetails() {
    using namespace RateDetails;
    // Three ids read the same column, "sell" or "buy", so that each part of a price is a label
    // with a style of its own from rateTextStyle(). The phone adds the low and the high, which
    // makes twelve texts instead of ten.
    std::vector<ui::ListItemDetail> texts{
        {Symbol, "currency"},    {LastUpdate, "lastUpdate"}, {Time, "time"},        {SellSmallRate, "sell"},
        {SellLargeRate, "sell"}, {SellHalfPipRate, "sell"},  {BuySmallRate, "buy"}, {BuyLargeRate, "buy"},
        {BuyHalfPipRate, "buy"}, {Spread, "spread"}};
    if (base::DeviceClass::current().isPhone())
        texts.insert(texts.end(), {{Low, "low", "LbLowShort"}, {High, "high", "LbHighShort"}});
    return texts;
}

std::shared_ptr<ui::IListItemLayout> RatesDetailedListController::createItemLayout() const {
    return std::make_shared<RateListItemLayout>("instrumentLayout");
}

std::shared_ptr<ui::IListItemLabelFormatter> RatesDetailedListController::createLabelFormatter() const {
    return std::make_shared<RateListLabelFormatter>(formats());
}

std::string_view RatesDetailedListController::getItemStyle(const base::ItemRef& item, int fieldId) {
    return rateTextStyle(item, fieldId, mFlashController.get());
}

// The account is read at each call, so the answer holds only for the account selected at that
// moment and for this one offer. Any status other than Enabled counts as a no.
bool RatesDetailedListController::mayOpenPosition(const base::ItemRef& offer) const {
    const model::FeatureContext context(mViewConfig.selectedAccountId(), offer->get("offerId").toInt());
    const auto access = dataModel().properties().featureAccess();
    return access->check(model::Feature::OpenPosition, context) == model::FeatureStatus::Enabled;
}

void RatesDetailedListController::selectItem(const base::ItemRef& item) {
    // The selection comes first, so that whoever hears the event and asks for the selected item
    // gets the new one.
    setSelectedItem(item);
    listControl().dispatch(base::Event(stage::change));
}

}  // namespace mobile
