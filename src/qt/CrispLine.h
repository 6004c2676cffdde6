// Paints a path with a crisp stroke. Segments along the axes become boxes of whole pixels, with a square at each
// corner; all others are smoothed. What lies outside the clip costs next to nothing.
#pragma once

#include <QPainter>
#include <QPainterPath>
#include <vector>

#include "base/drawing/Drawing.h"

namespace qt {

class CrispLine {
public:
    // The path and the clip are in device pixels, of which `scale` make one unit of the stroke's width.
    CrispLine(const QPainterPath& path, const base::Stroke& stroke, double scale, const QRect& clip);

    void paint(QPainter& painter, const QBrush& brush) const;

private:
    void addStraight(QPointF from, QPointF to);
    void addSquare(QPointF center);
    void addBox(const QRect& box);
    void addSlanted(QPointF from, QPointF to);
    void continueSmoothFrom(QPointF from);

    const QRect mClip;
    const int mThickness;
    const double mBefore;  // how much of the thickness lies above or left of the line
    const QPointF mToPixelCenter;
    const bool mRound;
    std::vector<QRect> mBoxes;
    QPainterPath mSmooth;
};

}  // namespace qt
