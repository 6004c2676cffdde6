#include "mobile/tables/summary/SummaryHeaderController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/CommonResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TableListController.h"
#include "mobile/tables/summary/SummaryListLabelFormatter.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

using config::CommonResourceId;
using config::OptionId;
using config::Options;

namespace {
constexpr int netProfitColumn = 2;
}

std::vector<std::string> SummaryHeaderController::headerLabels() {
    const auto& amounts = *TradingApplication::instance().viewConfig().amountViewFormatter->forexFormatter();
    const bool net = Options::getString(OptionId::SummaryPLMode) == SummaryListLabelFormatter::PLMODE_NET;
    return {base::localizedText(CommonResourceId::HdrSymbol),
            amounts.amountMode() == ui::AmountMode::Lot ? base::localizedText(config::ViewResourceId::HdrNetAmount)
                                                        : TableListController::amountColumnTitle(),
            base::localizedText(net ? CommonResourceId::HdrNetPL : CommonResourceId::HdrGrossPL)};
}

void SummaryHeaderController::initialize() {
    RowListHeaderController::initialize();
    header().enableDropDown(netProfitColumn, true);
    updateContent();
}

void SummaryHeaderController::updateHeader() { header().setLabels(headerLabels()); }

void SummaryHeaderController::onListColumnClick(ui::DetailedListColumnEvent& tap) {
    if (tap.index != netProfitColumn) return RowListHeaderController::onListColumnClick(tap);
    choose(
        {{base::localizedText(CommonResourceId::HdrGrossPL), std::string(SummaryListLabelFormatter::PLMODE_GROSS)},
         {base::localizedText(CommonResourceId::HdrNetPL), std::string(SummaryListLabelFormatter::PLMODE_NET)}},
        Options::getString(OptionId::SummaryPLMode), "OLplMode", std::nullopt, [this](const std::string& mode) {
            Options::setValue(OptionId::SummaryPLMode, mode);
            updateContent();
            dispatchChange(false);
        });
}

}  // namespace mobile
