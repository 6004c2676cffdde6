// For an element that must know when a drag ends without `stopMove`, because the canvas or the state has changed.
#pragma once

namespace chart {

class ICancellableMove {
public:
    virtual ~ICancellableMove() = default;

    virtual void cancelMove() = 0;
};

}  // namespace chart
