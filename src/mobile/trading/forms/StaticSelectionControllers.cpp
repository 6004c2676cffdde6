/*
 * Keeps a dialog's account and symbol as rows of the model's tables: a setter looks the row up by
 * its text and selects it, and a getter reads the same column back from the selected row.
 */
#include "mobile/trading/forms/StaticSelectionControllers.h"

#include "model/FXDataModel.h"
#include "model/tables/Table.h"

namespace mobile {

namespace {

std::string selectedText(const ui::IRowSelectionController& selector, std::string_view field) {
    const auto row = selector.row();
    return row ? row->getString(field) : "";
}

// A missing table gives null just as an unknown value does, and the setters hand that null
// straight to setRow.
model::RowRef findByText(const model::Table* table, std::string_view field, std::string_view value) {
    return table ? table->findRow(field, std::string(value)) : nullptr;
}

}  // namespace

std::string StaticAccountSelectionController::accountId() const { return selectedText(*this, "accountId"); }
void StaticAccountSelectionController::setAccountId(std::string_view id) {
    setRow(findByText(mModel.accounts(), "accountId", id));
}

std::string StaticSymbolSelectionController::symbol() const { return selectedText(*this, "currency"); }
void StaticSymbolSelectionController::setSymbol(std::string_view symbol) {
    setRow(findByText(mModel.offers(), "currency", symbol));
}

}  // namespace mobile
