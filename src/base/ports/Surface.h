// Turns drawing commands into pixels. It knows nothing about components.
#pragma once

#include "base/drawing/Drawing.h"

namespace base {

class Surface {
public:
    virtual ~Surface() = default;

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
