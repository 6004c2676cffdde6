#include "qt/QtSecretStore.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <utility>

#include "base/FileStore.h"
#include "base/Log.h"
#include "qt/Guarded.h"

namespace qt {
namespace {

using Answer = KeyRing::Answer;

constexpr std::string_view keysFile = "SavedSecrets.json", profileFile = "AmbrelProfile.store";
constexpr auto oldKeysEntry = "keys";
// The first page is painted before the key ring's libraries are loaded.
constexpr base::Loop::Milliseconds searchDelay{100};

// With a prefix, so that no key of the client can be the old list of keys.
std::string entryName(const std::string& key) { return "secret:" + key; }

bool isOpen(Answer answer) { return answer == Answer::done || answer == Answer::missing; }

}  // namespace

struct QtSecretStore::PendingRead final : base::Subscription::Link {
    PendingRead(std::string key, Read answer) : key(std::move(key)), answer(std::move(answer)) {}
    void end() noexcept override { answer = nullptr; }

    const std::string key;
    Read answer;
};

QtSecretStore::QtSecretStore(base::Loop& loop, base::FileStore& files, std::unique_ptr<KeyRing> keyRing)
    : mLoop(loop), mFiles(files), mKeyRing(std::move(keyRing)) {
    mKeyRing->onUnlocked = [this] { onOpen(); };
    loadKeys();
    mNextStep = mLoop.after(searchDelay, [this] { start(); });
}

void QtSecretStore::start() {
    mIsKnown = true;
    mAvailable = mKeyRing->find();
    mIsClosed = !mAvailable;
    if (mAvailable && !mKeyRing->isCreated()) mHasOldKeys = false;
    if (!mFiles.modified(base::Folder::storage, keysFile)) storeKeys();
    guarded(mLoop, [this] { dispatch(base::Event(base::secretStoreChange)); });
    readNext();
}

void QtSecretStore::setAvailable(bool available) {
    if (std::exchange(mAvailable, available) == available) return;
    guarded(mLoop, [this] { dispatch(base::Event(base::secretStoreChange)); });
}

void QtSecretStore::onOpen() {
    mIsClosed = false;
    setAvailable(true);
    for (const auto& [key, isSaved] : std::map(mKeys))
        if (!isSaved) remove(key);
    readNext();
}

// ---- the keys

void QtSecretStore::loadKeys() {
    const auto stored = mFiles.read(base::Folder::storage, keysFile);
    const auto keys = QJsonDocument::fromJson(QByteArray::fromStdString(stored.value_or(""))).object();
    for (auto key = keys.begin(); key != keys.end(); ++key) mKeys.emplace(key.key().toStdString(), key->toBool());
    mHasOldKeys = !stored && mFiles.modified(base::Folder::storage, profileFile);
}

void QtSecretStore::storeKeys() {
    if (mHasOldKeys) return;  // the file means that they have been read
    QJsonObject keys;
    for (const auto& [key, isSaved] : mKeys) keys.insert(QString::fromStdString(key), isSaved);
    const auto written = mFiles.write(base::Folder::storage, keysFile, QJsonDocument(keys).toJson().toStdString());
    if (!written) base::Log::error("Failed to store which passwords are saved: " + written.error().text);
}

void QtSecretStore::readOldKeys() {
    mIsReading = true;
    mKeyRing->read(oldKeysEntry, [this](Answer answer, const std::string& list) {
        mIsReading = false;
        mIsClosed = !isOpen(answer);
        if (mIsClosed) return;
        for (const auto& key : QJsonDocument::fromJson(QByteArray::fromStdString(list)).array())
            mKeys.emplace(key.toString().toStdString(), true);
        mHasOldKeys = false;
        storeKeys();
        readNext();
    });
}

bool QtSecretStore::contains(const std::string& key) const {
    const auto found = mKeys.find(key);
    return found != mKeys.end() && found->second;
}

// ---- the secrets

base::Subscription QtSecretStore::read(std::string key, Read answer) {
    if (!mHasOldKeys && !contains(key)) return mLoop.after({}, [answer = std::move(answer)] { answer({}); });
    auto pending = std::make_shared<PendingRead>(std::move(key), std::move(answer));
    mReads.push_back(pending);
    if (mIsKnown) mNextStep = mLoop.after({}, [this] { readNext(); });
    return base::Subscription(std::move(pending));
}

void QtSecretStore::readNext() {
    std::erase_if(mReads, [](const auto& read) { return !read->answer; });
    if (mIsReading || mIsClosed) return;
    if (mHasOldKeys) return readOldKeys();
    if (mReads.empty()) return;
    const auto finish = [this, read = mReads.front()](Answer answer, std::string secret) {
        mIsReading = false;
        mIsClosed = !isOpen(answer);
        if (mIsClosed) return;
        if (const auto call = std::exchange(read->answer, nullptr)) {
            guarded(mLoop, [&] { call(answer == Answer::done ? std::optional(std::move(secret)) : std::nullopt); });
        }
        readNext();
    };
    mIsReading = true;
    const auto& key = mReads.front()->key;
    contains(key) ? mKeyRing->read(entryName(key), finish) : finish(Answer::missing, {});
}

void QtSecretStore::write(std::string key, std::string secret, Done done) {
    if (mIsKnown && !mAvailable) return tellLater(std::move(done), false);
    if (!contains(key)) mKeys.erase(key);
    mKeyRing->write(entryName(key), secret, [this, key, done = std::move(done)](Answer answer) {
        if (answer == Answer::locked) setAvailable(false);
        if (answer == Answer::done) {
            mKeys.emplace(key, true);  // unless it has been removed meanwhile
            storeKeys();
            onOpen();
        }
        tell(done, answer == Answer::done);
    });
}

void QtSecretStore::remove(std::string key, Done done) {
    if (!mHasOldKeys && !mKeys.contains(key)) return tellLater(std::move(done), true);
    if (contains(key)) {
        mKeys[key] = false;
        storeKeys();
    }
    mKeyRing->remove(entryName(key), [this, key, done = std::move(done)](Answer answer) {
        if (isOpen(answer) && !contains(key) && !mHasOldKeys) {
            mKeys.erase(key);
            storeKeys();
        }
        tell(done, isOpen(answer));
    });
}

void QtSecretStore::removeAll(std::string prefix, std::string suffix, Done done) {
    std::vector<std::string> keys;
    for (const auto& [key, isSaved] : mKeys)
        if (key.starts_with(prefix) && key.ends_with(suffix)) keys.push_back(key);
    if (keys.empty()) return tellLater(std::move(done), true);

    struct Progress {
        std::size_t left;
        bool good = true;
    };
    const auto progress = std::make_shared<Progress>(Progress{keys.size()});
    for (const auto& key : keys) {
        remove(key, [progress, done](bool removed) {
            progress->good &= removed;
            if (--progress->left == 0 && done) done(progress->good);
        });
    }
}

void QtSecretStore::checkReadable(Done done) {
    if (!mAvailable) return tellLater(std::move(done), true);
    mKeyRing->read(oldKeysEntry, [this, done = std::move(done)](Answer answer, const std::string&) {
        tell(done, answer != Answer::failed);
    });
}

void QtSecretStore::tell(const Done& done, bool result) {
    if (done) guarded(mLoop, [&] { done(result); });
}

void QtSecretStore::tellLater(Done done, bool result) {
    if (done) mLoop.defer([done = std::move(done), result] { done(result); });
}

}  // namespace qt
