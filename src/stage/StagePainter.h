// Finds what has changed since the last painting and replays the recorded drawings there.
#pragma once

#include <vector>

#include "base/ports/Surface.h"
#include "stage/DisplayObject.h"

namespace stage {

class StagePainter {
public:
    static void paint(Stage& stage, base::Surface& surface);
    static void paint(Stage& stage, base::Surface& surface, const Rect& pixels);
    static void release(const DisplayObject& leavingTheStage);

private:
    explicit StagePainter(base::Surface& surface) : mSurface(surface) {}

    void collect(DisplayObject& object, const Matrix& around, const Rect& limit);
    static void refresh(DisplayObject& object);
    static void measure(DisplayObject& object);
    void damage(const Rect& rect, const Rect& limit);
    void draw(const DisplayObject& object, const Matrix& around, const Rect& changed, bool whole);

    base::Surface& mSurface;
    std::vector<Rect> mDamage;
};

}  // namespace stage
