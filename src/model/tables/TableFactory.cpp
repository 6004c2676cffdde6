/*
 * Maps each table kind to its class and makes a new, empty-handed choice on every call: nothing is
 * cached or registered here. The caller owns the result and must store it, as the constructor of
 * `TableGroup` does, which calls this through the model's replaceable factory.
 */
#include "model/tables/TableFactory.h"

#include "model/account/AccountsTable.h"
#include "model/account/LeverageProfileTable.h"
#include "model/ecn/ECNOrdersTable.h"
#include "model/ecn/ECNSummariesTable.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/message/MessagesTable.h"
#include "model/offer/OffersTable.h"
#include "model/order/ClosedPositionsTable.h"
#include "model/order/OCOOrderTable.h"
#include "model/order/OpenPositionsTable.h"
#include "model/order/OrdersTable.h"
#include "model/order/SummariesTable.h"

namespace model {

// The group is passed by reference and may still be under construction, so a table's constructor
// can't count on the group's other tables being there.
std::shared_ptr<Table> createTradingTable(TableType type, TableGroup& group, FXDataModel& model) {
    // There is no default label, so a compiler that checks enum switches can point out a kind that
    // was added without a case here.
    switch (type) {
        case TableType::Offers:
            return std::make_shared<OffersTable>(group, model);
        case TableType::Accounts:
            return std::make_shared<AccountsTable>(group, model);
        case TableType::OpenPositions:
            return std::make_shared<OpenPositionsTable>(group, model);
        case TableType::ClosedPositions:
            return std::make_shared<ClosedPositionsTable>(group, model);
        case TableType::Orders:
            return std::make_shared<OrdersTable>(group, model);
        case TableType::OCOOrders:
            return std::make_shared<OCOOrderTable>(group, model);
        case TableType::Summary:
            return std::make_shared<SummariesTable>(group, model);
        case TableType::Messages:
            return std::make_shared<MessagesTable>(group, model);
        case TableType::LeverageProfiles:
            return std::make_shared<LeverageProfileTable>(group, model);
        case TableType::Actions:
            return std::make_shared<CommandHistoryRegistry>(group, model);
        case TableType::ECNOrders:
            return std::make_shared<ECNOrdersTable>(group, model);
        case TableType::SummaryECN:
            return std::make_shared<ECNSummariesTable>(group, model);
    }
    // A kind without a case ends here; `TableGroup` skips a null table and goes on with the next
    // kind.
    return nullptr;
}

}  // namespace model
