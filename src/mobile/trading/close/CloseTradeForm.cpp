/*
 * Lays out the fields of the two closing pages in rows of two cells, with the live rate above
 * them.
 */
#include "mobile/trading/close/CloseTradeForm.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/text/Label.h"

namespace mobile {

CloseTradeForm::CloseTradeForm() {
    setTitleText("TitleCloseTrade");
    addLiveRate();
    addRow({amountCell(), orderTypeCell()});
    addRow({marketRangeCell(), timeInForceCell()});
}

CloseByOpenForm::CloseByOpenForm() {
    setTitleText("TitleCloseTrade");
    auto warning = stage::make<stage::Label>(base::localizedText(config::ViewResourceId::LbFIFOWarning));
    warning->setMaxDisplayedLines(0);
    warning->setStyleName("orderWarning");
    // Added before the live rate, so that the warning is read ahead of the fields. The remaining
    // rows match those of CloseTradeForm.
    addWhole(warning);
    addLiveRate();
    addRow({amountCell(), orderTypeCell()});
    addRow({marketRangeCell(), timeInForceCell()});
}

}  // namespace mobile
