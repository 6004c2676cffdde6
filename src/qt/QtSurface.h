// Replays the drawings of the stage with QPainter, on whole device pixels wherever edges are straight.
#pragma once

#include <QImage>
#include <QPainter>
#include <QTransform>
#include <functional>
#include <memory>
#include <vector>

#include "base/ports/Surface.h"
#include "qt/ImageStore.h"
#include "qt/LineShaper.h"

namespace qt {

class QtSurface final : public base::Surface {
public:
    QtSurface(LineShaper& shaper, ImageStore& images) : mShaper(shaper), mImages(images) {}
    ~QtSurface() override;

    // Sets the image to paint on, and how many of its pixels make one unit of the stage.
    void setTarget(QImage& target, double pixelsPerUnit);
    // Sets a window that can only be painted on when Qt asks for it; until then `changed` is told what it lacks.
    void setWindow(QWidget& window, double pointsPerUnit, std::function<void(const base::Rect&)> changed);

    std::function<void(const QRect& pixels)> onPainted;  // called after each painting

    bool paintsNow(const base::Rect& changed) override;
    void begin(const base::Rect& changed) override;
    bool push(const base::Layer& layer) override;
    void draw(const base::Drawing& commands) override;
    void pop() override;
    void end() override;
    void release(std::uint64_t serial) override { mKept.erase(serial); }
    std::size_t keptPictures() const { return mKept.size() + mPictures.size(); }

    // Exactly these pixels of a named image or of something drawn before.
    QImage raster(const base::Image& image, QSize pixels);
    base::Size naturalSize(const base::Image& image);
    GenerationCache<std::string, QImage>& stretched() { return mStretched; }  // for its figure painters

private:
    struct Canvas {  // pixels that one or more levels paint on
        explicit Canvas(QPaintDevice& target);
        explicit Canvas(QSize size);
        void clipTo(const QRect& rect);

        QImage own;
        QPainter painter;
        QRect clip;
    };
    struct Level {
        QTransform place;  // from own coordinates to the pixels of the canvas
        QRect clip;        // pixels of the canvas
        Canvas* canvas = nullptr;
        // Set if the level is painted separately and composited onto the one below when it is popped.
        std::unique_ptr<Canvas> own;
        QPoint ownOrigin;       // its first pixel: on the canvas below, or from the origin of a picture to keep
        QTransform outerPlace;  // on the canvas below
        QRect outerClip;
        base::Layer layer;
        bool keeps = false;
    };
    struct Kept {
        std::uint64_t revision;
        double scaleX, scaleY;  // pixels for a unit of the layer
        QPoint origin;          // of the first pixel, from the layer's own origin
        QImage pixels;
    };

    bool pushKept(Level level);
    void lay(const Kept& kept, const Level& level, const QRect& clip);
    void replay(const base::Picture::Node& node);

    LineShaper& mShaper;
    ImageStore& mImages;
    QPaintDevice* mTarget = nullptr;
    std::function<void(const base::Rect&)> mChanged;
    double mScale = 1;
    std::unique_ptr<Canvas> mCanvas;
    std::vector<Level> mLevels;
    GenerationCache<std::uint64_t, Kept> mKept{std::size_t{128} << 20};

    struct PictureRaster {
        std::weak_ptr<const base::Picture> picture;
        QImage pixels;
    };
    GenerationCache<const base::Picture*, PictureRaster> mPictures{std::size_t{64} << 20};
    GenerationCache<std::string, QImage> mStretched{std::size_t{32} << 20};
};

// The picture as a PNG file at the given scale; empty if there is nothing to encode.
std::string encodePng(QtSurface& surface, const base::Image& image, double pixelsPerUnit);

}  // namespace qt
