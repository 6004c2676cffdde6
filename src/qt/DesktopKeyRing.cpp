#include "qt/DesktopKeyRing.h"

#include <qt6keychain/keychain.h>

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusConnectionInterface>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QDBusReply>
#include <QDir>
#include <QLibrary>
#include <QSettings>
#include <QStandardPaths>

namespace qt {
namespace {

constexpr auto secretService = "org.freedesktop.secrets", collection = "org.freedesktop.Secret.Collection",
               properties = "org.freedesktop.DBus.Properties";

KeyRing::Answer answerOf(const QKeychain::Job& job) {
    switch (job.error()) {
        case QKeychain::NoError:
            return KeyRing::Answer::done;
        case QKeychain::EntryNotFound:
            return KeyRing::Answer::missing;
        case QKeychain::AccessDenied:
        case QKeychain::AccessDeniedByUser:
            return KeyRing::Answer::locked;
        default:
            return KeyRing::Answer::failed;
    }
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
    bus.connect({}, {}, properties, "PropertiesChanged", {collection}, {}, this,
                SLOT(onPropertiesChanged(QString, QVariantMap)));
    bus.connect({}, {}, "org.kde.KWallet", "walletOpened", this, SLOT(onWalletOpened()));

    const auto services =
        bus.interface()->activatableServiceNames().value() + bus.interface()->registeredServiceNames().value();
    mUsesWallet = isWalletEnabled() && services.contains("org.kde.kwalletd" + qgetenv("KDE_SESSION_VERSION"));
    return mUsesWallet || (services.contains(secretService) && QLibrary("secret-1", 0).load());
}

// KDE's assistant for a new one opens at the first call, whatever that is.
bool DesktopKeyRing::isCreated() const {
    const QDir wallets(QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/kwalletd");
    return !mUsesWallet || !wallets.entryList({"*.kwl"}).isEmpty();
}

void DesktopKeyRing::onPropertiesChanged(const QString&, const QVariantMap& changed) {
    if (changed.contains("Locked") && !changed["Locked"].toBool()) onWalletOpened();
}

void DesktopKeyRing::onWalletOpened() {
    ++mUnlockings;
    if (onUnlocked) onUnlocked();
}

void DesktopKeyRing::read(const std::string& name, Read answer) {
    auto* job = new QKeychain::ReadPasswordJob(mService, QCoreApplication::instance());
    start(*job, name, [=, this, before = mUnlockings](Answer result) {
        if (result != Answer::missing) return answer(result, job->binaryData().toStdString());
        checkLock(result, [=, this](Answer checked) {
            if (checked == Answer::missing && mUnlockings != before) return read(name, answer);
            answer(checked, {});
        });
    });
}

void DesktopKeyRing::write(const std::string& name, const std::string& secret, Done done) {
    auto* job = new QKeychain::WritePasswordJob(mService, QCoreApplication::instance());
    job->setBinaryData(QByteArray::fromStdString(secret));
    start(*job, name, std::move(done));
}

void DesktopKeyRing::remove(const std::string& name, Done done) {
    auto* job = new QKeychain::DeletePasswordJob(mService, QCoreApplication::instance());
    start(*job, name, [this, done = std::move(done)](Answer result) {
        if (result != Answer::done && result != Answer::missing) return done(result);
        checkLock(result, done);
    });
}

// Jobs belong to the application: the library still uses one whose key ring has been destroyed.
void DesktopKeyRing::start(QKeychain::Job& job, const std::string& name, Done finished) {
    job.setKey(QString::fromStdString(name));
    connect(&job, &QKeychain::Job::finished, this,
            [finished = std::move(finished)](QKeychain::Job* ended) { finished(answerOf(*ended)); });
    job.start();
}

// A locked key ring seems to be empty: nothing can be found in it, and removing succeeds without an effect.
void DesktopKeyRing::checkLock(Answer answerOfOpen, Done done) {
    auto message = QDBusMessage::createMethodCall(secretService, "/org/freedesktop/secrets/aliases/default",
                                                  properties, "Get");
    message << collection << "Locked";
    message.setAutoStartService(false);
    auto* call = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(message), this);
    connect(call, &QDBusPendingCallWatcher::finished, this, [=, done = std::move(done)] {
        const QDBusPendingReply<QDBusVariant> reply = *call;
        call->deleteLater();
        done(reply.isValid() && reply.value().variant().toBool() ? Answer::locked : answerOfOpen);
    });
}

}  // namespace qt
