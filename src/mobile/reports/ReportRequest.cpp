/*
 * Turns the collected report settings into the address of the report. url() joins the base address
 * and the parameters, with small helpers that write dates, the time format and the zone name the
 * way the address needs them.
 */
#include "mobile/reports/ReportRequest.h"

#include <cstdlib>

#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/UrlText.h"

namespace mobile {
namespace {

std::string reportDate(base::CivilTime date) {
    const auto fields = date.fields();
    // Month comes first and nothing is padded: 7 March 2024 becomes 3/7/2024.
    return base::toText(fields.month) + '/' + base::toText(fields.day) + '/' + base::toText(fields.year);
}

const char* reportTimeFormat(ui::DateViewFormat view) {
    switch (view) {
        case ui::DateViewFormat::UTC:
            return "UTC";
        case ui::DateViewFormat::Local:
            return "local";
        case ui::DateViewFormat::Financial:
            return "financial";
        // Server and unlisted views share this answer.
        default:
            return "server";
    }
}

// "GMT+0530"
std::string reportZoneName(int offset) {
    // The sign is chosen separately and the parts are computed from the absolute value: -210 gives
    // 3 and 30, hence "GMT-0330".
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + base::toText(number); };
    return (offset < 0 ? "GMT-" : "GMT+") + twoDigits(std::abs(offset) / 60) + twoDigits(std::abs(offset) % 60);
}

}  // namespace

// The "/" of dates and the "+" of the zone name are not encoded, because report servers may rely on that.
std::string ReportRequest::url() const {
    using base::percentEncode;
    constexpr std::string_view managerKind = "36";
    // A base address that already has a query is continued with "&" instead of "?". An open start
    // is sent as "so" and an open end as "now"; tzname stays empty unless times are shown in local
    // time.
    return base::ResourceManager::fill(
        "{0}{1}S={2}&cn={3}&un={4}&outFormat={5}&account={6}&from={7}&till={8}&timeformat={9}&tzname={10}&lc={11}"
        "&report_name={12}",
        {baseUrl, baseUrl.find('?') == std::string::npos ? "?" : "&", percentEncode(sessionId),
         percentEncode(connectionName), base::toText(now), format, percentEncode(accountName),
         from ? reportDate(*from) : "so", till ? reportDate(*till) : "now", reportTimeFormat(dateView),
         dateView == ui::DateViewFormat::Local ? reportZoneName(deviceOffset) : "", percentEncode(locale),
         accountKind == managerKind ? "REPORT_NAME_CUSTOMER_ACCOUNT_STATEMENT_PAMM"
                                    : "REPORT_NAME_CUSTOMER_ACCOUNT_STATEMENT"});
}

}  // namespace mobile
