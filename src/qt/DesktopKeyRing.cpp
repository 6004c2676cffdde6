#include "qt/DesktopKeyRing.h"

#include <qt6keychain/keychain.h>

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusConnectionInterface>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QDBusReply>
#include <QDBusServiceWatcher>
#include <QLibrary>
#include <QSettings>
#include <QStandardPaths>

namespace qt {
namespace {

// KDE's new wallet is a front for a secret service of its own, which alone knows whether it is locked.
constexpr auto secretService = "org.freedesktop.secrets", serviceOfWallet = "org.kde.secretservicecompat",
               collection = "org.freedesktop.Secret.Collection", properties = "org.freedesktop.DBus.Properties";

KeyRing::Answer answerOf(const QKeychain::Job& job) {
    return job.error() == QKeychain::NoError         ? KeyRing::Answer::done
           : job.error() == QKeychain::EntryNotFound ? KeyRing::Answer::missing
                                                     : KeyRing::Answer::refused;
}

// QtKeychain uses KDE's wallet only on KDE, where its owner can switch it off.
bool isWalletEnabled() {
    const auto folder = QStandardPaths::writableLocation(QStandardPaths::GenericConfigLocation);
    return qgetenv("XDG_CURRENT_DESKTOP").split(':').contains("KDE") &&
           QSettings(folder + "/kwalletrc", QSettings::IniFormat).value("Wallet/Enabled", true).toBool();
}

}  // namespace

bool DesktopKeyRing::find() {
    auto bus = QDBusConnection::sessionBus();
    if (!bus.isConnected()) return false;
    const auto services =
        bus.interface()->activatableServiceNames().value() + bus.interface()->registeredServiceNames().value();
    const QString wallet = "kwalletd" + qgetenv("KDE_SESSION_VERSION");
    if (isWalletEnabled() && services.contains("org.kde." + wallet)) {
        mWallet = wallet;
        bus.connect({}, {}, "org.kde.KWallet", "walletOpened", this, SLOT(onPossiblyUnlocked()));
        bus.connect(serviceOfWallet, {}, "org.freedesktop.Secret.Service", "CollectionChanged", this,
                    SLOT(onPossiblyUnlocked()));
        return true;
    }
    if (!QLibrary("secret-1", 0).load()) return false;
    bus.connect({}, {}, properties, "PropertiesChanged", {collection}, {}, this,
                SLOT(onPropertiesChanged(QString, QVariantMap)));
    // The first unlocking of GNOME's is only a change of the collection.
    bus.connect({}, {}, "org.freedesktop.Secret.Service", "CollectionChanged", this, SLOT(onPossiblyUnlocked()));
    auto* watcher = new QDBusServiceWatcher(secretService, bus, QDBusServiceWatcher::WatchForOwnerChange, this);
    connect(watcher, &QDBusServiceWatcher::serviceOwnerChanged, this, &DesktopKeyRing::onOwnerChanged);
    return services.contains(secretService);
}

void DesktopKeyRing::onPropertiesChanged(const QString&, const QVariantMap& changed) {
    if (changed.contains("Locked") && !changed["Locked"].toBool()) tellUnlocked();
}

void DesktopKeyRing::onPossiblyUnlocked() {
    checkLock([this](bool isLocked) {
        if (!isLocked) tellUnlocked();
    });
}

// The library would go on with the program that has ended.
void DesktopKeyRing::onOwnerChanged(const QString&, const QString& ended, const QString& started) {
    if (!ended.isEmpty()) {
        if (const auto disconnect = QLibrary::resolve("secret-1", 0, "secret_service_disconnect")) disconnect();
    }
    if (!started.isEmpty()) onPossiblyUnlocked();
}

void DesktopKeyRing::tellUnlocked() {
    ++mUnlockings;
    if (onUnlocked) onUnlocked();
}

void DesktopKeyRing::read(const std::string& name, Read answer) {
    auto* job = new QKeychain::ReadPasswordJob(mService, QCoreApplication::instance());
    start(*job, name, [=, this, before = mUnlockings](Answer result) {
        // So KDE's new wallet answers when its owner has refused.
        if (result == Answer::done && job->binaryData().isEmpty()) result = Answer::refused;
        if (result != Answer::missing || !mWallet.isEmpty()) return answer(result, job->binaryData().toStdString());
        // A locked key ring seems to be empty.
        checkLock([=, this](bool isLocked) {
            if (!isLocked && mUnlockings != before) return read(name, answer);
            answer(isLocked ? Answer::refused : Answer::missing, {});
        });
    });
}

void DesktopKeyRing::write(const std::string& name, const std::string& secret, Done done) {
    auto* job = new QKeychain::WritePasswordJob(mService, QCoreApplication::instance());
    job->setBinaryData(QByteArray::fromStdString(secret));
    start(*job, name, [=, this](Answer result) {
        if (result != Answer::done || mWallet.isEmpty()) return done(result == Answer::done);
        // KDE's new wallet reports success even when its owner has refused.
        checkLock([done](bool isLocked) { done(!isLocked); });
    });
}

// Jobs belong to the application: the library still uses one whose key ring has been destroyed.
void DesktopKeyRing::start(QKeychain::Job& job, const std::string& name, std::function<void(Answer)> finished) {
    job.setKey(QString::fromStdString(name));
    connect(&job, &QKeychain::Job::finished, this,
            [finished = std::move(finished)](QKeychain::Job* ended) { finished(answerOf(*ended)); });
    if (mWallet.isEmpty()) return job.start();
    // The library would use another key ring in this run if the wallet's program takes half a second to start.
    const auto message = QDBusMessage::createMethodCall("org.kde." + mWallet, "/modules/" + mWallet,
                                                        "org.kde.KWallet", "networkWallet");
    auto* call = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(message), &job);
    connect(call, &QDBusPendingCallWatcher::finished, &job, &QKeychain::Job::start);
}

void DesktopKeyRing::checkLock(std::function<void(bool isLocked)> answer) {
    auto message = QDBusMessage::createMethodCall(mWallet.isEmpty() ? secretService : serviceOfWallet,
                                                  "/org/freedesktop/secrets/aliases/default", properties, "Get");
    message << collection << "Locked";
    auto* call = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(message), this);
    connect(call, &QDBusPendingCallWatcher::finished, this, [call, answer = std::move(answer)] {
        const QDBusPendingReply<QDBusVariant> reply = *call;
        call->deleteLater();
        answer(reply.isValid() && reply.value().variant().toBool());
    });
}

}  // namespace qt
