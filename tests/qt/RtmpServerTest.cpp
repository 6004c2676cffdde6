// Our RTMP client against a server that others wrote.
#include <gtest/gtest.h>

#include <QFileInfo>
#include <QProcess>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>

#include "Waiting.h"
#include "net/rtmp/Connection.h"
#include "qt/QtLoop.h"
#include "qt/QtSockets.h"

namespace {

using namespace std::chrono_literals;

class RtmpServer {
public:
    RtmpServer() : mPort(freePort()) {
        QFile configuration(mFolder.filePath("nginx.conf"));
        EXPECT_TRUE(configuration.open(QFile::WriteOnly));
        configuration.write("load_module " + root().toLocal8Bit() +
                            QByteArray("/usr/lib/nginx/modules/ngx_rtmp_module.so;\n"
                                       "daemon off; master_process off; pid nginx.pid; error_log stderr;\n"
                                       "events {}\n"
                                       "rtmp { access_log off; server { listen 127.0.0.1:") +
                            QByteArray::number(mPort) + "; application live { live on; } } }");
        configuration.close();
        mProcess.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        mProcess.start(root() + "/usr/sbin/nginx",
                       {"-p", mFolder.path(), "-c", configuration.fileName(), "-e", "stderr"});
    }
    ~RtmpServer() {
        mProcess.terminate();
        mProcess.waitForFinished();
    }

    bool listens() {
        return happens([this] {
            QTcpSocket socket;
            socket.connectToHost(QHostAddress::LocalHost, mPort);
            return socket.waitForConnected(100);
        });
    }
    std::string url(const std::string& application) const {
        return "rtmp://127.0.0.1:" + std::to_string(mPort) + "/" + application;
    }

private:
    // Where script/test has unpacked nginx, or the machine's own.
    static QString root() {
        const QFileInfo unpacked("build/nginx");
        return unpacked.exists() ? unpacked.absoluteFilePath() : QString();
    }
    static std::uint16_t freePort() {
        QTcpServer server;
        server.listen(QHostAddress::LocalHost);
        return server.serverPort();
    }

    QTemporaryDir mFolder;
    const std::uint16_t mPort;
    QProcess mProcess;
};

TEST(RtmpServerTest, TakesOurHandshakeAndCalls) {
    RtmpServer server;
    ASSERT_TRUE(server.listens()) << "is nginx with its RTMP module installed?";
    qt::QtLoop loop;
    qt::QtSockets sockets(loop);
    for (const auto encoding : {net::rtmp::ObjectEncoding::amf0, net::rtmp::ObjectEncoding::amf3}) {
        std::string heard;
        net::rtmp::Connection::Events events;
        events.status = [&](const net::rtmp::Status& status) { heard += status.code + "\n"; };
        net::rtmp::Connection connection(loop, sockets, encoding, std::move(events));
        ASSERT_TRUE(connection.connect(server.url("live"), {"session"}).ok());
        EXPECT_TRUE(happens([&] { return !heard.empty(); }));
        EXPECT_EQ(heard, "NetConnection.Connect.Success\n");

        std::string played;
        net::rtmp::Stream::Events streamEvents;
        streamEvents.status = [&](const net::rtmp::Status& status) { played += status.code + "\n"; };
        const auto stream = connection.openStream(std::move(streamEvents), 5s);
        stream->play("prices");
        EXPECT_TRUE(happens([&] { return !played.empty(); }));
        EXPECT_EQ(played, "NetStream.Play.Start\n");
        EXPECT_TRUE(connection.connected());
    }
}

}  // namespace
