// The only file of the sound module.
#include "qt/sound/SoundPlayer.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QBuffer>
#include <QCoreApplication>
#include <QLibrary>
#include <QMediaDevices>
#include <QMediaPlayer>
#include <QTimer>
#include <chrono>

namespace qt {
namespace {

// Ends a playback whose end the sound system never reports.
constexpr std::chrono::seconds longestSound{3};

// Without these two plugins, which no package asks for, Qt's player crashes in its constructor.
bool hasPlugins() {
    QLibrary gstreamer("gstreamer-1.0", 0);
    const auto start = reinterpret_cast<int (*)(int*, char***, void**)>(gstreamer.resolve("gst_init_check"));
    const auto find = reinterpret_cast<void* (*)(const char*)>(gstreamer.resolve("gst_element_factory_find"));
    if (!start || !find) return true;  // Qt plays with another library
    return start(nullptr, nullptr, nullptr) && find("audioconvert") && find("autoaudiosink");
}

void startPlayer(std::string_view content, QTimer* end) {
    auto* player = new QMediaPlayer(end);  // created first, so that it is destroyed before its source
    auto* source = new QBuffer(end);
    source->setData(content.data(), static_cast<int>(content.size()));
    source->open(QIODevice::ReadOnly);
    QObject::connect(player, &QMediaPlayer::errorOccurred, end, [end] { end->start(0); });
    QObject::connect(player, &QMediaPlayer::mediaStatusChanged, end, [end](QMediaPlayer::MediaStatus status) {
        if (status == QMediaPlayer::EndOfMedia) end->start(0);
    });
    end->start(longestSound);
    player->setAudioOutput(new QAudioOutput(end));
    player->setSourceDevice(source);
    player->play();
}

}  // namespace
}  // namespace qt

extern "C" Q_DECL_EXPORT void playSound(std::string_view content, std::function<void()> finished) {
    auto* end = new QTimer(QCoreApplication::instance());  // owns the player
    end->setSingleShot(true);
    QObject::connect(
        end, &QTimer::timeout, end,
        [end, finished = std::move(finished)] {
            end->deleteLater();
            finished();
        },
        Qt::SingleShotConnection);
    static const bool canPlay = qt::hasPlugins();
    if (!canPlay || QMediaDevices::defaultAudioOutput().isNull())
        end->start(0);
    else
        qt::startPlayer(content, end);
}
