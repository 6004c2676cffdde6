// Secrets in a file of the client, encrypted with a key that only the device's key ring has. So the owner of the
// key ring is asked once in a run, and only if something is or will be saved. Removing works without it.
//
// Once he has refused, reading waits until he unlocks it for any program. What is saved before a key could be read
// gets a new one.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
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
    bool contains(const std::string& name) const override { return mSecrets.contains(name); }
    [[nodiscard]] base::Subscription read(std::string name, Read answer) override;
    void write(std::string name, std::string secret, Done done = {}) override;
    void remove(std::string name, Done done = {}) override;
    void removeAll(std::string prefix, std::string suffix, Done done = {}) override;
    void checkReadable(Done done) override;

private:
    struct Secret {
        std::string keyName, encrypted;
    };
    struct PendingRead;
    struct PendingWrite {
        std::string name, secret;
        Done done;
    };

    void start();
    void load();
    bool store();
    void setAvailable(bool available);
    void askForKey();
    void createKey();
    void finishAsking(KeyRing::Answer answer, const std::string& name, const std::string& key);
    std::optional<std::string> decrypted(const std::string& name) const;
    bool save(const std::string& name, const std::string& secret);
    void tellLater(Done done, bool result);

    base::Loop& mLoop;
    base::FileStore& mFiles;
    const std::unique_ptr<KeyRing> mKeyRing;
    std::map<std::string, Secret> mSecrets;
    std::map<std::string, std::string> mKeys;  // by their names in the key ring, which has given them in this run
    std::string mKeyName;                      // of the key for new secrets
    std::vector<std::shared_ptr<PendingRead>> mReads;
    std::vector<PendingWrite> mWrites;
    base::Subscription mSearch, mRetry;
    bool mIsKnown = false, mAvailable = false;
    bool mIsAsking = false, mIsRefused = false;
    bool mIsDamaged = false;  // the file; it is replaced only by `removeAll`
};

}  // namespace qt
