#include "mobile/trading/close/CloseTradeForm.h"

namespace mobile {

CloseTradeForm::CloseTradeForm() {
    setTitleText("TitleCloseTrade");
    addRow({amountCell(), orderTypeCell()});
    addRow({marketRangeCell(), timeInForceCell()});
}

}  // namespace mobile
