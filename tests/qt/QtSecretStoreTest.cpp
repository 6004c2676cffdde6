#include "qt/QtSecretStore.h"

#include <gtest/gtest.h>

#include "Waiting.h"
#include "base/Subscriptions.h"
#include "base/fakes/MemoryFileStore.h"
#include "base/fakes/SimulatedLoop.h"
#include "qt/DesktopKeyRing.h"
#include "qt/QtLoop.h"

namespace {

using namespace std::chrono_literals;
using Answer = qt::KeyRing::Answer;

// A desktop's key ring, and what its owner sees of it.
struct Desktop {
    enum { without, open, locked, failing } keyRing = open;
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
    void read(const std::string& name, Read answer) override {
        // Nobody is asked to unlock it for what it doesn't have.
        if (mDesktop.keyRing == Desktop::locked && !mDesktop.secrets.contains(name))
            return mLoop.defer([answer] { answer(Answer::refused, {}); });
        call([this, name, answer](Answer open) {
            const bool found = open == Answer::done && mDesktop.secrets.contains(name);
            answer(found || open != Answer::done ? open : Answer::missing, found ? mDesktop.secrets[name] : "");
        });
    }
    void write(const std::string& name, const std::string& secret, Done done) override {
        call([=, this](Answer open) {
            if (open == Answer::done) mDesktop.secrets[name] = secret;
            done(open == Answer::done);
        });
    }

private:
    void call(std::function<void(Answer)> answer) {
        ++mDesktop.calls;
        const auto finish = [this, answer = std::move(answer)] {
            answer(mDesktop.keyRing == Desktop::open ? Answer::done : Answer::refused);
        };
        if (mDesktop.keyRing == Desktop::locked)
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

    base::SimulatedLoop loop;
    base::MemoryFileStore files;
    Desktop desktop;
    std::unique_ptr<qt::QtSecretStore> store;

private:
    base::Subscriptions mReading;
};

TEST_F(QtSecretStore, AsksNobodyWhileNothingIsSaved) {
    for (const auto keyRing : {Desktop::without, Desktop::open, Desktop::locked}) {
        desktop.keyRing = keyRing;
        start();
        EXPECT_EQ(store->available(), keyRing != Desktop::without);
        EXPECT_EQ(*read("user"), "nothing");
        store->remove("user");
        store->removeAll("", "");
        EXPECT_EQ(desktop.calls, 0);
    }
}

TEST_F(QtSecretStore, AsksTheOwnerOnceAndReadsWhenHeUnlocksTheKeyRing) {
    start();
    write("user", "password");
    write("other", "word");
    EXPECT_EQ(desktop.secrets.size(), 1u);
    for (const auto& [name, file] : files.files)
        EXPECT_EQ(file.content.find("word"), std::string::npos) << name.second;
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

// Whatever is wrong with the key ring when something is to be saved, what was saved before stays.
TEST_F(QtSecretStore, LosesNothingWhenItCannotSave) {
    start();
    write("user", "password");
    for (const auto keyRing : {Desktop::without, Desktop::locked, Desktop::failing}) {
        desktop.keyRing = keyRing;
        start();
        write("other", "word");
        if (!desktop.questions.empty()) desktop.refuse();
        EXPECT_FALSE(store->available());
        EXPECT_FALSE(store->contains("other"));
        desktop.keyRing = Desktop::open;
        start();
        EXPECT_EQ(*read("user"), "password");
    }
}

TEST_F(QtSecretStore, RemovesAtOnceWhateverTheKeyRingDoes) {
    start();
    write("user", "old");
    desktop.keyRing = Desktop::locked;
    start();
    const auto reading = read("user");
    store->write("user", "new");
    store->remove("user");
    desktop.unlock();
    loop.advance(1s);
    EXPECT_EQ(*reading, "nothing");
    start();
    EXPECT_FALSE(store->contains("user"));

    write("user", "password");
    files.full = true;
    store->remove("user");
    loop.advance(1s);
    files.full = false;
    loop.advance(60s);
    start();
    EXPECT_FALSE(store->contains("user"));
}

TEST_F(QtSecretStore, SavesAlsoWhereTheKeyIsLostAndReadsAllOnceItIsFoundAgain) {
    for (const bool isDamaged : {false, true}) {
        start();
        write("user", "password");
        const auto before = desktop.secrets;
        for (auto& [name, key] : desktop.secrets) key = "damaged";
        if (!isDamaged) desktop.secrets.clear();
        start();
        EXPECT_EQ(*read("user"), "nothing");
        write("other", "word");
        start();
        EXPECT_EQ(*read("other"), "word");
        for (const auto& [name, key] : before) desktop.secrets[name] = key;
        start();
        EXPECT_EQ(*read("user") + *read("other"), "passwordword");
        store->removeAll("", "");
    }
    start();
    write("user", "password");
    desktop.secrets.clear();
    desktop.keyRing = Desktop::locked;
    start();
    write("other", "word");
    ASSERT_EQ(desktop.questions.size(), 1u);
    desktop.unlock();
    EXPECT_EQ(*read("other"), "word");
}

TEST(DesktopKeyRing, SaysSoWhereThereIsNone) {
    qt::DesktopKeyRing keyRing("trading client test");
    EXPECT_FALSE(keyRing.find());
    std::string answers;
    keyRing.write("user", "password", [&](bool written) { answers += written ? "written " : "refused "; });
    keyRing.read("user", [&](Answer answer, auto) { answers += answer == Answer::refused ? "refused " : "? "; });
    EXPECT_EQ(answers, "");
    EXPECT_TRUE(happens([&] { return answers == "refused refused "; })) << answers;
}

}  // namespace
