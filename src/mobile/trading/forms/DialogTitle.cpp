/*
 * Extends the title that the dialog has at the moment of the call, so the title must be set
 * before; a null row or an empty symbol leaves it as it is.
 */
#include "mobile/trading/forms/DialogTitle.h"

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "model/rows/Row.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {

void addSymbolToTitle(ui::IFXDialog& dialog, const std::string& symbol) {
    if (base::DeviceClass::current().isPhone() || symbol.empty()) return;
    dialog.setTitle(base::localizedText("TitleWithSymbol", {dialog.title(), symbol}));
}

void addSymbolToTitle(ui::IFXDialog& dialog, const model::Row* row) {
    if (row) addSymbolToTitle(dialog, row->getString("currency"));
}

}  // namespace mobile
