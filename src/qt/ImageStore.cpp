#include "qt/ImageStore.h"

#include <QPainter>
#include <QSvgRenderer>
#include <string>

#include "base/Log.h"
#include "base/NumberText.h"

namespace qt {

namespace {

constexpr std::string_view recolourable = "#F1F4F8";

struct ImageName {
    std::string file;
    std::string colour;  // with its "#", or empty
    double height = 0;   // 0: as in the file
};

ImageName parseName(std::string_view name) {
    ImageName parsed;
    if (const auto hash = name.find('#'); hash != name.npos) {
        parsed.colour = name.substr(hash);
        name = name.substr(0, hash);
    }
    if (const auto at = name.find('@'); at != name.npos) {
        parsed.height = base::lenientNumber(name.substr(at + 1));
        name = name.substr(0, at);
    }
    parsed.file = name;
    return parsed;
}

QImage standIn(QSize pixels) {
    QImage image(pixels, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setPen(QColor(0xF4C64E));
    painter.drawRect(image.rect().adjusted(0, 0, -1, -1));
    painter.drawLine(image.rect().topLeft(), image.rect().bottomRight());
    painter.drawLine(image.rect().topRight(), image.rect().bottomLeft());
    return image;
}

}  // namespace

ImageStore::ImageStore(const base::Resources& resources) : mResources(resources) {}
ImageStore::~ImageStore() = default;

ImageStore::Source ImageStore::load(std::string_view name) const {
    const auto parsed = parseName(name);
    Source source;
    QSizeF size;
    if (auto svg = mResources.read("images/" + parsed.file + ".svg")) {
        if (!parsed.colour.empty()) {
            for (auto at = svg->find(recolourable); at != svg->npos;
                 at = svg->find(recolourable, at + parsed.colour.size()))
                svg->replace(at, recolourable.size(), parsed.colour);
        }
        source.vector = std::make_shared<QSvgRenderer>(QByteArray::fromStdString(*svg));
        if (source.vector->isValid()) size = source.vector->defaultSize();
        source.vector->setAspectRatioMode(Qt::IgnoreAspectRatio);
    } else if (auto png = mResources.read("images/" + parsed.file + ".png")) {
        source.pixels =
            QImage::fromData(QByteArray::fromStdString(*png)).convertToFormat(QImage::Format_ARGB32_Premultiplied);
        size = source.pixels.size();
    }
    if (size.isEmpty()) {
        base::Log::error("Missing image: " + std::string(name));
        return {};
    }
    if (parsed.height > 0) size *= parsed.height / size.height();
    source.size = {size.width(), size.height()};
    return source;
}

const ImageStore::Source& ImageStore::source(std::string_view name) {
    std::string key(name);
    auto found = mSources.find(key);
    if (found == mSources.end()) found = mSources.emplace(std::move(key), load(name)).first;
    return found->second;
}

std::optional<base::Size> ImageStore::naturalSize(std::string_view name) {
    const auto& size = source(name).size;
    return size.empty() ? std::nullopt : std::optional(size);
}

QImage ImageStore::raster(std::string_view name, QSize pixels) {
    if (pixels.isEmpty()) return {};
    const auto key =
        std::string(name) + ' ' + std::to_string(pixels.width()) + 'x' + std::to_string(pixels.height());
    if (const auto* known = mRasters.find(key)) return *known;

    const auto& from = source(name);
    QImage image;
    if (from.size.empty()) {
        image = standIn(pixels);
    } else if (from.vector) {
        image = QImage(pixels, QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        from.vector->render(&painter, QRectF(image.rect()));
    } else {
        image = from.pixels.scaled(pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    }
    return mRasters.put(key, image, static_cast<std::size_t>(image.sizeInBytes()));
}

}  // namespace qt
