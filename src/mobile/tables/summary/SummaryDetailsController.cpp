/*
 * Assembles what the list view needs to paint one summary: which texts a row has, how they are
 * worded and styled, and where they stand. The hedging flag given at construction picks the layout
 * style, the wording for an empty side and the arrangement of the side lines, so these three
 * agree.
 */
#include "mobile/tables/summary/SummaryDetailsController.h"

#include "mobile/tables/DefaultDetailedListSettings.h"
#include "mobile/tables/LayoutStyle.h"
#include "mobile/tables/RowDetailsLayout.h"
#include "mobile/tables/summary/SummaryColumns.h"
#include "mobile/tables/summary/SummaryHeaderController.h"
#include "mobile/tables/summary/SummaryListItemLayout.h"
#include "mobile/tables/summary/SummaryListLabelFormatter.h"

namespace mobile {

std::unique_ptr<DefaultDetailedListSettings> SummaryDetailsController::createViewSettings(stage::Component& view) {
    const auto style = summaryLayoutStyle(mHedging);
    auto settings = std::make_unique<DefaultDetailedListSettings>(view);
    // The trade count is added by hand because it is not among the columns. The style function
    // passes no controller, so close rates get their style without a direction.
    settings->setTexts(
        rowTexts(shownColumns(summaryColumns), {{SummaryDetails::TotalTrades, "tradesCount"}}),
        [](auto& summary, int fieldId) { return SummaryListLabelFormatter::getItemStyle(summary, fieldId); },
        SummaryDetails::table);
    settings->setLabelFormatter(std::make_shared<SummaryListLabelFormatter>(mHedging));
    // With hedging both sides can hold positions at once, so their lines need separate places.
    settings->setItemLayout(std::make_shared<RowDetailsLayout>(
        std::make_shared<SummaryListItemLayout>(style), LayoutStyle(style), SummaryDetails::table,
        mHedging ? RowDetailsLayout::Lines::stacked : RowDetailsLayout::Lines::inOnePlace));
    return settings;
}

std::shared_ptr<RowListHeaderController> SummaryDetailsController::createHeaderController(
    std::shared_ptr<ui::DetailedListHeader> header) {
    return std::make_shared<SummaryHeaderController>(std::move(header), shownColumns(summaryColumns),
                                                     ListFormats::chosen().amounts);
}

}  // namespace mobile
