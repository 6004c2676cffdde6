/*
 * Turns one field of a feed item into the text of its label. The title and the author are cut to a
 * bounded length, and the date becomes today, yesterday or a full date. Items of another type, and
 * fields an item lacks, give an empty text.
 */
#include "mobile/feeds/lists/NewsLabelFormatter.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"
#include "base/Utf8.h"
#include "mobile/feeds/sources/News.h"

namespace mobile {

namespace {

// A language may have its own wording for any number of hours.
std::string hoursAgoText(std::chrono::hours age) {
    const auto hours = base::toText(age.count());
    const std::string anyHours = "LbNewsDateOffsetN";
    // For 3 hours the N gives way to the number, and LbNewsDateOffset3 is looked up before the
    // general text.
    const auto ownId = anyHours.substr(0, anyHours.size() - 1) + hours;
    const auto own = base::ResourceManager::instance().getString(base::mainTextBundle, ownId, {hours});
    return own ? *own : base::localizedText(anyHours, {hours});
}

}  // namespace

std::string NewsLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    constexpr std::size_t longestText =
        1000;  // more than a row can show; measuring a huge one would stall the screen
    const auto* entry = dynamic_cast<const FeedItem*>(item.get());
    if (!entry) return {};
    if (detail.fieldId == NewsDetails::Title)
        return base::StringUtils::replaceAll(base::characters(entry->title, 0, longestText), "\n", " ");
    if (detail.fieldId == NewsDetails::Date) return entry->date ? formatNewsDateTime(*entry->date) : "";
    const auto* news = dynamic_cast<const News*>(entry);
    if (!news || news->author.empty()) return {};
    return base::localizedText("LbNewsAuthor", {std::string(base::characters(news->author, 0, longestText))});
}

// Days begin at midnight on the clock whose times are shown.
std::string NewsLabelFormatter::formatNewsDateTime(base::Instant date) const {
    using namespace std::chrono;
    // Both instants pass through the same conversion, so that their days can be compared.
    const auto onShownClock = [this](base::Instant time) {
        return mDateConverter->convertUTCToView(base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(time));
    };
    const auto now = mClock.wallClock();
    const auto shown = onShownClock(date);
    // Counts midnights, not spans of 24 hours: 23:50 and 00:10 are one day apart after only 20
    // minutes.
    const auto daysAgo = (onShownClock(now).startOfDay() - shown.startOfDay()) / days(1);
    const auto timeOfDay = base::Convertor::toDateTimeString(shown, "JJ:NN");
    if (daysAgo == 1) return base::localizedText("LbYesterday") + ", " + timeOfDay;
    // Takes older dates and also those of a coming day, where the difference is negative.
    if (daysAgo != 0) return base::Convertor::toDateTimeString(shown);
    // The cast drops the fraction, so 59 minutes give 0 hours. A date up to an hour ahead gives 0
    // too; from a full hour ahead the time of day is shown.
    const auto age = duration_cast<hours>(now - date);
    const bool showsAge = mToday == Today::hoursAgo && age >= hours(0);
    return base::localizedText("LbToday") + ", " + (showsAge ? hoursAgoText(age) : timeOfDay);
}

}  // namespace mobile
