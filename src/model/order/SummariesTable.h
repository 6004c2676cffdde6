// One summary for each instrument that has open positions. The server sends none: they are created and removed with
// the positions.
#pragma once

#include "model/order/Summary.h"
#include "model/tables/Table.h"

namespace model {

class ClosedPosition;

class SummariesTable : public Table {
public:
    static constexpr TableType TYPE = TableType::Summary;

    SummariesTable(TableGroup& group, FXDataModel& model, TableType type = TYPE);

    RowRef createRow() override { return std::make_shared<Summary>(*this); }
    bool fillRow(const base::XmlNode&, const RowRef&) override { return true; }

    std::shared_ptr<Summary> addTrade(const std::shared_ptr<OpenPosition>& position);
    void removeTrade(const std::shared_ptr<OpenPosition>& position);
    // Only the ECN summaries count closed trades.
    virtual void addClosedTrade(const std::shared_ptr<ClosedPosition>&) {}
    virtual void removeClosedTrade(const std::shared_ptr<ClosedPosition>&) {}
    void onNetOrderChanged(const Order& order, bool isRemoved);

protected:
    std::shared_ptr<Summary> findSummary(std::int32_t offerId) const;
    // The offer may come later and is bound then.
    std::shared_ptr<Summary> addSummary(std::int32_t offerId, const std::shared_ptr<Offer>& offer);
    void removeIfEmpty(const std::shared_ptr<Summary>& summary);
};

}  // namespace model
