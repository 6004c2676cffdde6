#include "mobile/feeds/sources/FeedDates.h"

#include <algorithm>
#include <string>
#include <utility>

#include "base/AsciiCase.h"
#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"

namespace mobile {

namespace {

constexpr std::string_view feedMonths[] = {"jan", "feb", "mar", "apr", "may", "jun",
                                           "jul", "aug", "sep", "oct", "nov", "dec"};

// Hours east of UTC. Other names count as UTC, as RFC 2822 advises.
constexpr std::pair<std::string_view, int> feedZones[] = {{"est", -5}, {"edt", -4}, {"cst", -6}, {"cdt", -5},
                                                          {"mst", -7}, {"mdt", -6}, {"pst", -8}, {"pdt", -7},
                                                          {"bst", 1},  {"cet", 1},  {"cest", 2}, {"jst", 9}};

// A number that is missing reads as -1, which no field of a date accepts.
class FeedDateReader {
public:
    explicit FeedDateReader(std::string_view lowerCaseText) : mRest(lowerCaseText) {}

    std::optional<base::Instant> read() {
        readDay();
        readTime();
        const auto offset = readZone();
        const auto time = base::CivilTime::ofValid(mFields);
        if (!time || !offset || mFields.year < 1000) return std::nullopt;
        return base::TimeZoneManager::instance().convertUTCToLocalTimeZone(*time - *offset);
    }

private:
    void readDay() {
        word();  // the weekday
        skip(", ");
        const int first = number(4);
        skip(" -/");
        const auto monthName = word();
        const int second = monthName.empty() ? number(2) : monthOf(monthName);
        skip(" -/.");
        if (first > 31)
            mFields = {first, second, number(2)};
        else if (monthName.empty())
            mFields = {year(), first, second};
        else
            mFields = {year(), second, first};
    }

    void readTime() {
        skip("t ,");
        const int hour = number(2);
        if (hour < 0) return;
        mFields.hour = hour;
        mFields.minute = take(":") ? number(2) : -1;
        if (take(":")) mFields.second = number(2);
        if (mFields.second == 60) mFields.second = 59;  // a leap second
        if (take(".")) skip("0123456789");
        skip(" ");
        if (take("am"))
            mFields.hour = hour % 12;
        else if (take("pm"))
            mFields.hour = hour % 12 + 12;
    }

    std::optional<std::chrono::minutes> readZone() {
        skip(" ");
        const auto name = word();
        for (const auto& [zone, hours] : feedZones)
            if (zone == name) return std::chrono::hours(hours);
        const int sign = take("+") ? 1 : take("-") ? -1 : 0;
        if (sign == 0) return std::chrono::minutes(0);
        const int hours = number(2);
        take(":");
        const int minutes = std::max(number(2), 0);
        if (hours < 0 || hours > 23 || minutes > 59) return std::nullopt;
        return std::chrono::minutes(sign * (hours * 60 + minutes));
    }

    int year() {
        const int written = number(4);
        if (written < 0 || written > 99) return written;
        return written + (written < 50 ? 2000 : 1900);
    }

    static int monthOf(std::string_view name) {
        const auto found = std::ranges::find(feedMonths, name.substr(0, 3));
        return found == std::end(feedMonths) ? -1 : static_cast<int>(found - feedMonths) + 1;
    }

    int number(std::size_t mostDigits) {
        const auto digits = skip("0123456789", mostDigits);
        return digits.empty() ? -1 : base::leadingInt(digits);
    }

    std::string_view word() { return skip("abcdefghijklmnopqrstuvwxyz"); }

    std::string_view skip(std::string_view characters, std::size_t most = std::string_view::npos) {
        const auto skipped = mRest.substr(0, std::min(mRest.find_first_not_of(characters), most));
        mRest.remove_prefix(skipped.size());
        return skipped;
    }

    bool take(std::string_view text) {
        if (!mRest.starts_with(text)) return false;
        mRest.remove_prefix(text.size());
        return true;
    }

    std::string_view mRest;
    base::CivilTime::Fields mFields;
};

}  // namespace

std::optional<base::Instant> readFeedDate(std::string_view text) {
    return FeedDateReader(base::toLower(base::StringUtils::trim(text))).read();
}

}  // namespace mobile
