#include "qt/QtSurface.h"

#include <QBuffer>
#include <QWidget>
#include <algorithm>
#include <cmath>

#include "qt/FigurePainter.h"

namespace qt {

namespace {

constexpr double largestKept = 16e6;  // pixels

QTransform transformOf(const base::Matrix& m) { return {m.a, m.b, m.c, m.d, m.tx, m.ty}; }

QRect around(const QTransform& place, const base::Rect& rect) {
    return place.mapRect(QRectF(rect.x, rect.y, rect.width, rect.height)).toAlignedRect();
}

QPoint wholePixels(const QTransform& place) {
    return {static_cast<int>(std::floor(place.dx() + 0.5)), static_cast<int>(std::floor(place.dy() + 0.5))};
}

void apply(const base::Tint& tint, QImage& image) {
    const auto channel = [](int value, double factor, double offset) {
        return static_cast<int>(std::clamp(value * factor + offset, 0.0, 255.0));
    };
    for (int y = 0; y < image.height(); ++y) {
        auto* pixel = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (auto* end = pixel + image.width(); pixel != end; ++pixel) {
            if (!qAlpha(*pixel)) continue;  // what isn't painted stays so
            const QRgb plain = qUnpremultiply(*pixel);
            *pixel = qPremultiply(qRgba(channel(qRed(plain), tint.red, tint.redOffset),
                                        channel(qGreen(plain), tint.green, tint.greenOffset),
                                        channel(qBlue(plain), tint.blue, tint.blueOffset),
                                        channel(qAlpha(plain), tint.alpha, tint.alphaOffset)));
        }
    }
}

QImage clearImage(QSize size) {
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    return image;
}

}  // namespace

QtSurface::Canvas::Canvas(QPaintDevice& target) : painter(&target) {
    const double ratio = target.devicePixelRatioF();
    if (ratio == 1) return;
    // From now on coordinates are pixels. These points are a whole number of them at any usual ratio, also at those
    // that are a multiple of a hundredth or of a 96th.
    constexpr int points = 57'600;
    const auto pixels = static_cast<int>(std::lround(points * ratio));
    painter.setViewport(0, 0, points, points);
    painter.setWindow(0, 0, pixels, pixels);
}
QtSurface::Canvas::Canvas(QSize size) : own(clearImage(size)), painter(&own) {}

void QtSurface::Canvas::clipTo(const QRect& rect) {
    if (clip == rect) return;
    clip = rect;
    painter.setClipRect(rect);
}

QtSurface::~QtSurface() = default;

void QtSurface::setTarget(QImage& target, double pixelsPerUnit) {
    mTarget = &target;
    mScale = pixelsPerUnit;
}

void QtSurface::setWindow(QWidget& window, double pointsPerUnit, std::function<void(const base::Rect&)> changed) {
    mTarget = &window;
    mScale = pointsPerUnit;
    mChanged = std::move(changed);
}

bool QtSurface::paintsNow(const base::Rect& changed) {
    if (mChanged) mChanged(changed);
    return !mChanged;
}

void QtSurface::begin(const base::Rect& changed) {
    const double ratio = mTarget->devicePixelRatioF();
    const auto place = QTransform::fromScale(mScale * ratio, mScale * ratio);
    const QRect whole(0, 0, static_cast<int>(std::ceil(mTarget->width() * ratio)),
                      static_cast<int>(std::ceil(mTarget->height() * ratio)));
    const auto clip = FigurePainter::onPixels(place, changed) & whole;
    mCanvas = std::make_unique<Canvas>(*mTarget);
    mCanvas->clipTo(clip);
    mCanvas->painter.setCompositionMode(QPainter::CompositionMode_Source);
    mCanvas->painter.fillRect(clip, mChanged ? Qt::black : Qt::transparent);
    mCanvas->painter.setCompositionMode(QPainter::CompositionMode_SourceOver);
    mLevels.clear();
    mLevels.push_back({.place = place, .clip = clip, .canvas = mCanvas.get()});
}

void QtSurface::end() {
    const auto painted = mLevels.front().clip;
    mLevels.clear();
    mCanvas.reset();
    mPictures.eraseIf([](const PictureRaster& raster) { return raster.picture.expired(); });
    if (onPainted) onPainted(painted);
}

bool QtSurface::push(const base::Layer& layer) {
    const auto& below = mLevels.back();
    Level level{.place = transformOf(layer.place) * below.place,
                .clip = below.clip,
                .canvas = below.canvas,
                .layer = layer};
    if (layer.clip) {
        level.clip &= level.place.type() <= QTransform::TxScale ? FigurePainter::onPixels(level.place, *layer.clip)
                                                                : around(level.place, *layer.clip);
    }
    const auto painted = layer.bounds ? around(level.place, *layer.bounds) & level.clip : level.clip;
    if (painted.isEmpty() || layer.alpha <= 0) {
        mLevels.push_back(std::move(level));
        return false;
    }
    if (layer.cached && layer.bounds) return pushKept(std::move(level));
    if (layer.alpha < 1 || layer.tint) {
        level.own = std::make_unique<Canvas>(painted.size());
        level.canvas = level.own.get();
        level.ownOrigin = painted.topLeft();
        level.place *= QTransform::fromTranslate(-painted.x(), -painted.y());
        level.outerClip = std::exchange(level.clip, level.own->own.rect());
    }
    mLevels.push_back(std::move(level));
    return true;
}

bool QtSurface::pushKept(Level level) {
    const auto& place = level.place;
    const double scaleX = std::hypot(place.m11(), place.m12()), scaleY = std::hypot(place.m21(), place.m22());
    auto* kept = mKept.find(level.layer.serial);
    if (kept && kept->revision == level.layer.revision && qFuzzyCompare(kept->scaleX, scaleX) &&
        qFuzzyCompare(kept->scaleY, scaleY)) {
        lay(*kept, level, level.clip);
        mLevels.push_back(std::move(level));
        return false;
    }
    const auto scale = QTransform::fromScale(scaleX, scaleY);
    const auto box = around(scale, *level.layer.bounds);
    if (static_cast<double>(box.width()) * box.height() > largestKept) {
        level.layer.cached = false;
        const auto layer = level.layer;
        return push(layer);
    }
    level.own = std::make_unique<Canvas>(box.size());
    level.canvas = level.own.get();
    level.ownOrigin = box.topLeft();
    level.outerPlace = std::exchange(level.place, scale * QTransform::fromTranslate(-box.x(), -box.y()));
    level.outerClip = std::exchange(level.clip, level.own->own.rect());
    level.keeps = true;
    mLevels.push_back(std::move(level));
    return true;
}

void QtSurface::lay(const Kept& kept, const Level& level, const QRect& clip) {
    auto& canvas = *mLevels.back().canvas;
    auto& painter = canvas.painter;
    const auto& place = level.keeps ? level.outerPlace : level.place;
    auto pixels = kept.pixels;
    if (level.layer.tint) apply(*level.layer.tint, pixels);
    canvas.clipTo(clip);
    painter.setOpacity(level.layer.alpha);
    if (place.type() <= QTransform::TxScale && place.m11() > 0 && place.m22() > 0) {
        painter.drawImage(wholePixels(place) + kept.origin, pixels);
    } else {
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.setTransform(QTransform::fromScale(1 / kept.scaleX, 1 / kept.scaleY) * place);
        painter.drawImage(kept.origin, pixels);
        painter.setTransform({});
        painter.setRenderHint(QPainter::SmoothPixmapTransform, false);  // it would slow down all that follows
    }
    painter.setOpacity(1);
}

void QtSurface::draw(const base::Drawing& commands) {
    const auto& level = mLevels.back();
    level.canvas->clipTo(level.clip);
    FigurePainter(level.canvas->painter, level.place, level.clip, mShaper, *this).replay(commands);
}

void QtSurface::pop() {
    const auto level = std::move(mLevels.back());
    mLevels.pop_back();
    if (!level.own) return;
    level.own->painter.end();
    auto& pixels = level.own->own;
    const auto& layer = level.layer;
    if (level.keeps) {
        const auto& inner = level.place;
        const auto bytes = static_cast<std::size_t>(pixels.sizeInBytes());
        lay(mKept.put(layer.serial, {layer.revision, inner.m11(), inner.m22(), level.ownOrigin, pixels}, bytes),
            level, level.outerClip);
        return;
    }
    if (layer.tint) apply(*layer.tint, pixels);
    auto& canvas = *mLevels.back().canvas;
    canvas.clipTo(level.outerClip);
    canvas.painter.setOpacity(layer.alpha);
    canvas.painter.drawImage(level.ownOrigin, pixels);
    canvas.painter.setOpacity(1);
}

void QtSurface::replay(const base::Picture::Node& node) {
    if (push(node.layer)) {
        if (node.drawing) draw(*node.drawing);
        for (const auto& child : node.children) replay(child);
    }
    pop();
}

base::Size QtSurface::naturalSize(const base::Image& image) {
    return image.picture ? image.picture->bounds.size()
                         : mImages.naturalSize(image.name).value_or(base::Size{16, 16});
}

QImage QtSurface::raster(const base::Image& image, QSize pixels) {
    if (!image.picture) return mImages.raster(image.name, pixels);
    const auto& bounds = image.picture->bounds;
    if (pixels.isEmpty() || bounds.empty()) return {};
    auto* known = mPictures.find(image.picture.get());
    if (known && known->pixels.size() == pixels && known->picture.lock() == image.picture) return known->pixels;

    auto result = clearImage(pixels);
    QtSurface inner(mShaper, mImages);
    inner.setTarget(result, 1);
    inner.begin({0, 0, static_cast<double>(pixels.width()), static_cast<double>(pixels.height())});
    base::Layer fit;
    fit.place.a = pixels.width() / bounds.width;
    fit.place.d = pixels.height() / bounds.height;
    fit.place.tx = -bounds.x * fit.place.a;
    fit.place.ty = -bounds.y * fit.place.d;
    inner.push(fit);
    inner.replay(image.picture->root);
    inner.pop();
    inner.end();
    mPictures.put(image.picture.get(), {image.picture, result}, static_cast<std::size_t>(result.sizeInBytes()));
    return result;
}

std::string encodePng(QtSurface& surface, const base::Image& image, double pixelsPerUnit) {
    const auto size = surface.naturalSize(image);
    const auto pixels =
        surface.raster(image, QSizeF(size.width * pixelsPerUnit, size.height * pixelsPerUnit).toSize());
    QByteArray bytes;
    QBuffer buffer(&bytes);
    buffer.open(QIODevice::WriteOnly);
    return pixels.save(&buffer, "PNG") ? bytes.toStdString() : std::string();
}

}  // namespace qt
