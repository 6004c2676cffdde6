// The tablet's popup with the list of alerts.
#pragma once

#include "mobile/screens/ColumnPopup.h"

namespace mobile {

class ActionsView final : public ColumnPopup {
public:
    ActionsView();
};

}  // namespace mobile
