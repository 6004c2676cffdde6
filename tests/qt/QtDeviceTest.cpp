#include "qt/QtDevice.h"

#include <gmock/gmock.h>

#include <QDesktopServices>
#include <QFile>
#include <QTemporaryDir>
#include <QUrl>

#include "Waiting.h"
#include "qt/QtLinks.h"
#include "qt/QtLoop.h"

namespace {

TEST(QtDevice, DescribesItself) {
    const qt::QtDevice device(320);
    EXPECT_THAT(device.system(), testing::MatchesRegex("[A-Z][a-z]+ [0-9]+\\.[0-9]+"));
    EXPECT_THAT(device.language(), testing::MatchesRegex("[a-z]+_[A-Z]+"));
}

class OpenedLinks : public QObject {
    Q_OBJECT
public slots:
    void open(const QUrl& url) { links.push_back(url.toEncoded().toStdString()); }

public:
    std::vector<std::string> links;
};

// All links end in `opened`. What the desktop knows about their programs is said by `setDesktop`.
class QtLinks : public testing::Test {
protected:
    QtLinks() {
        for (auto scheme : schemes) QDesktopServices::setUrlHandler(scheme, &opened, "open");
        qputenv("PATH", mPrograms.path().toUtf8() + ':' + mPath);
        setDesktop("echo program.desktop");
    }
    ~QtLinks() override {
        qputenv("PATH", mPath);
        for (auto scheme : schemes) QDesktopServices::unsetUrlHandler(scheme);
    }

    void setDesktop(const char* answer) {
        QFile query(mPrograms.filePath("xdg-mime"));
        ASSERT_TRUE(query.open(QIODevice::WriteOnly));
        query.write("#!/bin/sh\n");
        query.write(answer);
        query.setPermissions(QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    }

    OpenedLinks opened;
    qt::QtLinks links;

private:
    static constexpr auto schemes = {"https", "mailto", "tel", "market", "file", "javascript"};

    const QTemporaryDir mPrograms;
    const QByteArray mPath = qgetenv("PATH");
};

TEST_F(QtLinks, OpensOnlyWhatIsMeantForOthers) {
    const std::string mail = "mailto:a@b.example?subject=x%26y%0D%0Az";
    EXPECT_TRUE(links.open("https://example.com/?a=%2B"));
    EXPECT_TRUE(links.open(mail));
    EXPECT_TRUE(links.open("tel:+123"));
    for (auto url : {"file:///etc/passwd", "javascript:alert(1)", "/bin/sh", "", "HTTPS"})
        EXPECT_FALSE(links.open(url));
    EXPECT_THAT(opened.links, testing::ElementsAre("https://example.com/?a=%2B", mail, "tel:+123"));
}

TEST_F(QtLinks, SaysSoWhereNoProgramHandlesThem) {
    setDesktop("exit 0");
    EXPECT_FALSE(links.open("mailto:a@b.example"));
    EXPECT_TRUE(links.open("https://example.com"));
    EXPECT_EQ(opened.links.size(), 1);
}

TEST(QtDeviceForCrashes, KnowsItsMemoryAndWhereAnExceptionWasThrown) {
    const qt::QtDevice device(320);
    EXPECT_GT(device.privateMemory(), 1u << 20);
    EXPECT_GT(device.usedMemory(), device.privateMemory());
    EXPECT_THROW((void)std::string().at(1), std::out_of_range);
    EXPECT_NE(device.lastThrowTrace().find("libstdc++"), std::string::npos) << device.lastThrowTrace();
}

}  // namespace

#include "QtDeviceTest.moc"
