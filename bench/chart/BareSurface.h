// Takes down what a frame paints, to draw the same strokes again with nothing but QPainter: the least that a frame
// could cost.
#pragma once

#include <QPainter>
#include <QPainterPath>
#include <functional>
#include <optional>
#include <vector>

#include "base/ports/Surface.h"

namespace bench {

class BareSurface final : public base::Surface {
public:
    void begin(const base::Rect& changed) override { mLevels = {{{}, changed}}; }
    bool push(const base::Layer& layer) override;
    void draw(const base::Drawing& commands) override;
    void pop() override { mLevels.pop_back(); }
    void end() override {}

    void replay(QImage& target) const;
    std::size_t strokeCount() const { return mStrokeCount; }

private:
    struct Level {
        base::Point origin;  // a chart's layers are only moved
        base::Rect clip;
    };
    class Reader;

    std::vector<Level> mLevels;
    std::vector<std::function<void(QPainter&)>> mCalls;
    std::size_t mStrokeCount = 0;
};

}  // namespace bench
