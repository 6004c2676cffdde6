#include "qt/CrispLine.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace qt {

namespace {
QPoint nearestPixel(double x, double y) {
    return {static_cast<int>(std::floor(x + 0.5)), static_cast<int>(std::floor(y + 0.5))};
}
}  // namespace

CrispLine::CrispLine(const QPainterPath& path, const base::Stroke& stroke, double scale, const QRect& clip)
    : mClip(clip),
      mThickness(std::max(1, static_cast<int>(std::floor(std::max(stroke.width, 1.0) * scale + 0.5)))),
      mBefore(std::floor(std::max(stroke.width, 1.0) / 2) * scale),
      mToPixelCenter((mThickness % 2) / 2.0, (mThickness % 2) / 2.0),
      mRound(stroke.caps == base::Caps::round) {
    const bool capped = stroke.caps != base::Caps::none;
    const int count = path.elementCount();
    QPointF start, last;
    bool joined = false;
    for (int i = 0; i < count; ++i) {
        const auto element = path.elementAt(i);
        QPointF to = element;
        if (element.isMoveTo()) {
            start = to;
        } else if (element.isCurveTo()) {
            continueSmoothFrom(last);
            const QPointF second = path.elementAt(++i), first = std::exchange(to, path.elementAt(++i));
            mSmooth.cubicTo(first + mToPixelCenter, second + mToPixelCenter, to + mToPixelCenter);
        } else if (to.x() != last.x() && to.y() != last.y()) {
            addSlanted(last, to);
        } else {
            addStraight(last, to);
            if (joined || capped) addSquare(last);
            if ((capped || to == start) && (i + 1 == count || path.elementAt(i + 1).isMoveTo())) addSquare(to);
        }
        joined = !element.isMoveTo();
        last = to;
    }
}

void CrispLine::addStraight(QPointF from, QPointF to) {
    const auto end = nearestPixel(std::max(from.x(), to.x()), std::max(from.y(), to.y()));
    if (to.y() == from.y()) {
        const auto corner = nearestPixel(std::min(from.x(), to.x()), to.y() - mBefore);
        addBox({corner, QSize(end.x() - corner.x(), mThickness)});
    } else {
        const auto corner = nearestPixel(to.x() - mBefore, std::min(from.y(), to.y()));
        addBox({corner, QSize(mThickness, end.y() - corner.y())});
    }
}

void CrispLine::addSquare(QPointF center) {
    addBox({nearestPixel(center.x() - mBefore, center.y() - mBefore), QSize(mThickness, mThickness)});
}

void CrispLine::addBox(const QRect& box) {
    if (!box.isEmpty() && box.intersects(mClip)) mBoxes.push_back(box);
}

void CrispLine::addSlanted(QPointF from, QPointF to) {
    const double reach = mThickness + 2;
    if (!QRectF(from, to).normalized().adjusted(-reach, -reach, reach, reach).intersects(mClip)) return;
    continueSmoothFrom(from);
    mSmooth.lineTo(to + mToPixelCenter);
}

// Segments that adjoin are joined, so that a thick line has no notches.
void CrispLine::continueSmoothFrom(QPointF from) {
    if (mSmooth.isEmpty() || mSmooth.currentPosition() != from + mToPixelCenter)
        mSmooth.moveTo(from + mToPixelCenter);
}

void CrispLine::paint(QPainter& painter, const QBrush& brush) const {
    if (brush.style() == Qt::SolidPattern && (brush.isOpaque() || mBoxes.size() == 1)) {
        const auto colour = brush.color();
        for (const auto& box : mBoxes) painter.fillRect(box, colour);
    } else if (!mBoxes.empty()) {  // as one figure, or the corners would be painted twice
        QPainterPath figure;
        figure.setFillRule(Qt::WindingFill);
        for (const auto& box : mBoxes) figure.addRect(box);
        painter.setRenderHint(QPainter::Antialiasing, false);
        painter.fillPath(figure, brush);
    }
    if (mSmooth.isEmpty()) return;
    painter.setRenderHint(QPainter::Antialiasing);
    painter.strokePath(mSmooth,
                       QPen(brush, mThickness, Qt::SolidLine, mRound ? Qt::RoundCap : Qt::FlatCap, Qt::BevelJoin));
}

}  // namespace qt
