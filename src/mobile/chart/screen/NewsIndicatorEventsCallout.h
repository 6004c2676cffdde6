// The tablet's bubble that lists the calendar events of a tapped bar. The dialog's controller fills it.
#pragma once

#include "stage/controls/Callout.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

class NewsIndicatorEventsCallout final : public stage::Callout {
public:
    NewsIndicatorEventsCallout() {
        setPlacement({Position::automatic, Position::middle});
        const auto list = makeMember<ui::CheckedList>("listEvents");
        list->setShowCheckMark(false);
        list->setAllowMultipleSelection(false);
        list->setUseVirtualLayout(false);  // the callout is as large as its rows
        list->setMinWidth(stage::byDensity(300, 0, 600));
        list->setPercentWidth(100);
        list->setPercentHeight(100);
        addElement(list);
    }
};

}  // namespace mobile
