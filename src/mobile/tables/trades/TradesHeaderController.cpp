#include "mobile/tables/trades/TradesHeaderController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/tables/trades/TradeColumns.h"
#include "mobile/tables/trades/TradeListLabelFormatter.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

using config::OptionId;
using config::Options;

TradesHeaderController::TradesHeaderController(std::shared_ptr<ui::DetailedListHeader> header,
                                               std::shared_ptr<TradeListLabelFormatter> formatter,
                                               std::shared_ptr<ui::SymbolAmountFormatter> amountFormatter)
    : RowListHeaderController(std::move(header), shownColumns(tradeColumns), std::move(amountFormatter)),
      mFormatter(std::move(formatter)) {}

std::vector<std::string> TradesHeaderController::heads() const {
    auto heads = RowListHeaderController::heads();
    if (Options::getString(OptionId::GrossPLMode) != TradeListLabelFormatter::PLMODE_GROSS)
        heads[columnIndex(columns(), TradeDetails::GrossPL)] = base::localizedText(config::ViewResourceId::LbPL);
    return heads;
}

void TradesHeaderController::initialize() {
    RowListHeaderController::initialize();
    header().enableDropDown(columnOf(TradeDetails::GrossPL), true);
    setupPLMode();
}

void TradesHeaderController::setupPLMode() {
    mFormatter->setPLMode(Options::getString(OptionId::GrossPLMode));
    updateContent();
}

void TradesHeaderController::onListColumnClick(ui::DetailedListColumnEvent& tap) {
    if (tap.index != columnOf(TradeDetails::GrossPL)) return RowListHeaderController::onListColumnClick(tap);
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
