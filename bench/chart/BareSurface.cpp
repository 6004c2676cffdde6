/*
 * Records what a frame paints as a list of QPainter calls and plays the list back on an image.
 * push() stacks the origin and clip of nested layers, draw() takes the top level and sends the
 * commands through a Reader, and the Reader appends closures to mCalls and adds to mStrokeCount.
 * Positions are absolute once recorded, so replay() needs neither levels nor transforms. begin()
 * has to come before push() or draw(), since both read the last level; it resets the levels only,
 * so calls pile up from frame to frame.
 */
#include "BareSurface.h"

#include <utility>

#include "qt/Colours.h"

namespace bench {

namespace draw = base::draw;

// Turns the commands of one drawing into calls of QPainter. What lies outside the clip is left out.
class BareSurface::Reader {
public:
    explicit Reader(BareSurface& surface) : mSurface(surface), mLevel(surface.mLevels.back()) {}

    void operator()(const draw::SetStroke& command) {
        // Waiting lines take their pen from mStroke when they are flushed, so they must go out
        // before it changes.
        flushLines();
        mStroke = command.stroke;
    }
    void operator()(const draw::BeginFill& command) {
        flushFill();
        const auto* solid = std::get_if<base::SolidFill>(&command.fill);
        mFill = solid ? qt::colour(solid->colour, solid->alpha) : QColor(Qt::gray);
    }
    void operator()(const draw::EndFill&) { flushFill(); }
    void operator()(const draw::MoveTo& command) {
        mPen = place(command.to);
        if (mFill) mPath.moveTo(mPen);
    }
    void operator()(const draw::LineTo& command) { lineTo(place(command.to)); }
    // A curve becomes one straight line to its end point.
    void operator()(const draw::CurveTo& command) { lineTo(place(command.to)); }
    void operator()(const draw::DrawRect& command) { box(command.rect); }
    void operator()(const draw::DrawRoundRect& command) { box(command.rect); }
    void operator()(const draw::DrawCircle& command) {
        mPath.addEllipse(place(command.center), command.radius, command.radius);
    }
    void operator()(const draw::DrawImage&) {}
    void operator()(const draw::DrawText& command) {
        QFont font("Roboto");
        font.setPixelSize(static_cast<int>(command.format.size));
        add([font, colour = qt::colour(command.format.colour), at = place(command.origin),
             text = QString::fromStdString(command.text)](QPainter& painter) {
            painter.setFont(font);
            painter.setPen(colour);
            painter.drawText(at, text);
        });
    }

    void finish() {
        flushFill();
        flushLines();
    }

private:
    QPointF place(base::Point point) const { return {point.x + mLevel.origin.x, point.y + mLevel.origin.y}; }
    bool isShown(const QRectF& box) const {
        // A level or upright line has a box without height or width; growing it by 1 gives the
        // test an area.
        return mLevel.clip.intersects(base::Rect{box.x(), box.y(), box.width(), box.height()}.grown(1));
    }
    void add(std::function<void(QPainter&)> call, qsizetype strokes = 1) {
        mSurface.mCalls.push_back(std::move(call));
        mSurface.mStrokeCount += static_cast<std::size_t>(strokes);
    }

    void lineTo(QPointF to) {
        if (mFill) mPath.lineTo(to);
        // The pen moves even when the line is not stroked or shown, so that the next line starts
        // from the right place.
        const QLineF line(std::exchange(mPen, to), to);
        if (mStroke && isShown(QRectF(line.p1(), to).normalized()))
            (line.dx() == 0 || line.dy() == 0 ? mStraight : mSlanted).append(line);
    }
    void box(const base::Rect& rect) {
        const QRectF area(place(rect.origin()), QSizeF(rect.width, rect.height));
        // Painted at once and kept out of mPath, so it lies under a path that is flushed later.
        if (mFill && isShown(area))
            add([area = area.toRect(), colour = *mFill](QPainter& painter) { painter.fillRect(area, colour); });
        if (!mStroke) return;
        mStraight << QLineF(area.topLeft(), area.topRight()) << QLineF(area.topRight(), area.bottomRight())
                  << QLineF(area.bottomRight(), area.bottomLeft()) << QLineF(area.bottomLeft(), area.topLeft());
    }
    void flushFill() {
        const auto colour = std::exchange(mFill, {});
        const auto path = std::exchange(mPath, {});
        if (!colour || path.isEmpty()) return;
        add([path, colour](QPainter& painter) {
            painter.setRenderHint(QPainter::Antialiasing);
            painter.fillPath(path, *colour);
        });
    }
    void flushLines() {
        // Straight and slanted lines go out as separate calls, because antialiasing is a setting
        // of the painter and not of a line.
        for (auto* list : {&mStraight, &mSlanted}) {
            const auto lines = std::exchange(*list, {});
            if (lines.isEmpty()) continue;
            const QPen pen(qt::colour(mStroke->colour, mStroke->alpha), mStroke->width, Qt::SolidLine, Qt::FlatCap);
            add(
                [lines, pen, smooth = list == &mSlanted](QPainter& painter) {
                    painter.setRenderHint(QPainter::Antialiasing, smooth);
                    painter.setPen(pen);
                    painter.drawLines(lines);
                },
                lines.size());
        }
    }

    BareSurface& mSurface;
    const Level mLevel;
    std::optional<base::Stroke> mStroke;
    std::optional<QColor> mFill;
    QPointF mPen;
    QPainterPath mPath;
    QList<QLineF> mStraight, mSlanted;
};

bool BareSurface::push(const base::Layer& layer) {
    auto level = mLevels.back();
    level.origin = level.origin + base::Point{layer.place.tx, layer.place.ty};
    // The clip is in the layer's own coordinates, so the new origin must be set first. From an
    // origin of 10, a shift of 5 puts a clip of 0 to 20 at 15 to 35, and the clip of the level
    // below then cuts it.
    if (layer.clip) level.clip = level.clip.intersected(layer.clip->shifted(level.origin));
    mLevels.push_back(level);
    return true;
}

void BareSurface::draw(const base::Drawing& commands) {
    const auto& clip = mLevels.back().clip;
    // Goes straight to mCalls and not through add(), so it does not count as a stroke.
    mCalls.push_back([clip = QRectF(clip.x, clip.y, clip.width, clip.height).toRect()](QPainter& painter) {
        painter.setClipRect(clip);
    });
    Reader reader(*this);
    for (const auto& command : commands) std::visit(reader, command);
    reader.finish();
}

void BareSurface::replay(QImage& target) const {
    QPainter painter(&target);
    for (const auto& call : mCalls) call(painter);
}

}  // namespace bench
