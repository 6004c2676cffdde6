// The texts of the rows of articles, tweets and videos.
#pragma once

#include <memory>

#include "base/Loop.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/lists/IListItemLabelFormatter.h"

namespace mobile {

struct NewsDetails {
    enum : int { Title = 0, Author = 2, Date = 3 };
};

class NewsLabelFormatter final : public ui::IListItemLabelFormatter {
public:
    enum class Today { hoursAgo, timeOfDay };  // how a date of today is written

    NewsLabelFormatter(const base::Loop& clock, std::shared_ptr<const ui::DateViewFormatter> dateConverter,
                       Today today)
        : mClock(clock), mDateConverter(std::move(dateConverter)), mToday(today) {}

    void cacheValues(const base::ItemRef&) override {}
    std::string format(const base::ItemRef& item, const ui::ListItemDetail& detail) override;

private:
    std::string formatNewsDateTime(base::Instant date) const;

    const base::Loop& mClock;
    const std::shared_ptr<const ui::DateViewFormatter> mDateConverter;
    const Today mToday;
};

}  // namespace mobile
