// What the client asks the broker's report server for, and the address that says it.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "ui/format/DateViewFormat.h"

namespace mobile {

struct ReportRequest {
    std::string baseUrl, sessionId, connectionName;
    std::int64_t now = 0;  // milliseconds since 1970, UTC
    std::string format;    // "html" or "pdf"
    std::string accountName, accountKind;
    std::optional<base::CivilTime> from, till;  // none: since the account was opened, until now
    ui::DateViewFormat dateView = ui::DateViewFormat::Server;
    int deviceOffset = 0;  // minutes east of UTC
    std::string locale;

    std::string url() const;  // contains the session id: never log or show it
};

}  // namespace mobile
