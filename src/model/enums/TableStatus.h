// The load state of a table.
#pragma once

#include <string_view>

namespace model {

enum class TableStatus {
    Ready,
    Loading,
    Incomplete,  // some rows are missing and cannot be had; the others are live
    Error,       // not loaded
};

constexpr bool isLoaded(TableStatus status) {
    return status == TableStatus::Ready || status == TableStatus::Incomplete;
}

constexpr std::string_view code(TableStatus status) {
    switch (status) {
        case TableStatus::Ready:
            return "ready";
        case TableStatus::Loading:
            return "loading";
        case TableStatus::Incomplete:
            return "incomplete";
        default:
            return "failed";
    }
}

}  // namespace model
