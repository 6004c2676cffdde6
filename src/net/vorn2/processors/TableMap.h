// How the messages of one server table become rows: the accepted names, the key, and the fields in writing order.
#pragma once

#include <span>
#include <string_view>

#include "model/enums/TableType.h"
#include "model/rows/Row.h"
#include "net/vorn2/codec/TransportMessage.h"

namespace net::vorn2 {

struct FieldMap {
    std::string_view wireName, rowName;
    base::Value (*read)(const TransportMessage& data, std::string_view wireName);
    bool (*isWritten)(const TransportMessage& data, std::string_view wireName) = nullptr;  // null: always
};

struct TableMap {
    std::string_view names;  // of messages and repeating groups, separated by commas
    model::TableType table;
    std::string_view wireIdField, rowIdField;
    std::span<const FieldMap> fields;
    bool repeatsIds = false;  // a leverage profile has one row for each instrument

    void write(const TransportMessage& data, model::Row& row) const;

    static const TableMap accounts, offers, instruments, trades, closedTrades, mails, leverageProfiles, orders;
    static const TableMap ecnOrders;  // its fields follow those of `orders`
};

}  // namespace net::vorn2
