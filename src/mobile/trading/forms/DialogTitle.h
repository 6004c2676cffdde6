// Adds the symbol to the title of a trading dialog. On the phone it does nothing: the page shows the symbol's row.
#pragma once

#include <string>

namespace model {
class Row;
}
namespace ui {
class IFXDialog;
}

namespace mobile {

void addSymbolToTitle(ui::IFXDialog& dialog, const std::string& symbol);
void addSymbolToTitle(ui::IFXDialog& dialog,
                      const model::Row* row);  // of a position, order or summary; may be null

}  // namespace mobile
