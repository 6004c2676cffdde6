// Tells the rows of a position that is closed in parts from each other: all have its ticket.
#pragma once

#include <cstdint>
#include <string_view>

#include "base/Convertor.h"
#include "model/rows/Row.h"

namespace net {

inline auto isPartialClose(std::int32_t lot, std::string_view closeTime) {
    return [lot, time = base::Convertor::readDateTime(closeTime)](const model::Row& row) {
        return row.getInt("lot") == lot && (!time || row.getDate("closeTime") == time);
    };
}

}  // namespace net
