// The tablet's frame of the chart menu: a callout with a navigator of its own.
#pragma once

#include "stage/controls/Callout.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class ChartMenuCallout final : public stage::Callout {
public:
    ChartMenuCallout();

    const std::shared_ptr<stage::ViewNavigator> navigator;
};

}  // namespace mobile
