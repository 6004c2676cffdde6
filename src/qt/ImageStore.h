// The pictures that come with the client, by name, as sharp as the display can show them.
//
// A name is a file below resources/images/ without its ending (SVG or PNG). It may go on with a height and a
// colour: "icons/back@40#B3BECC" is that icon 40 high, its light strokes in that colour.
#pragma once

#include <QImage>
#include <QSize>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "base/Resources.h"
#include "base/drawing/Geometry.h"
#include "qt/GenerationCache.h"

class QSvgRenderer;

namespace qt {

class ImageStore {
public:
    explicit ImageStore(const base::Resources& resources);
    ~ImageStore();

    std::optional<base::Size> naturalSize(std::string_view name);  // none when missing
    // Of exactly these pixels. A missing image is a crossed box, and a line in the log.
    QImage raster(std::string_view name, QSize pixels);

private:
    struct Source {
        std::shared_ptr<QSvgRenderer> vector;
        QImage pixels;
        base::Size size;  // natural, empty when missing
    };

    const Source& source(std::string_view name);
    Source load(std::string_view name) const;

    const base::Resources& mResources;
    std::unordered_map<std::string, Source> mSources;
    GenerationCache<std::string, QImage> mRasters{std::size_t{64} << 20};
};

}  // namespace qt
