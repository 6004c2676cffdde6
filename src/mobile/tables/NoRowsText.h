// What a list without rows says. That there is nothing is said only where it is known.
#pragma once

#include <string>
#include <string_view>

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "ui/trading/TableTrust.h"

namespace mobile {

// `nothing` is the text for a table that has none. Without a session it is always true.
inline std::string noRowsText(const net::ITradingSession* session, const model::Table& table,
                              const std::string& nothing) {
    if (!session || ui::isTableComplete(*session, table)) return nothing;
    return base::localizedText(ui::isTableCurrent(*session, table) ? config::MessagesResourceId::MsgLoginIncomplete
                                                                   : config::ViewResourceId::LbChartsLoading);
}

}  // namespace mobile
