// The layout of the server's tables: which row field each field of a record fills.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "model/enums/TableType.h"

namespace base {
class Value;
}

namespace net::quil {

// How a field's text is converted. Row fields parse numbers themselves, but not codes or dates.
enum class FieldReading { Plain, Date, Tradable, Subscription, PegBase };

struct ServerField {
    int index;  // its place in the record
    std::string_view name;
    FieldReading reading = FieldReading::Plain;

    base::Value read(std::string_view text) const;
};

struct ServerTable {
    std::string_view id;                    // names it in updates
    std::span<const std::int32_t> answers;  // the commands whose answers hold it; none for what only updates bring
    model::TableType type;
    std::string_view keyField;            // written by field 0 of a record
    std::span<const ServerField> fields;  // by ascending index

    static const ServerTable accounts;
    static const ServerTable orders;
    static const ServerTable offers;
    static const ServerTable instruments;
    static const ServerTable offersWithDepth;
    static const ServerTable messages;
    static const ServerTable closedTrades;
    static const ServerTable leverageProfiles;
    static const ServerTable trades;
};

}  // namespace net::quil
