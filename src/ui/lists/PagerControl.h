// Shows the steps of a wizard in a row: not begun, current, partly done or done. It takes no input.
//
//     pager->setDataProvider(steps);                       // PagerControlItemData
//     step->state = PagerControlItemData::COMPLETE;
//     steps->update({step});
#pragma once

#include "stage/controls/List.h"

namespace ui {

class PagerControl final : public stage::List {
public:
    PagerControl();
};

}  // namespace ui
