// The load state of a table.
#pragma once

#include <string_view>

namespace model {

enum class TableStatus { Ready, Loading, Error };

constexpr std::string_view code(TableStatus status) {
    return status == TableStatus::Ready ? "ready" : status == TableStatus::Loading ? "loading" : "failed";
}

}  // namespace model
