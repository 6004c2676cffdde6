#include "qt/QtDevice.h"

#include <QCoreApplication>
#include <QGuiApplication>
#include <QLocale>
#include <QNetworkInformation>
#include <QNetworkInterface>
#include <QProcess>
#include <QStandardPaths>
#include <QSysInfo>
#include <QWindow>

#include "qt/ProcessMemory.h"
#include "qt/ThrowTrace.h"

#include "qt/SoundPlayback.h"

namespace qt {

std::string QtDevice::system() const {
    auto kernel = QSysInfo::kernelType();
    kernel[0] = kernel[0].toUpper();
    return (kernel + ' ' + QSysInfo::kernelVersion().section('.', 0, 1)).toStdString();
}

std::string QtDevice::language() const {
    const auto name = QLocale().name();
    return name == "C" ? "en_US" : name.toStdString();
}

std::vector<base::NetworkInterface> QtDevice::networkInterfaces() const {
    std::vector<base::NetworkInterface> result;
    for (const auto& each : QNetworkInterface::allInterfaces()) {
        const auto flags = each.flags();
        if (flags.testFlag(QNetworkInterface::IsLoopBack)) continue;
        // Wherever the kernel numbers them, the client asks for "wifi".
        const auto name = each.type() == QNetworkInterface::Wifi ? "wifi" : each.name().toStdString();
        result.push_back(
            {name, flags.testFlag(QNetworkInterface::IsUp) && flags.testFlag(QNetworkInterface::IsRunning)});
    }
    return result;
}

base::Subscription QtDevice::watchNetwork(std::function<void()> changed) {
    struct Connection final : base::Subscription::Link {
        void end() noexcept override { QObject::disconnect(handle); }
        QMetaObject::Connection handle;
    };
    if (!QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::TransportMedium)) return {};
    auto* network = QNetworkInformation::instance();
    auto connection = std::make_shared<Connection>();
    connection->handle =
        QObject::connect(network, &QNetworkInformation::transportMediumChanged, network, std::move(changed));
    return base::Subscription(std::move(connection));
}

std::size_t QtDevice::privateMemory() const { return qt::privateMemory(); }

std::size_t QtDevice::usedMemory() const { return residentMemory(); }

std::string QtDevice::lastThrowTrace() const { return qt::lastThrowTrace(); }

void QtDevice::playSound(const std::string& content, std::function<void()> finished) {
    playSoundFile(content, std::move(finished));
}

void QtDevice::showNotification(const std::string& text) {
    for (auto* window : QGuiApplication::topLevelWindows()) window->alert(0);  // marks it in the task bar
    const auto program = QStandardPaths::findExecutable(QStringLiteral("notify-send"));
    // The text is the summary, which is never read as markup; "--" keeps it from being read as an option.
    if (!program.isEmpty()) QProcess::startDetached(program, {QStringLiteral("--"), QString::fromStdString(text)});
}

void QtDevice::quit(int exitCode) { QCoreApplication::exit(exitCode); }

}  // namespace qt
