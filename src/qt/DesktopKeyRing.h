// The key ring of GNOME, KDE or another desktop: QtKeychain reads and writes it, D-Bus tells its state.
#pragma once

#include <QObject>
#include <QString>
#include <QVariantMap>

#include "qt/KeyRing.h"

namespace QKeychain {
class Job;
}

namespace qt {

class DesktopKeyRing final : public QObject, public KeyRing {
    Q_OBJECT

public:
    explicit DesktopKeyRing(QString service) : mService(std::move(service)) {}

    bool find() override;
    void read(const std::string& name, Read answer) override;
    void write(const std::string& name, const std::string& secret, Done done) override;

private slots:
    void onPropertiesChanged(const QString& interface, const QVariantMap& changed);
    void onPossiblyUnlocked();

private:
    void onOwnerChanged(const QString& name, const QString& ended, const QString& started);
    void tellUnlocked();
    void start(QKeychain::Job& job, const std::string& name, std::function<void(Answer)> finished);
    void checkLock(std::function<void(bool isLocked)> answer);

    const QString mService;
    int mUnlockings = 0;
    QString mWallet;  // the program of KDE's own key ring; empty if another one is used
};

}  // namespace qt
