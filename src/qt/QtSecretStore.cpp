#include "qt/QtSecretStore.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <utility>

#include "base/Base64.h"
#include "base/Digests.h"
#include "base/Encryption.h"
#include "base/FileStore.h"
#include "base/Log.h"
#include "qt/Guarded.h"

namespace qt {
namespace {

using Answer = KeyRing::Answer;

constexpr std::string_view file = "Secrets.json";
// The first page is painted before the key ring's libraries are loaded.
constexpr base::Loop::Milliseconds searchDelay{100};
constexpr base::Loop::Milliseconds retryDelay{60'000};

}  // namespace

struct QtSecretStore::PendingRead final : base::Subscription::Link {
    PendingRead(std::string secret, std::string key, Read answer)
        : secret(std::move(secret)), key(std::move(key)), answer(std::move(answer)) {}
    void end() noexcept override { answer = nullptr; }

    const std::string secret, key;  // their names
    Read answer;
};

QtSecretStore::QtSecretStore(base::Loop& loop, base::FileStore& files, std::unique_ptr<KeyRing> keyRing)
    : mLoop(loop), mFiles(files), mKeyRing(std::move(keyRing)) {
    mKeyRing->onUnlocked = [this] {
        mIsRefused = false;
        setAvailable(true);
        askForKey();
    };
    load();
    mSearch = mLoop.after(searchDelay, [this] { start(); });
}

void QtSecretStore::start() {
    mIsKnown = true;
    mAvailable = mKeyRing->find();
    guarded(mLoop, [this] { dispatch(base::Event(base::secretStoreChange)); });
    askForKey();
}

void QtSecretStore::setAvailable(bool available) {
    if (std::exchange(mAvailable, available) == available) return;
    guarded(mLoop, [this] { dispatch(base::Event(base::secretStoreChange)); });
}

// ---- the file

void QtSecretStore::load() {
    const auto stored = mFiles.read(base::Folder::storage, file);
    if (!stored) return;
    const auto content = QJsonDocument::fromJson(QByteArray::fromStdString(*stored)).object();
    mKeyName = content["key"].toString().toStdString();
    mIsDamaged = !content.contains("secrets");
    const auto secrets = content["secrets"].toObject();
    for (auto each = secrets.begin(); each != secrets.end(); ++each) {
        const auto secret = each->toObject();
        mSecrets[each.key().toStdString()] = {
            .keyName = secret["key"].toString().toStdString(),
            .encrypted = base::fromBase64(secret["encrypted"].toString().toStdString()).value_or("")};
    }
}

bool QtSecretStore::store() {
    QJsonObject secrets;
    for (const auto& [name, secret] : mSecrets) {
        secrets[QString::fromStdString(name)] =
            QJsonObject{{"key", QString::fromStdString(secret.keyName)},
                        {"encrypted", QString::fromStdString(base::toBase64(secret.encrypted))}};
    }
    const QJsonObject content{{"key", QString::fromStdString(mKeyName)}, {"secrets", secrets}};
    const auto written = mFiles.write(base::Folder::storage, file, QJsonDocument(content).toJson().toStdString());
    if (written) return true;
    base::Log::error("Failed to store the secrets: " + written.error().text);
    mRetry = mLoop.after(retryDelay, [this] { store(); });  // or a removed password would come back
    return false;
}

// ---- the keys

void QtSecretStore::askForKey() {
    std::erase_if(mReads, [](const auto& read) { return !read->answer; });
    if (mIsAsking || !mAvailable || (mWrites.empty() && (mIsRefused || mReads.empty()))) return;
    mIsAsking = true;
    // Not the key of earlier secrets: a locked key ring that has lost it would ask nobody to unlock it.
    if (!mWrites.empty()) return createKey();
    const auto name = mReads.front()->key;
    mKeyRing->read(name, [this, name](Answer answer, const std::string& key) {
        if (answer == Answer::done && key.size() != base::encryptionKeySize) answer = Answer::missing;
        finishAsking(answer, name, key);
    });
}

// The secrets of an earlier key stay: the key ring may find it again.
void QtSecretStore::createKey() {
    const auto key = base::newEncryptionKey(), name = base::toHex(base::newEncryptionKey().substr(0, 8));
    mKeyRing->write(name, key, [this, key, name](bool written) {
        if (written) mKeyName = name;
        finishAsking(written ? Answer::done : Answer::refused, name, key);
    });
}

void QtSecretStore::finishAsking(Answer answer, const std::string& name, const std::string& key) {
    mIsAsking = false;
    mIsRefused = answer == Answer::refused;
    if (mIsRefused) {
        if (!mWrites.empty()) setAvailable(false);
        for (auto& write : std::exchange(mWrites, {})) tellLater(std::move(write.done), false);
        return;
    }
    if (answer == Answer::done) mKeys[name] = key;
    if (mKeys.contains(mKeyName)) {
        for (auto& write : std::exchange(mWrites, {}))
            tellLater(std::move(write.done), save(write.name, write.secret));
    }
    for (const auto& read : std::exchange(mReads, {})) {
        if (read->key != name)
            mReads.push_back(read);
        else if (const auto call = std::exchange(read->answer, nullptr))
            guarded(mLoop, [&] { call(decrypted(read->secret)); });
    }
    askForKey();
}

// ---- the secrets

std::optional<std::string> QtSecretStore::decrypted(const std::string& name) const {
    const auto secret = mSecrets.find(name);
    if (secret == mSecrets.end()) return std::nullopt;
    const auto key = mKeys.find(secret->second.keyName);
    return key == mKeys.end() ? std::nullopt : base::decrypt(secret->second.encrypted, name, key->second);
}

base::Subscription QtSecretStore::read(std::string name, Read answer) {
    const auto secret = mSecrets.find(name);
    if (secret == mSecrets.end() || mKeys.contains(secret->second.keyName))
        return mLoop.after({}, [this, name, answer = std::move(answer)] { answer(decrypted(name)); });
    auto pending = std::make_shared<PendingRead>(std::move(name), secret->second.keyName, std::move(answer));
    mReads.push_back(pending);
    askForKey();
    return base::Subscription(std::move(pending));
}

void QtSecretStore::write(std::string name, std::string secret, Done done) {
    if (mIsDamaged || (mIsKnown && !mAvailable)) return tellLater(std::move(done), false);
    if (mKeys.contains(mKeyName)) return tellLater(std::move(done), save(name, secret));
    mWrites.push_back({std::move(name), std::move(secret), std::move(done)});
    askForKey();
}

bool QtSecretStore::save(const std::string& name, const std::string& secret) {
    mSecrets[name] = {mKeyName, base::encrypt(secret, name, mKeys[mKeyName])};
    return store();
}

void QtSecretStore::remove(std::string name, Done done) {
    std::erase_if(mWrites, [&](const auto& write) { return write.name == name; });
    tellLater(std::move(done), mSecrets.erase(name) == 0 || store());
}

void QtSecretStore::removeAll(std::string prefix, std::string suffix, Done done) {
    const auto isMeant = [&](const std::string& name) {
        return name.starts_with(prefix) && name.ends_with(suffix);
    };
    std::erase_if(mWrites, [&](const auto& write) { return isMeant(write.name); });
    const bool changes = std::erase_if(mSecrets, [&](const auto& secret) { return isMeant(secret.first); }) > 0;
    tellLater(std::move(done), !(changes || std::exchange(mIsDamaged, false)) || store());
}

void QtSecretStore::checkReadable(Done done) { tellLater(std::move(done), !mIsDamaged); }

void QtSecretStore::tellLater(Done done, bool result) {
    if (done) mLoop.defer([done = std::move(done), result] { done(result); });
}

}  // namespace qt
