// Filters that keep only the rows with open positions in a selector, and refresh it when a position is removed.
#pragma once

#include <memory>
#include <string>

#include "model/rows/IRowsCollectionListener.h"
#include "ui/contracts/BaseController.h"

namespace model {
class FXDataModel;
class Table;
}  // namespace model

namespace ui {

class IRowSelectionController;

class ByTradeRowSelectionFilter : public BaseController, private model::IRowsCollectionListener {
public:
    // A position belongs to a row when both have the same text in that field.
    ByTradeRowSelectionFilter(std::shared_ptr<IRowSelectionController> selector, std::string field,
                              model::FXDataModel& model);
    void initialize() override;
    void finalize() override;

protected:
    virtual bool isRowVisible(const model::Row& row) const;
    void applyFilter();
    model::Table* positions() const;

private:
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override {}
    void onRowRemoved(const model::RowRef&) override { applyFilter(); }

    const std::shared_ptr<IRowSelectionController> mSelector;
    const std::string mField;
    model::FXDataModel& mModel;
    base::Subscription mFilter, mPositionsChange;
};

// The symbols in which the chosen account has positions.
class NetStopLimitSymbolFilter final : public ByTradeRowSelectionFilter {
public:
    NetStopLimitSymbolFilter(std::shared_ptr<IRowSelectionController> symbols,
                             std::shared_ptr<IRowSelectionController> accounts, model::FXDataModel& model);
    void initialize() override;
    void finalize() override;

protected:
    bool isRowVisible(const model::Row& offer) const override;

private:
    const std::shared_ptr<IRowSelectionController> mAccounts;
    base::Subscription mAccountChange;
};

// The accounts that have positions and hold them netted.
class NetStopLimitAccountFilter final : public ByTradeRowSelectionFilter {
public:
    NetStopLimitAccountFilter(std::shared_ptr<IRowSelectionController> accounts, model::FXDataModel& model)
        : ByTradeRowSelectionFilter(std::move(accounts), "accountId", model) {}

protected:
    bool isRowVisible(const model::Row& account) const override;
};

}  // namespace ui
