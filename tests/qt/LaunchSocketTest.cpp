#include <string>
#include <vector>

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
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
        socket.receive([this](const std::string& url) { received.push_back(url); });
    }
    void waitForUrls(std::size_t count) {
        for (QDeadlineTimer deadline(5000); received.size() < count && !deadline.hasExpired();)
            QCoreApplication::processEvents();
    }

    QTemporaryDir folder;
    const QString path = folder.filePath("launch");
    std::vector<std::string> received;
};

TEST_F(LaunchSocketTest, ASecondStartHandsItsUrlToTheFirstClientOverASocketThatIsClosedToOthers) {
    LaunchSocket first;
    ASSERT_TRUE(first.open(path, "x:?action=login"));
    EXPECT_FALSE(QFile::permissions(path) &
                 (QFile::ReadGroup | QFile::WriteGroup | QFile::ReadOther | QFile::WriteOther));
    const auto startAgain = [this](const std::string& url) { return LaunchSocket().open(path, url); };
    EXPECT_FALSE(startAgain("x:?action=open"));
    QCoreApplication::processEvents();  // the first client is still preparing its window
    receiveWith(first);
    EXPECT_FALSE(startAgain(std::string(LaunchSocket::longestUrl + 10, 'x')));
    EXPECT_FALSE(startAgain(""));
    waitForUrls(2);
    EXPECT_EQ(received, (std::vector<std::string>{"x:?action=open", ""}));
}

TEST_F(LaunchSocketTest, WhatACrashedClientLeftBehindIsReplaced) {
    ASSERT_TRUE(QFile(path).open(QFile::WriteOnly));
    LaunchSocket first;
    ASSERT_TRUE(first.open(path, ""));
    EXPECT_FALSE(LaunchSocket().open(path, ""));
}

TEST_F(LaunchSocketTest, OfClientsThatStartAtOnceOnlyOneRuns) {
    std::atomic<int> running = 0, started = 0;
    std::vector<std::unique_ptr<QThread>> starts;
    for (int i = 0; i < 8; ++i) {
        starts.emplace_back(QThread::create([&] {
            LaunchSocket socket;
            running += socket.open(path, "");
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
