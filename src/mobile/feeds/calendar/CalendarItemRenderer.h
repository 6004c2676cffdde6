// The row of a calendar event, with the flag of its currency and the mark of its reminder.
#pragma once

#include "mobile/feeds/lists/FeedRowRenderer.h"

namespace mobile {

class CalendarItemRenderer : public FeedRowRenderer {
public:
    CalendarItemRenderer();

    // Shows in `flag` the image that the styles of a row have for the currency, or nothing.
    static void showFlag(stage::Bitmap& flag, const stage::Component& row, const std::string& currency);

    stage::Bitmap& alarmImage() const { return *mAlarm; }
    // For its layouts.
    void placeImages(base::Point flag, base::Point alarm);
    void placeDescription(double left, int mostLines = 2);  // at the bottom

protected:
    void createChildren() override;
    void commitProperties() override;

private:
    const std::shared_ptr<stage::Bitmap> mFlag, mAlarm;
};

}  // namespace mobile
