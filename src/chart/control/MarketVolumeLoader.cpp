/*
 * Builds the address of one market volume request and turns the reply into volumes per bar. read()
 * converts the UTC time of a row to server time, finds the bar of the history that holds it and
 * adds the row to that bar's total. Totals are stored only after the last row, so a bar is never
 * stored with part of its rows. Both methods work from the same request, whose start date also
 * marks how far back the volumes are known.
 */
#include "chart/control/MarketVolumeLoader.h"

#include <algorithm>
#include <map>
#include <optional>
#include <vector>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/UrlText.h"
#include "net/quil/tables/DasTokenizer.h"

namespace chart {

namespace {
using indicators::MarketVolumeHistory;
using indicators::MarketVolumePeriod;

constexpr int volumeHeaderLines = 2;
// The highest index read is 32 + 1 = 33, so a row needs 34 fields; read() skips shorter ones.
constexpr std::size_t volumeFieldCount = 34;

// Each volume is followed by its number of transactions.
struct VolumeField {
    std::size_t index;
    // A pointer to member lets one loop in addRow fill all four sides.
    double MarketVolumePeriod::* side;
};
constexpr VolumeField volumeFields[] = {{26, &MarketVolumePeriod::sellOpenVolume},
                                        {28, &MarketVolumePeriod::buyOpenVolume},
                                        {30, &MarketVolumePeriod::sellCloseVolume},
                                        {32, &MarketVolumePeriod::buyCloseVolume}};

std::string serviceRoot(std::string_view address) {
    std::string root(address);
    if (!root.starts_with("http://") && !root.starts_with("https://")) root.insert(0, "http://");
    if (std::ranges::count(root, ',') == 1) std::ranges::replace(root, ',', ':');
    return root.ends_with('/') ? root : root + "/";
}

std::string twelveDigits(base::CivilTime time) { return base::Convertor::toDateTimeString(time, "YYYYMMDDJJNN"); }

// A row's id is three characters, then twelve digits from the year to the minute, in UTC.
std::optional<base::CivilTime> timeOfRow(std::string_view id) {
    // "abc202403051430" gives 5 March 2024, 14:30. Characters after the fifteenth are ignored.
    if (id.size() < 15 || id.substr(3, 12).find_first_not_of("0123456789") != std::string_view::npos) return {};
    const auto at = [&](std::size_t first, std::size_t count) { return base::lenientInt(id.substr(first, count)); };
    return base::CivilTime::ofValid({at(3, 4), at(7, 2), at(9, 2), at(11, 2), at(13, 2)});
}

// Needs at least volumeFieldCount fields. Repeated calls add up, while the id is that of the last
// row.
void addRow(MarketVolumePeriod& period, const std::vector<std::string_view>& fields) {
    period.id = fields.front();
    for (const auto& [index, side] : volumeFields) {
        const double volume = base::lenientNumber(fields[index]);
        period.*side += volume;
        period.volume += volume;
        period.transactions += base::lenientNumber(fields[index + 1]);
    }
}
}  // namespace

std::string MarketVolumeLoader::url(std::string_view address, std::string_view sessionId, int offerId,
                                    std::chrono::milliseconds uptime) const {
    // Rows of a day are enough for longer bars, since read() adds up all rows that fall into the
    // same bar.
    std::string interval = mRequest.history->getGrouping().barSize();
    if (interval == "W1" || interval == "M1") interval = "D1";  // the service has nothing longer
    return serviceRoot(address) + "dovro/servlet?RT=KVR&ver=5&sid=" + base::percentEncode(sessionId) +
           "&interval=" + interval + "&offerID=" + base::toText(offerId) +
           "&timeFrom=" + twelveDigits(mRequest.from) + "&timeTo=" + twelveDigits(mRequest.to) +
           "&rnd=" + base::toText(uptime.count());
}

void MarketVolumeLoader::read(std::string_view reply) const {
    const auto& history = *mRequest.history;
    const auto& dates = prices::Period::dateConverter();
    // Collecting by bar key makes the result independent of the order of the rows, apart from the
    // id.
    std::map<MarketVolumeHistory::Key, MarketVolumePeriod> periods;
    std::vector<std::string_view> fields;
    for (net::quil::DasTokenizer text(reply); text.nextLine();) {
        for (fields.clear(); text.nextField();) fields.push_back(text.value());
        if (text.line() < volumeHeaderLines || fields.size() < volumeFieldCount) continue;
        const auto utc = timeOfRow(fields.front());
        if (!utc || history.getLength() == 0) continue;
        const auto time = dates.convertUTCToServer(*utc);
        const auto barDate = history.getDate(history.getPeriod(time));
        // With hourly bars from 10:00, a row of 10:25 belongs to the 10:00 bar. For a row of 09:40
        // that same bar would start too late, and the row is dropped.
        if (barDate <= time) addRow(periods[MarketVolumeHistory::timeToKey(barDate)], fields);
    }
    for (auto& [key, period] : periods) mRequest.volumes->setCandle(key, std::move(period));
    // The requested range counts as known also where the reply had no rows.
    mRequest.volumes->widenTo(MarketVolumeHistory::timeToKey(dates.convertUTCToServer(mRequest.from)));
}

}  // namespace chart
