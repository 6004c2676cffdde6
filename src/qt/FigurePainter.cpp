#include "qt/FigurePainter.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

#include "qt/Colours.h"
#include "qt/CrispLine.h"
#include "qt/LineShaper.h"
#include "qt/QtSurface.h"

namespace qt {

namespace {

int wholePixel(double position) { return static_cast<int>(std::floor(position + 0.5)); }

QPainterPath rectPath(const QRectF& rect) {
    QPainterPath path;
    path.addRect(rect);
    return path;
}

bool isOpaque(const QImage& image) {
    for (int y = 0; y < image.height(); ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(image.constScanLine(y));
        if (!std::all_of(line, line + image.width(), [](QRgb pixel) { return qAlpha(pixel) == 255; })) return false;
    }
    return true;
}

}  // namespace

FigurePainter::FigurePainter(QPainter& painter, const QTransform& place, const QRect& clip, LineShaper& shaper,
                             QtSurface& surface)
    : mPainter(painter),
      mPlace(place),
      mClip(clip),
      mShaper(shaper),
      mSurface(surface),
      mStraight(place.type() <= QTransform::TxScale),
      mScale(std::sqrt(std::abs(place.determinant()))) {}

QRect FigurePainter::onPixels(const QTransform& place, const base::Rect& rect) {
    const auto box = place.mapRect(QRectF(rect.x, rect.y, rect.width, rect.height));
    const int left = wholePixel(box.left()), top = wholePixel(box.top());
    const int right = std::max(wholePixel(box.right()), left + (box.width() > 0));
    const int bottom = std::max(wholePixel(box.bottom()), top + (box.height() > 0));
    return {left, top, right - left, bottom - top};
}

void FigurePainter::replay(const base::Drawing& commands) {
    for (const auto& command : commands) std::visit([this](const auto& each) { add(each); }, command);
    paintFigures();
}

void FigurePainter::add(const base::draw::SetStroke& command) {
    mStroke = command.stroke;
    mContinues = false;
}

void FigurePainter::add(const base::draw::BeginFill& command) {
    paintFigures();
    mFill = command;
}

void FigurePainter::add(const base::draw::EndFill&) { paintFigures(); }

QPainterPath* FigurePainter::line() {
    if (!mStroke) return nullptr;
    if (!mContinues) {
        if (mLines.empty() || !(mLines.back().stroke == *mStroke)) mLines.push_back({*mStroke, {}});
        mLines.back().path.moveTo(mPen);
        mContinues = true;
    }
    return &mLines.back().path;
}

void FigurePainter::addShape(const QPainterPath& shape) {
    if (mFill) {
        if (auto rect = std::exchange(mOnlyRect, {})) mFillPath.addRect(*rect);
        mFillPath.addPath(shape);
    }
    if (mStroke) {
        if (mLines.empty() || !(mLines.back().stroke == *mStroke)) mLines.push_back({*mStroke, {}});
        mLines.back().path.addPath(shape);
    }
    mContinues = false;
}

void FigurePainter::add(const base::draw::MoveTo& command) {
    mPen = map(command.to);
    mContinues = false;
    if (mFill) {
        if (auto rect = std::exchange(mOnlyRect, {})) mFillPath.addRect(*rect);
        mFillPath.moveTo(mPen);
    }
}

void FigurePainter::add(const base::draw::LineTo& command) {
    const auto to = map(command.to);
    if (mFill) {
        if (mFillPath.elementCount() == 0) mFillPath.moveTo(mPen);
        mFillPath.lineTo(to);
    }
    if (auto* path = line()) path->lineTo(to);
    mPen = to;
}

void FigurePainter::add(const base::draw::CurveTo& command) {
    const auto control = map(command.control), to = map(command.to);
    if (mFill) {
        if (mFillPath.elementCount() == 0) mFillPath.moveTo(mPen);
        mFillPath.quadTo(control, to);
    }
    if (auto* path = line()) path->quadTo(control, to);
    mPen = to;
}

void FigurePainter::add(const base::draw::DrawRect& command) {
    const auto& r = command.rect;
    if (!mStraight) return addShape(mPlace.map(rectPath(QRectF(r.x, r.y, r.width, r.height))));
    const auto pixels = onPixels(mPlace, r);
    if (mFill && !mStroke && !mOnlyRect && mFillPath.isEmpty()) {
        mOnlyRect = pixels;
    } else {
        const auto stroke = std::exchange(mStroke, {});
        if (mFill) addShape(rectPath(pixels));
        if ((mStroke = stroke)) {
            const auto fill = std::exchange(mFill, {});
            addShape(rectPath(mPlace.mapRect(QRectF(r.x, r.y, r.width, r.height))));
            mFill = fill;
        }
    }
}

void FigurePainter::add(const base::draw::DrawRoundRect& command) {
    const auto& r = command.rect;
    const auto corner = command.corner;
    if (corner.empty()) return add(base::draw::DrawRect{r});
    QPainterPath path;
    path.addRoundedRect(QRectF(r.x, r.y, r.width, r.height), std::min(corner.width, r.width) / 2,
                        std::min(corner.height, r.height) / 2);
    addShape(mPlace.map(path));
}

void FigurePainter::add(const base::draw::DrawCircle& command) {
    QPainterPath path;
    path.addEllipse(QPointF(command.center.x, command.center.y), command.radius, command.radius);
    addShape(mPlace.map(path));
}

void FigurePainter::paintFigures() {
    paintFill();
    for (const auto& each : mLines) paintLine(each);
    mLines.clear();
    mContinues = false;
}

void FigurePainter::paintFill() {
    if (!mFill) return;
    const auto fill = *std::exchange(mFill, {});
    const auto path = std::exchange(mFillPath, {});
    const auto only = std::exchange(mOnlyRect, {});
    if (only ? !only->intersects(mClip) : path.isEmpty()) return;
    if (auto* image = std::get_if<base::ImageFill>(&fill.fill)) {
        mFillPath = only ? rectPath(*only) : path;
        fillWithImage(*image);
        mFillPath = {};
        return;
    }
    const auto* solid = std::get_if<base::SolidFill>(&fill.fill);
    if (solid && only) return mPainter.fillRect(*only, colour(solid->colour, solid->alpha));
    const auto paint =
        solid ? QBrush(colour(solid->colour, solid->alpha)) : brush(std::get<base::Gradient>(fill.fill));
    if (only) {
        mPainter.fillRect(*only, paint);
    } else {
        mPainter.setRenderHint(QPainter::Antialiasing);
        mPainter.fillPath(path, paint);
    }
}

void FigurePainter::fillWithImage(const base::ImageFill& fill) {
    const auto natural = mSurface.naturalSize(fill.image);
    if (natural.empty()) return;
    const auto& m = fill.matrix;
    const double scale = std::max(mScale * std::sqrt(std::abs(m.a * m.d - m.b * m.c)), 1e-3);
    const QSize size(std::max(1, wholePixel(natural.width * scale)),
                     std::max(1, wholePixel(natural.height * scale)));
    const auto pixels = mSurface.raster(fill.image, size);

    auto place = QTransform::fromScale(natural.width / size.width(), natural.height / size.height()) *
                 QTransform(m.a, m.b, m.c, m.d, m.tx, m.ty) *
                 QTransform::fromTranslate(fill.origin.x, fill.origin.y) * mPlace;
    if (qFuzzyCompare(place.m11(), 1) && qFuzzyCompare(place.m22(), 1) && place.type() <= QTransform::TxScale)
        place = QTransform::fromTranslate(wholePixel(place.dx()), wholePixel(place.dy()));

    mPainter.setRenderHint(QPainter::Antialiasing);
    mPainter.setRenderHint(QPainter::SmoothPixmapTransform, fill.smooth);
    if (fill.repeat) {
        QBrush texture(pixels);
        texture.setTransform(place);
        mPainter.fillPath(mFillPath, texture);
    } else {
        mPainter.save();
        mPainter.setClipPath(mFillPath, Qt::IntersectClip);
        mPainter.setTransform(place);
        mPainter.drawImage(0, 0, pixels);
        mPainter.restore();
    }
}

QBrush FigurePainter::brush(const base::Gradient& gradient) const {
    const auto& box = gradient.box;
    const double angle = gradient.rotation * M_PI / 180, cosine = std::cos(angle), sine = std::sin(angle);
    QLinearGradient linear(-0.5, 0, 0.5, 0);
    QRadialGradient radial(0, 0, 0.5);
    QGradient& shade = gradient.radial ? static_cast<QGradient&>(radial) : linear;
    QGradientStops stops;
    for (const auto& stop : gradient.stops)
        stops.append({std::clamp(stop.ratio / 255, 0.0, 1.0), colour(stop.colour, stop.alpha)});
    shade.setStops(stops);
    QBrush paint(shade);
    // The unit square is turned first and stretched over the box then: at 90 degrees the stops run from top to
    // bottom.
    paint.setTransform(QTransform(cosine * box.width, sine * box.height, -sine * box.width, cosine * box.height,
                                  box.x + box.width / 2, box.y + box.height / 2) *
                       mPlace);
    return paint;
}

void FigurePainter::paintLine(const Line& line) {
    const auto& stroke = line.stroke;
    const auto paint = stroke.gradient ? brush(*stroke.gradient) : QBrush(colour(stroke.colour, stroke.alpha));
    if (stroke.crisp && mStraight) return CrispLine(line.path, stroke, mScale, mClip).paint(mPainter, paint);
    const double width = stroke.width > 0 ? stroke.width * mScale : 1;
    const bool round = stroke.caps == base::Caps::round;
    const QPen pen(paint, width, Qt::SolidLine,
                   round                               ? Qt::RoundCap
                   : stroke.caps == base::Caps::square ? Qt::SquareCap
                                                       : Qt::FlatCap,
                   round ? Qt::RoundJoin : Qt::MiterJoin);
    mPainter.setRenderHint(QPainter::Antialiasing);
    mPainter.strokePath(line.path, pen);
}

void FigurePainter::add(const base::draw::DrawText& command) {
    paintFigures();
    const auto& shaped = mShaper.shape(command.format, command.text);
    mPainter.setPen(colour(command.format.colour));
    const auto baseline = map(command.origin);
    if (mPlace.type() <= QTransform::TxTranslate) {
        const QPointF origin(baseline.x(), wholePixel(baseline.y()));
        for (const auto& run : shaped.runs) mPainter.drawGlyphRun(origin, run);
        return;
    }
    auto place = mPlace;
    place.setMatrix(place.m11(), place.m12(), 0, place.m21(), place.m22(), 0, baseline.x(),
                    mStraight ? wholePixel(baseline.y()) : baseline.y(), 1);
    mPainter.setTransform(place);
    for (const auto& run : shaped.runs) mPainter.drawGlyphRun({}, run);
    mPainter.setTransform({});
}

void FigurePainter::add(const base::draw::DrawImage& command) {
    paintFigures();
    if (!command.image || command.target.empty()) return;
    // What isn't stretched must not be smoothed: it looks the same, and takes twenty times as long.
    mPainter.setRenderHint(QPainter::SmoothPixmapTransform, command.smooth && !mStraight);
    if (!mStraight) {
        const auto& t = command.target;
        const QSize size(std::max(1, wholePixel(t.width * mScale)), std::max(1, wholePixel(t.height * mScale)));
        mPainter.setTransform(mPlace);
        mPainter.drawImage(QRectF(t.x, t.y, t.width, t.height), mSurface.raster(command.image, size));
        mPainter.setTransform({});
        return;
    }
    const auto target = onPixels(mPlace, command.target);
    if (command.slices)
        paintSlices(command, target);
    else
        mPainter.drawImage(target.topLeft(), mSurface.raster(command.image, target.size()));
}

// Stretching costs more than all else on a page, and the same control is painted again and again.
void FigurePainter::paintSlices(const base::draw::DrawImage& command, const QRect& target) {
    if (command.image.picture) return stretchSlices(mPainter, command, target);
    std::string key = command.image.name;
    const auto& slices = *command.slices;
    for (const double part :
         {slices.left, slices.top, slices.right, slices.bottom, mScale * 1000, command.smooth ? 1.0 : 0.0,
          static_cast<double>(target.width()), static_cast<double>(target.height())})
        key.append(1, ' ').append(std::to_string(static_cast<int>(part)));
    const auto* known = mSurface.stretched().find(key);
    if (!known) {
        QImage whole(target.size(), QImage::Format_ARGB32_Premultiplied);
        whole.fill(Qt::transparent);
        QPainter painter(&whole);
        painter.setRenderHint(QPainter::SmoothPixmapTransform, command.smooth);
        stretchSlices(painter, command, whole.rect());
        painter.end();
        if (isOpaque(whole)) whole.convertTo(QImage::Format_RGB32);  // copied, not blended
        known = &mSurface.stretched().put(key, whole, static_cast<std::size_t>(whole.sizeInBytes()));
    }
    mPainter.drawImage(target.topLeft(), *known);
}

void FigurePainter::stretchSlices(QPainter& painter, const base::draw::DrawImage& command,
                                  const QRect& target) const {
    const auto natural = mSurface.naturalSize(command.image);
    const auto& slices = *command.slices;
    const QSize size(std::max(1, wholePixel(natural.width * mScale)),
                     std::max(1, wholePixel(natural.height * mScale)));
    const auto pixels = mSurface.raster(command.image, size);

    // Where the three columns or rows begin and end, in the image and in the target.
    struct Cuts {
        std::array<int, 4> from, to;
    };
    const auto cut = [&](double before, double after, int length, int start, int room) {
        int first = std::clamp(wholePixel(before * mScale), 0, length);
        int last = std::clamp(wholePixel(after * mScale), 0, length - first);
        Cuts cuts{{0, first, length - last, length}, {}};
        if (first + last > room) {  // too small for its corners: they shrink
            first = room * first / (first + last);
            last = room - first;
        }
        cuts.to = {start, start + first, start + room - last, start + room};
        return cuts;
    };
    const auto columns = cut(slices.left, slices.right, size.width(), target.x(), target.width());
    const auto rows = cut(slices.top, slices.bottom, size.height(), target.y(), target.height());
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            const QRect from(QPoint(columns.from[column], rows.from[row]),
                             QPoint(columns.from[column + 1] - 1, rows.from[row + 1] - 1));
            const QRect to(QPoint(columns.to[column], rows.to[row]),
                           QPoint(columns.to[column + 1] - 1, rows.to[row + 1] - 1));
            if (!from.isEmpty() && !to.isEmpty()) painter.drawImage(to, pixels, from);
        }
    }
}

}  // namespace qt
