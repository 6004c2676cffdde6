#include "mobile/tables/trades/TradesHeaderController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/CommonResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/TableListController.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {
constexpr int amountColumn = 1, profitColumn = 2;
}

TradesHeaderController::TradesHeaderController(std::shared_ptr<ui::DetailedListHeader> header,
                                               std::shared_ptr<TradeListLabelFormatter> formatter,
                                               std::shared_ptr<ui::SymbolAmountFormatter> amountFormatter)
    : RowListHeaderController(std::move(header), amountColumn, std::move(amountFormatter)),
      mFormatter(std::move(formatter)) {}

std::vector<std::string> TradesHeaderController::headerLabels() {
    const bool gross = Options::getString(OptionId::GrossPLMode) == TradeListLabelFormatter::PLMODE_GROSS;
    return {base::localizedText(config::CommonResourceId::HdrSymbol), TableListController::amountColumnTitle(),
            base::localizedText(gross ? config::CommonResourceId::HdrGrossPL : config::ViewResourceId::LbPL)};
}

void TradesHeaderController::initialize() {
    RowListHeaderController::initialize();
    header().enableDropDown(profitColumn, true);
    setupPLMode();
}

void TradesHeaderController::updateHeader() { header().setLabels(headerLabels()); }

void TradesHeaderController::setupPLMode() {
    mFormatter->setPLMode(Options::getString(OptionId::GrossPLMode));
    updateContent();
}

void TradesHeaderController::onListColumnClick(ui::DetailedListColumnEvent& tap) {
    if (tap.index != profitColumn) return RowListHeaderController::onListColumnClick(tap);
    const std::vector<Choice> choices{
        {base::localizedText(config::CommonResourceId::HdrGrossPL),
         std::string(TradeListLabelFormatter::PLMODE_GROSS)},
        {base::localizedText(config::ViewResourceId::LbPL), std::string(TradeListLabelFormatter::PLMODE_PIPS)}};
    choose(choices, Options::getString(OptionId::GrossPLMode), "OLplMode", std::nullopt,
           [this](const std::string& mode) {
               Options::setValue(OptionId::GrossPLMode, mode);
               setupPLMode();
               dispatchChange(false);
           });
}

}  // namespace mobile
