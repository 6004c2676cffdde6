// Rows beneath each other with the margins of a trading dialog, and the groups of content that use them.
#pragma once

#include "stage/Group.h"
#include "stage/layouts/VerticalLayout.h"

namespace ui {

class TradingDialogLayout : public stage::VerticalLayout {
public:
    explicit TradingDialogLayout(bool paddingTop = true, bool paddingBottom = true);
};

// The content of a dialog, over all the room that there is.
class TradingDialogContent : public stage::Group {
public:
    TradingDialogContent();
};

// The content of a page.
class ViewContent : public stage::Group {
public:
    ViewContent();
};

}  // namespace ui
