/*
 * Stacks the heading, live rate and order fields of the page that closes a set of positions.
 */
#include "mobile/trading/close/CloseTradeSetForm.h"

#include "ui/controls/FXLabel.h"

namespace mobile {

CloseTradeSetForm::CloseTradeSetForm() {
    setTitleText("TitleClosePositions");
    auto heading = control<ui::FXLabel>("dialogTitle");
    heading->setStyleName("orderHeading");
    addWhole(heading);
    addLiveRate();
    addRow({orderTypeCell(), marketRangeCell()});
    // Named as a whole so that CloseTradeSetDialogController can hide it by that name.
    expose("timeInForceRow", *addRow({timeInForceCell(), {}}));
}

}  // namespace mobile
