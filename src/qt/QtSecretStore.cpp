#include "qt/QtSecretStore.h"

#include <qt6keychain/keychain.h>

#include <QCoreApplication>
#include <QJsonArray>
#include <QJsonDocument>
#include <QTimer>
#include <memory>
#include <utility>

#include "qt/Guarded.h"

namespace qt {

namespace {

constexpr auto keysEntry = "keys";
// Milliseconds. The first page is painted before the key ring's libraries are loaded.
constexpr int searchDelay = 100, longestSearch = 2000;

// With a prefix, so that no key of the client can be the list of keys.
QString entryName(const std::string& key) { return QString::fromStdString("secret:" + key); }

}  // namespace

struct QtSecretStore::PendingRead final : base::Subscription::Link {
    explicit PendingRead(Read answer) : answer(std::move(answer)) {}
    void end() noexcept override { answer = nullptr; }

    Read answer;
};

QtSecretStore::QtSecretStore(base::Loop& loop, QString service) : mLoop(loop), mService(std::move(service)) {
    QTimer::singleShot(searchDelay, this, [this] {
        connect(readKeys(), &QKeychain::Job::finished, this, &QtSecretStore::becomeKnown);
    });
    QTimer::singleShot(longestSearch, this, [this] {
        if (!mIsKnown) becomeKnown();
    });
}

void QtSecretStore::becomeKnown() {
    mIsKnown = true;
    for (const auto& call : std::exchange(mWaiting, {})) call();
    guarded(mLoop, [this] { dispatch(base::Event(base::secretStoreChange)); });
}

// Keeps the call for later while the key ring is unknown.
bool QtSecretStore::waits(std::function<void()> call) {
    if (!mIsKnown) mWaiting.push_back(std::move(call));
    return !mIsKnown;
}

// Jobs belong to the application: the library still uses one whose store has been destroyed.
QKeychain::Job* QtSecretStore::readKeys() {
    auto* job = new QKeychain::ReadPasswordJob(mService, QCoreApplication::instance());
    job->setKey(keysEntry);
    connect(job, &QKeychain::Job::finished, this, [this, job] {
        mKeysRead = job->error() == QKeychain::NoError;
        mAvailable = mKeysRead || job->error() == QKeychain::EntryNotFound;
        for (const auto& key : QJsonDocument::fromJson(job->binaryData()).array()) {
            mKeys.insert(key.toString().toStdString());
        }
    });
    job->start();
    return job;
}

void QtSecretStore::writeKeys() {
    QJsonArray keys;
    for (const auto& key : mKeys) keys.append(QString::fromStdString(key));
    writeEntry(keysEntry, QJsonDocument(keys).toJson(QJsonDocument::Compact), {});
}

base::Subscription QtSecretStore::read(std::string key, Read answer) {
    auto pending = std::make_shared<PendingRead>(std::move(answer));
    readEntry(key, pending);
    return base::Subscription(std::move(pending));
}

void QtSecretStore::readEntry(const std::string& key, const std::weak_ptr<PendingRead>& pending) {
    if (waits([=, this] { readEntry(key, pending); })) return;
    const auto finish = [this, weak = pending](std::optional<std::string> secret) {
        const auto self = weak.lock();
        if (auto call = self ? std::exchange(self->answer, nullptr) : nullptr) {
            guarded(mLoop, [&] { call(std::move(secret)); });
        }
    };
    if (mAvailable && mKeys.contains(key)) {
        auto* job = new QKeychain::ReadPasswordJob(mService, QCoreApplication::instance());
        job->setKey(entryName(key));
        connect(job, &QKeychain::Job::finished, this, [job, finish] {
            finish(job->error() ? std::nullopt : std::optional(job->binaryData().toStdString()));
        });
        job->start();
    } else {
        mLoop.defer([finish] { finish(std::nullopt); });
    }
}

void QtSecretStore::write(std::string key, std::string secret, Done done) {
    if (waits([=, this] { write(key, secret, done); })) return;
    if (!mAvailable) return tellLater(std::move(done), false);
    writeEntry(entryName(key), QByteArray::fromStdString(secret),
               [this, key, done = std::move(done)](bool written) {
                   if (written) addKey(key);
                   if (done) done(written);
               });
}

// The key ring is unlocked now, and may show keys that it hid at the start.
void QtSecretStore::addKey(const std::string& key) {
    if (!mKeys.insert(key).second) return;
    if (mKeysRead) return writeKeys();
    connect(readKeys(), &QKeychain::Job::finished, this, [this] {
        mKeysRead = true;
        writeKeys();
    });
}

void QtSecretStore::remove(std::string key, Done done) {
    if (waits([=, this] { remove(key, done); })) return;
    if (!mAvailable) return tellLater(std::move(done), false);
    if (mKeys.erase(key) == 0) return tellLater(std::move(done), true);
    removeEntry(key, std::move(done));
    writeKeys();
}

void QtSecretStore::removeAll(std::string prefix, std::string suffix, Done done) {
    if (waits([=, this] { removeAll(prefix, suffix, done); })) return;
    std::vector<std::string> keys;
    for (const auto& key : mKeys)
        if (key.starts_with(prefix) && key.ends_with(suffix)) keys.push_back(key);
    if (!mAvailable || keys.empty()) return tellLater(std::move(done), mAvailable);

    struct Progress {
        std::size_t left;
        bool good = true;
    };
    const auto progress = std::make_shared<Progress>(Progress{keys.size()});
    for (const auto& key : keys) {
        removeEntry(key, [this, progress, done](bool removed) {
            progress->good &= removed;
            if (--progress->left == 0) tell(done, progress->good);
        });
        mKeys.erase(key);
    }
    writeKeys();
}

void QtSecretStore::checkReadable(Done done) {
    if (waits([=, this] { checkReadable(done); })) return;
    if (!mAvailable) return tellLater(std::move(done), true);
    auto* job = new QKeychain::ReadPasswordJob(mService, QCoreApplication::instance());
    job->setKey(keysEntry);
    connect(job, &QKeychain::Job::finished, this,
            [this, job, done = std::move(done)] { tell(done, job->error() != QKeychain::OtherError); });
    job->start();
}

void QtSecretStore::writeEntry(const QString& name, const QByteArray& content, Done done) {
    auto* job = new QKeychain::WritePasswordJob(mService, QCoreApplication::instance());
    job->setKey(name);
    job->setBinaryData(content);
    connect(job, &QKeychain::Job::finished, this, [this, job, done = std::move(done)] {
        if (job->error() == QKeychain::AccessDenied || job->error() == QKeychain::AccessDeniedByUser)
            mAvailable = false;
        tell(done, !job->error());
    });
    job->start();
}

void QtSecretStore::removeEntry(const std::string& key, Done done) {
    auto* job = new QKeychain::DeletePasswordJob(mService, QCoreApplication::instance());
    job->setKey(entryName(key));
    connect(job, &QKeychain::Job::finished, this, [this, job, done = std::move(done)] {
        tell(done, !job->error() || job->error() == QKeychain::EntryNotFound);
    });
    job->start();
}

void QtSecretStore::tell(const Done& done, bool result) {
    if (done) guarded(mLoop, [&] { done(result); });
}

void QtSecretStore::tellLater(Done done, bool result) {
    if (done) mLoop.defer([done = std::move(done), result] { done(result); });
}

}  // namespace qt
