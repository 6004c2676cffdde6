// Places the texts and the images of a calendar event, and the column heads above them.
#pragma once

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class CalendarItemLayout final : public ListItemLayoutBase {
public:
    explicit CalendarItemLayout(const LayoutStyle& style);

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;
    void layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) override;

private:
    const double mFlagLeft, mFlagTop, mAlarmRight, mAlarmTop, mDescriptionLeft, mImportanceLeft, mActualRight,
        mDateTop, mHeaderLeft, mHeaderRight;
};

}  // namespace mobile
