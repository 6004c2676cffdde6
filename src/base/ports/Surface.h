// Where drawings become pixels. It replays what it is told and knows no component.
#pragma once

#include "base/drawing/Drawing.h"

namespace base {

class Surface {
public:
    virtual ~Surface() = default;

    virtual void begin(const Rect& changed) = 0;  // nothing outside it is painted until `end`
    // False when the surface has drawn the picture that it kept: its drawings are left out, `pop` still comes.
    virtual bool push(const Layer& layer) = 0;
    virtual void draw(const Drawing& commands) = 0;
    virtual void pop() = 0;
    virtual void end() = 0;

    // The layer has left the stage: a picture that was kept of it is not needed any more.
    virtual void release(std::uint64_t /*serial*/) {}
};

}  // namespace base
