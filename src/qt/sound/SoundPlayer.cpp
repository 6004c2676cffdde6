// The only file of the sound module.
//
// The samples go to the sound card as they are. Qt's media player would need one of its backends, of which some are
// missing and some crash, and none is the same on all systems.
#include "qt/sound/SoundPlayer.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QBuffer>
#include <QCoreApplication>
#include <QMediaDevices>
#include <QTimer>
#include <QtEndian>
#include <chrono>

namespace qt {
namespace {

// Until the last sample has been heard.
constexpr std::chrono::milliseconds latency{500};

// The content of a part of a WAV file; empty if there is none.
std::string_view findPart(std::string_view file, std::string_view name) {
    constexpr std::size_t fileHeader = 12, partHeader = 8;
    for (auto at = fileHeader; at + partHeader <= file.size();) {
        const std::size_t size = qFromLittleEndian<quint32>(file.data() + at + name.size());
        if (file.substr(at, name.size()) == name) return file.substr(at + partHeader, size);
        at += partHeader + size + size % 2;
    }
    return {};
}

// Not valid unless the file has plain samples of 16 bits.
QAudioFormat formatOf(std::string_view file) {
    QAudioFormat format;
    const auto part = findPart(file, "fmt ");
    if (part.size() < 16) return format;
    const auto kind = qFromLittleEndian<quint16>(part.data()), bits = qFromLittleEndian<quint16>(part.data() + 14);
    if (kind != 1 || bits != 16) return format;
    format.setSampleFormat(QAudioFormat::Int16);
    format.setChannelCount(qFromLittleEndian<quint16>(part.data() + 2));
    format.setSampleRate(qFromLittleEndian<qint32>(part.data() + 4));
    return format;
}

std::chrono::microseconds play(std::string_view file, const QAudioDevice& device, QObject* owner) {
    const auto format = formatOf(file);
    if (!format.isValid() || device.isNull()) return {};
    const auto samples = findPart(file, "data");
    auto* sink = new QAudioSink(device, format, owner);  // created first, so that it is destroyed before its source
    auto* source = new QBuffer(owner);
    source->setData(samples.data(), static_cast<int>(samples.size()));
    source->open(QIODevice::ReadOnly);
    sink->start(source);
    return std::chrono::microseconds(format.durationForBytes(static_cast<qint32>(samples.size()))) + latency;
}

}  // namespace
}  // namespace qt

extern "C" Q_DECL_EXPORT void playSound(std::string_view content, std::function<void()> finished) {
    auto* end = new QTimer(QCoreApplication::instance());  // owns the player
    end->setSingleShot(true);
    QObject::connect(end, &QTimer::timeout, end, [end, finished = std::move(finished)] {
        end->deleteLater();
        finished();
    });
    const auto duration = qt::play(content, QMediaDevices::defaultAudioOutput(), end);
    end->start(std::chrono::duration_cast<std::chrono::milliseconds>(duration));
}
