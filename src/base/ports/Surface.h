// Turns drawing commands into pixels. It knows nothing about components.
#pragma once

#include "base/drawing/Drawing.h"

namespace base {

class Surface {
public:
    virtual ~Surface() = default;

    // Whether a changed part can be painted at once. If not, the surface has it painted later, by `Stage::paint`.
    virtual bool paintsNow(const Rect& /*changed*/) { return true; }

    virtual void begin(const Rect& changed) = 0;  // nothing outside it is painted until `end`
    // False if the surface has drawn a cached picture of the layer: skip its drawings, but still call `pop`.
    virtual bool push(const Layer& layer) = 0;
    virtual void draw(const Drawing& commands) = 0;
    virtual void pop() = 0;
    virtual void end() = 0;

    // The layer has left the stage: a picture that was kept of it is not needed any more.
    virtual void release(std::uint64_t /*serial*/) {}
};

}  // namespace base
