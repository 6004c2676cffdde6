// The mailbox of the session. Only the main group has one.
#pragma once

#include "model/tables/Table.h"

namespace model {

class MessagesTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::Messages;

    MessagesTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override;
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
};

}  // namespace model
