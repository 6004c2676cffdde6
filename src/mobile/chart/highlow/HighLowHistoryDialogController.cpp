/*
 * Fills a popup with six lines, one for each period, and replaces them once the daily bars have
 * arrived. On opening, the lines carry just the period names and the dialog is busy while a loader
 * fetches the bars. The loader's callback computes the figures from the bars and the offer's
 * current price, then ends the busy state. After a failure the empty lines stay. Closing drops the
 * loader, and with it a load that is still running.
 */
#include "mobile/chart/highlow/HighLowHistoryDialogController.h"

#include <cmath>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/highlow/HighLowHistory.h"
#include "mobile/chart/highlow/HighLowHistoryLoader.h"
#include "mobile/chart/highlow/HighLowHistoryView.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/shell/Registries.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "stage/styles/Look.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/format/RateFormatter.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

namespace {

// The order here is the order of the lines in the list.
constexpr std::pair<HighLowHistoryPeriod, std::string_view> highLowPeriods[] = {
    {HighLowHistoryPeriod::Today, config::ViewResourceId::LbToday},
    {HighLowHistoryPeriod::Yesterday, config::ViewResourceId::LbYesterday},
    {HighLowHistoryPeriod::Week, config::ViewResourceId::LbWeek1},
    {HighLowHistoryPeriod::Month1, config::ViewResourceId::LbMonth1},
    {HighLowHistoryPeriod::Month6, config::ViewResourceId::LbMonth6},
    {HighLowHistoryPeriod::Year, config::ViewResourceId::LbYear1},
};

constexpr stage::StyleRow highLowRows[] = {
    {"HighLowHistoryItemRenderer", "backgroundColor", stage::look::raised},
    {"HighLowHistoryItemRenderer", "borderColor", stage::look::line},
};

// The field names written here are those that the view's list reads, so both have to change
// together.
void writeFigures(base::Item& line, const HighLowHistoryEntry& entry, const model::Row& offer,
                  const ui::RateFormatter& rates) {
    const auto rateText = [&](double rate) {
        // A rate of 0 is shown as an empty text, not as a price.
        return rate == 0 ? std::string()
                         : rates.format(rate, offer.ratePrecision(), offer.getNumber("pipFraction"));
    };
    line.set("high", rateText(entry.high));
    line.set("low", rateText(entry.low));
    // From 100 percent up or down one decimal is dropped to keep the text short: 12.34% but
    // 123.4%.
    const int decimals = std::abs(entry.percentChange) >= 100 ? 1 : 2;
    line.set("percentChange", base::Convertor::toPriceString(entry.percentChange, decimals) + "%");
}

}  // namespace

// Both are defined here, where HighLowHistoryLoader is a complete type, because the unique_ptr
// member has to be able to delete it.
HighLowHistoryDialogController::HighLowHistoryDialogController() = default;
HighLowHistoryDialogController::~HighLowHistoryDialogController() = default;

HighLowHistoryView& HighLowHistoryDialogController::view() const {
    return dynamic_cast<HighLowHistoryView&>(*dialog()->view());
}

void HighLowHistoryDialogController::initialize() {
    DialogControllerBase::initialize();
    view().setTitle(instrument);
    showEntries(nullptr);
    // Busy comes before the load, which may call back before it returns. Set afterwards, it would
    // not be cleared again in that case.
    dialog()->setBusy(true);
    auto& module = MobileChartModule::instance();
    mLoader = std::make_unique<HighLowHistoryLoader>(module.histories(), [this](const prices::IHistoryBar* days) {
        if (days) showEntries(days);
        dialog()->setBusy(false);
    });
    mLoader->load(module.component(), instrument, priceType);
}

void HighLowHistoryDialogController::finalize() {
    // The callback holds a plain pointer to this controller. Destroying the loader cancels it, so
    // it cannot run after the dialog is finalized.
    mLoader.reset();
    DialogControllerBase::finalize();
}

void HighLowHistoryDialogController::showEntries(const prices::IHistoryBar* days) {
    // Without bars the offers are not looked up. A symbol that has no offer leaves the figures
    // empty too, since there is no current price to compare with.
    const auto offer = days ? dataModel().offers()->findRow("currency", instrument) : nullptr;
    // The change is measured against the same side of the price as the bars that were loaded.
    const auto* priceField = priceType == prices::PriceType::ASK ? "buy" : "sell";
    const auto lines = std::make_shared<base::ObservableList>();
    for (const auto& [period, textId] : highLowPeriods) {
        const auto line = std::make_shared<base::Record>(base::Record{
            {"period", base::localizedText(textId)}, {"high", ""}, {"low", ""}, {"percentChange", ""}});
        if (const auto entry =
                offer ? calculateHistoryEntry(*days, period, offer->getNumber(priceField)) : std::nullopt)
            writeFigures(*line, *entry, *offer, *environment().rateFormatter());
        lines->add(line);
    }
    view().listHistory->setDataProvider(lines);
}

void registerHighLowHistory(const Registries& registries) {
    registries.styles.add(highLowRows);
    registries.screens.add<HighLowHistoryDialogController, HighLowHistoryView>(Screen::highLowHistory,
                                                                               "HighLowHistory");
}

}  // namespace mobile
