// The summaries of the ECN execution mode. Open positions always count; executions and closed positions count only
// under day netting.
#pragma once

#include <memory>
#include <string_view>
#include <utility>

#include "model/order/SummariesTable.h"

namespace model {

class ECNNetSummary;
class ECNOrder;

class ECNSummariesTable final : public SummariesTable {
public:
    static constexpr TableType TYPE = TableType::SummaryECN;

    ECNSummariesTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override;
    std::shared_ptr<IRowsFilter> createDefaultFilter() const override;

    void addExecution(const std::shared_ptr<ECNOrder>& order);
    void removeExecution(const std::shared_ptr<ECNOrder>& order);
    void addClosedTrade(const std::shared_ptr<ClosedPosition>& position) override;
    void removeClosedTrade(const std::shared_ptr<ClosedPosition>& position) override;
    void zeroOutPosition(std::string_view symbol);  // adds an empty summary if the symbol has none

    void raiseChildEvent(RowsEvent event) { tableRows().raiseEvent(std::move(event)); }

private:
    template <class Member>
    using Change = void (ECNNetSummary::*)(const std::shared_ptr<Member>&);

    template <class Member>
    void addMember(const std::shared_ptr<Member>& member, Change<Member> add);
    template <class Member>
    void removeMember(const std::shared_ptr<Member>& member, Change<Member> remove);
};

}  // namespace model
