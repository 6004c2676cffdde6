// Replays one recorded drawing on a painter whose coordinates are device pixels.
//
// Straight edges of fills, crisp lines and images come to lie on whole pixels, so that neighbours neither overlap
// nor leave a gap at any scale.
#pragma once

#include <QPainter>
#include <QPainterPath>
#include <QTransform>
#include <optional>
#include <vector>

#include "base/drawing/Drawing.h"

namespace qt {

class LineShaper;
class QtSurface;

class FigurePainter {
public:
    FigurePainter(QPainter& painter, const QTransform& place, const QRect& clip, LineShaper& shaper,
                  QtSurface& surface);

    void replay(const base::Drawing& commands);

    // The box rounded to whole pixels; a thin one keeps at least one pixel. Only for transforms without rotation.
    static QRect onPixels(const QTransform& place, const base::Rect& rect);

private:
    struct Line {
        base::Stroke stroke;
        QPainterPath path;
    };

    void add(const base::draw::SetStroke& command);
    void add(const base::draw::BeginFill& command);
    void add(const base::draw::EndFill& command);
    void add(const base::draw::MoveTo& command);
    void add(const base::draw::LineTo& command);
    void add(const base::draw::CurveTo& command);
    void add(const base::draw::DrawRect& command);
    void add(const base::draw::DrawRoundRect& command);
    void add(const base::draw::DrawCircle& command);
    void add(const base::draw::DrawText& command);
    void add(const base::draw::DrawImage& command);

    QPointF map(base::Point point) const { return mPlace.map(QPointF(point.x, point.y)); }
    QPainterPath* line();  // the one that the next segment belongs to; none without a stroke
    void addShape(const QPainterPath& shape);
    void paintFigures();
    void paintFill();
    void fillWithImage(const base::ImageFill& fill);
    void paintLine(const Line& line);
    void paintSlices(const base::draw::DrawImage& command, const QRect& target);
    void stretchSlices(QPainter& painter, const base::draw::DrawImage& command, const QRect& target) const;
    QBrush brush(const base::Gradient& gradient) const;

    QPainter& mPainter;
    const QTransform& mPlace;
    const QRect mClip;  // the painter's
    LineShaper& mShaper;
    QtSurface& mSurface;
    const bool mStraight;
    const double mScale;

    std::optional<base::draw::BeginFill> mFill;
    QPainterPath mFillPath;
    std::optional<QRect> mOnlyRect;  // the whole fill so far, as long as it is one box
    std::optional<base::Stroke> mStroke;
    std::vector<Line> mLines;
    bool mContinues = false;  // the next segment goes on where the last line ended
    QPointF mPen;
};

}  // namespace qt
