// The column heads of a list, or above a single row: their titles, and the choice between lots and money per pip in
// that of the amounts, if there are any.
//
// The choice applies to all lists. An FXChangeEvent is dispatched when the trader changes it.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/drawing/Geometry.h"
#include "mobile/tables/Column.h"
#include "ui/contracts/BaseController.h"

namespace base {
class ObservableList;
}
namespace ui {
class DetailedListHeader;
class SymbolAmountFormatter;
class VirtualComboListTarget;
struct DetailedListColumnEvent;
}  // namespace ui

namespace mobile {

class RowDetailsController;

class RowListHeaderController : public ui::BaseController {
public:
    RowListHeaderController(std::shared_ptr<ui::DetailedListHeader> header, std::vector<Column> columns,
                            std::shared_ptr<ui::SymbolAmountFormatter> amountFormatter);
    ~RowListHeaderController() override;

    // What is redrawn after a choice: all rows of a list, or a single row.
    void setRows(std::shared_ptr<base::ObservableList> rows) { mRows = std::move(rows); }
    void setRow(std::shared_ptr<RowDetailsController> row) { mRow = std::move(row); }

    void initialize() override;
    void finalize() override;

protected:
    virtual void onListColumnClick(ui::DetailedListColumnEvent& tap);  // on a column's drop-down
    virtual std::vector<std::string> heads() const;
    void updateContent();

    struct Choice {
        std::string title, value;
    };
    // Opens a list of choices. `picked` is called with the selected value when the list closes, for whatever
    // reason.
    void choose(const std::vector<Choice>& choices, std::string_view selected, std::string_view captionId,
                std::optional<base::Point> at, std::function<void(const std::string& value)> picked);

    ui::DetailedListHeader& header() const { return *mHeader; }
    ui::SymbolAmountFormatter& amountFormatter() const { return *mAmountFormatter; }
    const std::vector<Column>& columns() const { return mColumns; }
    int columnOf(int fieldId) const { return static_cast<int>(columnIndex(mColumns, fieldId)); }

private:
    void setAmountMode(int mode);

    const std::shared_ptr<ui::DetailedListHeader> mHeader;
    const std::vector<Column> mColumns;
    const int mAmountColumn;  // behind the last one where there is none
    const std::shared_ptr<ui::SymbolAmountFormatter> mAmountFormatter;
    std::shared_ptr<base::ObservableList> mRows;
    std::shared_ptr<RowDetailsController> mRow;
    std::shared_ptr<ui::VirtualComboListTarget> mChooser;
    base::Subscription mDropDown, mChosen;
};

}  // namespace mobile
