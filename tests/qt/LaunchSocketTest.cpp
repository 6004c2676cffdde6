#include <string>
#include <vector>

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QFile>
#include <QTemporaryDir>

#include "qt/LaunchSocket.h"

namespace qt {
namespace {

class LaunchSocketTest : public testing::Test {
protected:
    bool listenWith(LaunchSocket& socket) {
        return socket.listen(path, [this](const std::string& url) { received.push_back(url); });
    }
    void waitForUrl() {
        for (QDeadlineTimer deadline(5000); received.empty() && !deadline.hasExpired();)
            QCoreApplication::processEvents();
    }

    QTemporaryDir folder;
    const QString path = folder.filePath("launch");
    std::vector<std::string> received;
};

TEST_F(LaunchSocketTest, TheFirstClientGetsTheUrlOverASocketThatIsClosedToOthers) {
    EXPECT_FALSE(LaunchSocket::handOver(path, "x:?action=open"));
    LaunchSocket first, second;
    ASSERT_TRUE(listenWith(first));
    EXPECT_FALSE(second.listen(path, [](auto&) { FAIL(); }));
    EXPECT_FALSE(QFile::permissions(path) &
                 (QFile::ReadGroup | QFile::WriteGroup | QFile::ReadOther | QFile::WriteOther));

    LaunchSocket::handOver(path, std::string(LaunchSocket::longestUrl + 10, 'x'));
    ASSERT_TRUE(LaunchSocket::handOver(path, "x:?action=open"));
    waitForUrl();
    EXPECT_EQ(received, std::vector<std::string>{"x:?action=open"});
}

TEST_F(LaunchSocketTest, WhatACrashedClientLeftBehindIsReplaced) {
    ASSERT_TRUE(QFile(path).open(QFile::WriteOnly));
    LaunchSocket socket;
    ASSERT_TRUE(listenWith(socket));
    EXPECT_TRUE(LaunchSocket::handOver(path, "x:?action=open"));
}

}  // namespace
}  // namespace qt
