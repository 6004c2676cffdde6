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
    bool isCreated() const override;
    void read(const std::string& name, Read answer) override;
    void write(const std::string& name, const std::string& secret, Done done) override;
    void remove(const std::string& name, Done done) override;

private slots:
    void onPropertiesChanged(const QString& interface, const QVariantMap& changed);
    void onWalletOpened();

private:
    void start(QKeychain::Job& job, const std::string& name, Done finished);
    void checkLock(Answer answerOfOpen, Done done);

    const QString mService;
    int mUnlockings = 0;
    bool mUsesWallet = false;  // KDE's own
};

}  // namespace qt
