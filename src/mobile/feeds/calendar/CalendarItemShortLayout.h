// Places a calendar event in a narrow list: its time and importance in one line, its description below.
#pragma once

#include "mobile/tables/ListItemLayoutBase.h"

namespace mobile {

class CalendarItemShortLayout final : public ListItemLayoutBase {
public:
    explicit CalendarItemShortLayout(const LayoutStyle& style);

    void layoutLabels(ui::IDetailedListItemRenderer& renderer, bool fullLayout) override;

private:
    const double mFlagLeft, mFlagTop, mAlarmLeft, mAlarmTop, mDescriptionLeft, mImportanceLeft;
};

}  // namespace mobile
