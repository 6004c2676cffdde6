// A selector whose row the test sets.
#pragma once

#include "ui/contracts/BaseController.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

struct FixedSelector final : BaseController, virtual IRowSelectionController {
    explicit FixedSelector(model::RowRef row) : chosen(std::move(row)) {}

    void choose(model::RowRef row) {
        chosen = std::move(row);
        dispatchChange(true);
    }
    model::Table* table() const override { return nullptr; }
    model::RowRef row() const override { return chosen; }
    void setRow(model::RowRef row) override { chosen = std::move(row); }
    std::vector<model::RowRef> rows() const override { return {chosen}; }
    void setRows(std::vector<model::RowRef>) override {}
    bool useDefaultFilter() const override { return true; }
    void setUseDefaultFilter(bool) override {}
    void refresh() override {}
    base::Subscription addFilter(Filter) override { return {}; }

    model::RowRef chosen;
};

}  // namespace ui
