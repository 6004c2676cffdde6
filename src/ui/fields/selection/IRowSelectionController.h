// Holds which row, or fixed set of rows, of a table a dialog works on: the account, the symbol, the position.
//
// Other fields take a selector, read its row and listen to its "FXChange". When its rows are removed it dispatches
// RowSelectorEvent, and the dialog reacts.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Subscription.h"
#include "model/rows/Row.h"
#include "ui/contracts/IFXController.h"

namespace model {
class Table;
}

namespace ui {

class IRowSelectionController : public virtual IFXController {
public:
    using Filter = std::function<bool(const model::RowRef&)>;  // whether the row may be listed

    virtual model::Table* table() const = 0;  // null while there is none
    virtual model::RowRef row() const = 0;
    virtual void setRow(model::RowRef row) = 0;
    virtual std::vector<model::RowRef> rows() const = 0;
    virtual void setRows(std::vector<model::RowRef> rows) = 0;

    virtual bool useDefaultFilter() const = 0;  // that of the table
    virtual void setUseDefaultFilter(bool use) = 0;
    virtual void refresh() = 0;  // rebuilds the list
    // While a reconnect empties the table and loads it again, a held selector keeps its rows. When it is resumed,
    // it selects the new rows with the same keys; one that is missing counts as removed now.
    virtual void hold() {}
    virtual void resume() {}
    // The filter applies from the next refresh on, until the subscription ends.
    [[nodiscard]] virtual base::Subscription addFilter(Filter filter) = 0;
};

class IAccountSelectionController : public virtual IRowSelectionController {
public:
    virtual std::string accountId() const = 0;           // empty without a row
    virtual void setAccountId(std::string_view id) = 0;  // an unknown one changes nothing
};

class ISymbolSelectionController : public virtual IRowSelectionController {
public:
    virtual std::string symbol() const = 0;  // the offer's "currency"; empty without a row
    virtual void setSymbol(std::string_view symbol) = 0;
};

}  // namespace ui
