// The row that belongs to what another selector shows: the account of a position, the offer of an order.
//
// Its owner initializes it before, and finalizes it after, itself.
#pragma once

#include <memory>
#include <string>

#include "ui/contracts/BaseController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

class LinkedRowSelectionController final : public BaseController, public virtual IRowSelectionController {
public:
    // The first row of the table whose field has the text of the source's field.
    LinkedRowSelectionController(std::shared_ptr<IRowSelectionController> source, std::string sourceField,
                                 model::Table* table, std::string targetField);

    void initialize() override;
    void finalize() override;

    model::Table* table() const override { return mTable; }
    model::RowRef row() const override { return mRow; }
    void setRow(model::RowRef) override {}
    std::vector<model::RowRef> rows() const override { return {mRow}; }
    void setRows(std::vector<model::RowRef>) override {}
    bool useDefaultFilter() const override { return false; }
    void setUseDefaultFilter(bool) override {}
    void refresh() override {}
    base::Subscription addFilter(Filter) override { return {}; }

private:
    void resolve();

    const std::shared_ptr<IRowSelectionController> mSource;
    const std::string mSourceField, mTargetField;
    model::Table* const mTable;
    model::RowRef mRow;
    base::Subscription mChange;
};

}  // namespace ui
