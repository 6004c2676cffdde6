// Passwords in the key ring of the device, through QtKeychain. Never anywhere else.
//
// A locked key ring asks the user for its password. Once he has refused that, this run doesn't ask again.
#pragma once

#include <QObject>
#include <QString>
#include <functional>
#include <memory>
#include <set>
#include <vector>

#include "base/Loop.h"
#include "base/ports/SecretStore.h"

namespace QKeychain {
class Job;
}

namespace qt {

class QtSecretStore final : public QObject, public base::SecretStore {
public:
    // Asks the key ring, and takes it for missing if it does not answer soon. One that first asks the user for a
    // password becomes available later.
    QtSecretStore(base::Loop& loop, QString service);

    bool available() const override { return mAvailable; }
    bool isKnown() const override { return mIsKnown; }
    [[nodiscard]] base::Subscription read(std::string key, Read answer) override;
    void write(std::string key, std::string secret, Done done = {}) override;
    void remove(std::string key, Done done = {}) override;
    void removeAll(std::string prefix, std::string suffix, Done done = {}) override;
    void checkReadable(Done done) override;

private:
    struct PendingRead;

    void readEntry(const std::string& key, const std::weak_ptr<PendingRead>& pending);
    bool waits(std::function<void()> call);
    void becomeKnown();
    QKeychain::Job* readKeys();
    void addKey(const std::string& key);
    void writeKeys();
    void writeEntry(const QString& name, const QByteArray& content, Done done);
    void removeEntry(const std::string& key, Done done);
    void tell(const Done& done, bool result);
    void tellLater(Done done, bool result);

    base::Loop& mLoop;
    const QString mService;
    std::set<std::string> mKeys;  // key rings can't be searched, so the names of all keys are an entry too
    std::vector<std::function<void()>> mWaiting;  // until the key ring is known
    bool mIsKnown = false;
    bool mAvailable = false;
    bool mKeysRead = false;  // false also if the user has refused to unlock them: that looks like a missing entry
};

}  // namespace qt
