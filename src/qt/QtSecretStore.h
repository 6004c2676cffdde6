// Passwords in the key ring of the device. Never anywhere else; only their keys are in a file of the client, so
// that a key ring is not opened for nothing.
//
// The user is asked to unlock his key ring when a password is read or saved. Once he has refused to read, reading
// waits until he unlocks it for any program.
#pragma once

#include <map>
#include <memory>
#include <vector>

#include "base/Loop.h"
#include "base/ports/SecretStore.h"
#include "qt/KeyRing.h"

namespace base {
class FileStore;
}

namespace qt {

class QtSecretStore final : public base::SecretStore {
public:
    // Looks for the key ring soon, but not yet.
    QtSecretStore(base::Loop& loop, base::FileStore& files, std::unique_ptr<KeyRing> keyRing);

    bool available() const override { return mAvailable; }
    bool isKnown() const override { return mIsKnown; }
    bool contains(const std::string& key) const override;
    [[nodiscard]] base::Subscription read(std::string key, Read answer) override;
    void write(std::string key, std::string secret, Done done = {}) override;
    void remove(std::string key, Done done = {}) override;
    void removeAll(std::string prefix, std::string suffix, Done done = {}) override;
    void checkReadable(Done done) override;

private:
    struct PendingRead;

    void start();
    void setAvailable(bool available);
    void onOpen();
    void readNext();
    void readOldKeys();
    void loadKeys();
    void storeKeys();
    void tell(const Done& done, bool result);
    void tellLater(Done done, bool result);

    base::Loop& mLoop;
    base::FileStore& mFiles;
    const std::unique_ptr<KeyRing> mKeyRing;
    std::map<std::string, bool> mKeys;  // false: removed, but a locked key ring still has the secret
    std::vector<std::shared_ptr<PendingRead>> mReads;
    base::Subscription mNextStep;
    bool mIsKnown = false;
    bool mAvailable = false;
    bool mIsReading = false;   // one at a time, since each may ask the user
    bool mIsClosed = false;    // the user has refused to unlock it
    bool mHasOldKeys = false;  // an earlier version kept them in the key ring, which hasn't been read yet
};

}  // namespace qt
