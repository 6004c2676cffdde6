#include <string>
#include <vector>

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QLocalServer>
#include <QLocalSocket>
#include <QTemporaryDir>
#include <QThread>
#include <atomic>
#include <memory>

#include "qt/LaunchSocket.h"

namespace qt {
namespace {

class LaunchSocketTest : public testing::Test {
protected:
    void receiveWith(LaunchSocket& socket) {
        socket.receive([this](const Launch& launch) { received.push_back(launch.url + '|' + launch.startToken); });
    }
    void waitForLaunches(std::size_t count) {
        for (QDeadlineTimer deadline(5000); received.size() < count && !deadline.hasExpired();)
            QCoreApplication::processEvents();
    }
    bool startAgain(const std::string& url, const std::string& startToken) {
        return LaunchSocket().open(path, {url, startToken});
    }

    QTemporaryDir folder;
    const QString path = folder.filePath("launch");
    std::vector<std::string> received;
};

TEST_F(LaunchSocketTest, ASecondStartHandsItselfToTheFirstClientOverASocketThatIsClosedToOthers) {
    LaunchSocket first;
    ASSERT_TRUE(first.open(path, {"x:?action=login", "1"}));
    EXPECT_FALSE(QFile::permissions(path) &
                 (QFile::ReadGroup | QFile::WriteGroup | QFile::ReadOther | QFile::WriteOther));
    EXPECT_FALSE(startAgain("x:?action=open", "2"));
    QCoreApplication::processEvents();  // the first client is still preparing its window
    receiveWith(first);
    EXPECT_FALSE(startAgain(std::string(LaunchSocket::longestUrl + 10, 'x'), "3"));
    EXPECT_FALSE(startAgain(std::string(3 * LaunchSocket::longestUrl, 'x'), "4"));
    EXPECT_FALSE(startAgain("x:\ty\nz", ""));
    EXPECT_FALSE(startAgain("", "a b"));
    waitForLaunches(3);
    EXPECT_EQ(received, (std::vector<std::string>{"x:?action=open|2", "x:\ty|", "|a b"}));
}

TEST_F(LaunchSocketTest, ClientsOfAnOlderVersionSendAndReceiveOneLine) {
    LaunchSocket first;
    ASSERT_TRUE(first.open(path, {}));
    receiveWith(first);
    {
        QLocalSocket older;
        older.connectToServer(path);
        older.write("x:?action=open\n");
        EXPECT_TRUE(older.waitForBytesWritten());
    }
    waitForLaunches(1);
    EXPECT_EQ(received, std::vector<std::string>{"x:?action=open|"});

    QLocalServer older;
    const auto olderPath = folder.filePath("older");
    ASSERT_TRUE(older.listen(olderPath));
    EXPECT_FALSE(LaunchSocket().open(olderPath, {"x:?action=login", "1"}));
    ASSERT_TRUE(older.waitForNewConnection(5000));
    auto* sender = older.nextPendingConnection();
    while (!sender->canReadLine() && sender->waitForReadyRead(5000)) continue;
    EXPECT_EQ(sender->readLine(), "x:?action=login\n");
}

TEST_F(LaunchSocketTest, WhatACrashedClientLeftBehindIsReplaced) {
    ASSERT_TRUE(QFile(path).open(QFile::WriteOnly));
    LaunchSocket first;
    ASSERT_TRUE(first.open(path, {}));
    EXPECT_FALSE(LaunchSocket().open(path, {}));
}

TEST_F(LaunchSocketTest, OfClientsThatStartAtOnceOnlyOneRuns) {
    std::atomic<int> running = 0, started = 0;
    std::vector<std::unique_ptr<QThread>> starts;
    for (int i = 0; i < 8; ++i) {
        starts.emplace_back(QThread::create([&] {
            LaunchSocket socket;
            running += socket.open(path, {});
            ++started;
            while (started < 8) QThread::yieldCurrentThread();
        }));
        starts.back()->start();
    }
    for (const auto& each : starts) each->wait();
    EXPECT_EQ(running, 1);
}

TEST_F(LaunchSocketTest, EachProfileFolderHasItsOwnClient) {
    const auto one = folder.filePath("one"), other = folder.filePath("other"), link = folder.filePath("link");
    const auto path = LaunchSocket::pathFor(one);
    QFile::link(one, link);
    EXPECT_EQ(LaunchSocket::pathFor(link), path);
    EXPECT_NE(LaunchSocket::pathFor(other), path);
}

}  // namespace
}  // namespace qt
