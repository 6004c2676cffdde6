// Of all taps and notices in one frame, only the first may open or leave a page: no page opens or closes twice.
#pragma once

#include "base/Subscription.h"

namespace mobile {

class PageGuard {
public:
    static bool isFirstInFrame();  // each call counts as one

private:
    base::Subscription mNextFrame;  // from the first call on
};

}  // namespace mobile
