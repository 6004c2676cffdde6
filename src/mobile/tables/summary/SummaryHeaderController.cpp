/*
 * Turns the trader's choice between net and gross into column heads, and offers that choice when
 * the profit column is tapped. The choice lives in the SummaryPLMode option and not in this
 * object, so heads() reads it afresh on each call. A tap on another column goes on to the base
 * class.
 */
#include "mobile/tables/summary/SummaryHeaderController.h"

#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/summary/SummaryColumns.h"
#include "mobile/tables/summary/SummaryListLabelFormatter.h"
#include "ui/format/AmountFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"

namespace mobile {

using config::CommonResourceId;
using config::OptionId;
using config::Options;

std::vector<std::string> SummaryHeaderController::heads() const {
    auto heads = RowListHeaderController::heads();
    if (amountFormatter().forexFormatter()->amountMode() == ui::AmountMode::Lot)
        heads[columnIndex(columns(), SummaryDetails::NetAmount)] =
            base::localizedText(config::ViewResourceId::HdrNetAmount);
    // The same test as in SummaryListLabelFormatter::profitField(): a value other than PLMODE_NET
    // counts as gross, so head and figures agree.
    if (Options::getString(OptionId::SummaryPLMode) != SummaryListLabelFormatter::PLMODE_NET)
        heads[columnIndex(columns(), SummaryDetails::NetPL)] = base::localizedText(CommonResourceId::HdrGrossPL);
    return heads;
}

void SummaryHeaderController::initialize() {
    RowListHeaderController::initialize();
    header().enableDropDown(columnOf(SummaryDetails::NetPL), true);
    updateContent();
}

void SummaryHeaderController::onListColumnClick(ui::DetailedListColumnEvent& tap) {
    if (tap.index != columnOf(SummaryDetails::NetPL)) return RowListHeaderController::onListColumnClick(tap);
    choose(
        {{base::localizedText(CommonResourceId::HdrGrossPL), std::string(SummaryListLabelFormatter::PLMODE_GROSS)},
         {base::localizedText(CommonResourceId::HdrNetPL), std::string(SummaryListLabelFormatter::PLMODE_NET)}},
        Options::getString(OptionId::SummaryPLMode), "OLplMode", std::nullopt, [this](const std::string& mode) {
            // The option is stored before the refresh, because heads() and profitField() read it
            // back from there. In the other order the old choice would still be shown.
            Options::setValue(OptionId::SummaryPLMode, mode);
            updateContent();
            dispatchChange(false);
        });
}

}  // namespace mobile
