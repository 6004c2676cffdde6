// A tab's page implements this if parts of it use horizontal drags themselves.
#pragma once

#include "base/drawing/Geometry.h"

namespace ui {

class ITabSwipeFilter {
public:
    virtual ~ITabSwipeFilter() = default;

    virtual bool allowsTabSwipeAt(base::Point point) const = 0;  // in stage coordinates
};

}  // namespace ui
