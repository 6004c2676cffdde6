/*
 * Maps a table type to a newly made table of the matching class, bound to the given group and
 * model.
 */
#include "model/TableFactory.h"

#include "model/account/LeverageProfileTable.h"
#include "model/message/MessagesTable.h"
#include "model/offer/OffersTable.h"

namespace model {

std::shared_ptr<Table> createTradingTable(TableType type, TableGroup& group, FXDataModel& model) {
    switch (type) {
        case TableType::Offers: return std::make_shared<OffersTable>(group, model);
        case TableType::Messages: return std::make_shared<MessagesTable>(group, model);
        case TableType::LeverageProfiles: return std::make_shared<LeverageProfileTable>(group, model);
        // Every other type yields null, which the caller has to test for.
        default: return nullptr;
    }
}

}  // namespace model
