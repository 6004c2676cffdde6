#include "qt/QtSecretStore.h"

#include <gmock/gmock.h>

#include "Waiting.h"
#include "base/Subscriptions.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "qt/DesktopKeyRing.h"
#include "qt/QtLoop.h"

namespace {

using namespace std::chrono_literals;
using Answer = qt::KeyRing::Answer;
using testing::ElementsAre;

// A desktop's key ring, and what its owner sees of it.
struct Desktop {
    enum { without, open, locked, notCreated } keyRing = open;
    std::map<std::string, std::string> secrets;
    int calls = 0;
    std::vector<std::function<void()>> questions;  // to unlock the key ring
    std::function<void()> onUnlocked;

    void refuse() {
        const auto question = questions.front();
        questions.erase(questions.begin());
        question();
    }
    void unlock() {  // in any program
        keyRing = open;
        onUnlocked();
        while (!questions.empty()) refuse();
    }
};

class DesktopsKeyRing final : public qt::KeyRing {
public:
    DesktopsKeyRing(base::Loop& loop, Desktop& desktop) : mLoop(loop), mDesktop(desktop) {
        desktop.questions.clear();
        desktop.calls = 0;
        desktop.onUnlocked = [this] { onUnlocked(); };
    }

    bool find() override { return mDesktop.keyRing != Desktop::without; }
    bool isCreated() const override { return mDesktop.keyRing != Desktop::notCreated; }
    void read(const std::string& name, Read answer) override {
        call(mDesktop.secrets.contains(name), [this, name, answer](Answer open) {
            const bool found = open == Answer::done && mDesktop.secrets.contains(name);
            answer(found || open != Answer::done ? open : Answer::missing, found ? mDesktop.secrets[name] : "");
        });
    }
    void write(const std::string& name, const std::string& secret, Done done) override {
        call(true, [=, this](Answer open) {
            if (open == Answer::done) mDesktop.secrets[name] = secret;
            done(open);
        });
    }
    void remove(const std::string& name, Done done) override {
        call(false, [=, this](Answer open) {
            if (open == Answer::done) mDesktop.secrets.erase(name);
            done(open);
        });
    }

private:
    void call(bool needsOwner, std::function<void(Answer)> answer) {
        ++mDesktop.calls;
        const auto finish = [this, answer = std::move(answer)] {
            answer(mDesktop.keyRing == Desktop::open     ? Answer::done
                   : mDesktop.keyRing == Desktop::locked ? Answer::locked
                                                         : Answer::failed);
        };
        if (needsOwner && mDesktop.keyRing == Desktop::locked)
            mDesktop.questions.push_back(finish);
        else
            mLoop.defer(finish);
    }

    base::Loop& mLoop;
    Desktop& mDesktop;
};

class QtSecretStore : public testing::Test {
protected:
    void start() {
        store.reset();
        store = std::make_unique<qt::QtSecretStore>(loop, files, std::make_unique<DesktopsKeyRing>(loop, desktop));
        loop.advance(1s);
    }
    // "..." until the store answers.
    std::shared_ptr<std::string> read(const std::string& key) {
        const auto result = std::make_shared<std::string>("...");
        mReading += store->read(key, [result](auto secret) { *result = secret.value_or("nothing"); });
        EXPECT_EQ(*result, "...");
        loop.advance(1s);
        return result;
    }
    void write(const std::string& key, const std::string& secret) {
        store->write(key, secret);
        loop.advance(1s);
    }
    void remove(const std::string& key) {
        store->remove(key);
        loop.advance(1s);
    }
    void storeProfile() { EXPECT_TRUE(files.write(base::Folder::storage, "AmbrelProfile.store", "")); }
    void startAfterOlderVersion(std::string keys) {
        storeProfile();
        if (!keys.empty()) desktop.secrets = {{"keys", keys}, {"secret:user", "password"}};
        start();
    }

    base::SimulatedLoop loop;
    base::MemoryFileStore files;
    Desktop desktop;
    std::unique_ptr<qt::QtSecretStore> store;

private:
    base::Subscriptions mReading;
};

TEST_F(QtSecretStore, TouchesNoKeyRingInWhichNothingWasSaved) {
    for (const auto keyRing : {Desktop::without, Desktop::open, Desktop::locked, Desktop::notCreated}) {
        desktop.keyRing = keyRing;
        files.files.clear();
        for (int run = 0; run < 2; ++run) {
            start();
            EXPECT_EQ(store->available(), keyRing != Desktop::without);
            EXPECT_EQ(*read("user"), "nothing");
            remove("user");
            store->removeAll("", "");
            EXPECT_EQ(desktop.calls, 0);
            storeProfile();
        }
    }
}

TEST_F(QtSecretStore, AsksTheOwnerOnceAndReadsWhenHeUnlocksTheKeyRing) {
    start();
    write("user", "password");
    write("other", "word");
    desktop.keyRing = Desktop::locked;
    start();
    EXPECT_TRUE(store->available());
    EXPECT_TRUE(store->contains("user"));
    const auto user = read("user"), other = read("other");
    EXPECT_EQ(desktop.questions.size(), 1u);
    desktop.refuse();
    const auto again = read("user");
    EXPECT_TRUE(desktop.questions.empty());
    EXPECT_EQ(*user + *other + *again, ".........");
    desktop.unlock();
    loop.advance(1s);
    EXPECT_EQ(*user + *other + *again, "passwordwordpassword");
}

TEST_F(QtSecretStore, OffersNothingAfterARefusalToSaveUntilTheKeyRingIsUnlocked) {
    desktop.keyRing = Desktop::locked;
    start();
    write("user", "password");
    desktop.refuse();
    EXPECT_FALSE(store->available());
    EXPECT_FALSE(store->contains("user"));
    write("user", "password");
    EXPECT_TRUE(desktop.questions.empty());
    desktop.unlock();
    EXPECT_TRUE(store->available());
    write("user", "password");
    EXPECT_EQ(*read("user"), "password");
}

TEST_F(QtSecretStore, RemovesFromALockedKeyRingLaterUnlessItIsSavedAgain) {
    for (const bool savesAgain : {false, true}) {
        start();
        write("user", "old");
        desktop.keyRing = Desktop::locked;
        remove("user");
        start();
        EXPECT_FALSE(store->contains("user"));
        EXPECT_EQ(*read("user"), "nothing");
        if (savesAgain) write("user", "new");
        desktop.unlock();
        loop.advance(1s);
        EXPECT_EQ(desktop.secrets.size(), savesAgain);
        EXPECT_EQ(*read("user"), savesAgain ? "new" : "nothing");
    }
}

TEST_F(QtSecretStore, FindsWhatAnOlderVersionHasSaved) {
    startAfterOlderVersion(R"(["user"])");
    EXPECT_EQ(*read("user"), "password");
    EXPECT_EQ(*read("other"), "nothing");
    desktop.secrets.erase("keys");
    start();
    EXPECT_EQ(desktop.calls, 0);
    EXPECT_EQ(*read("user"), "password");
}

TEST_F(QtSecretStore, FindsWhatAnOlderVersionHasSavedInALockedKeyRing) {
    desktop.keyRing = Desktop::locked;
    startAfterOlderVersion(R"(["user"])");
    const auto refused = read("user");
    desktop.refuse();
    EXPECT_EQ(*refused, "...");
    start();
    const auto user = read("user");
    EXPECT_EQ(desktop.questions.size(), 1u);
    desktop.unlock();
    loop.advance(1s);
    EXPECT_EQ(*user, "password");
}

TEST_F(QtSecretStore, CreatesNoKeyRingToLookForWhatAnOlderVersionHasSaved) {
    desktop.keyRing = Desktop::notCreated;
    startAfterOlderVersion("");
    EXPECT_EQ(*read("user"), "nothing");
    EXPECT_EQ(desktop.calls, 0);
}

TEST(DesktopKeyRing, SaysSoWhereThereIsNone) {
    qt::DesktopKeyRing keyRing("trading client test");
    EXPECT_FALSE(keyRing.find());
    std::vector<Answer> answers;
    const auto note = [&](Answer answer) { answers.push_back(answer); };
    keyRing.write("user", "password", note);
    keyRing.remove("user", note);
    keyRing.read("user", [&](Answer answer, auto) { note(answer); });
    EXPECT_THAT(answers, ElementsAre());
    EXPECT_TRUE(happens([&] { return answers.size() == 3; }));
    EXPECT_THAT(answers, testing::Each(Answer::failed));
}

}  // namespace
