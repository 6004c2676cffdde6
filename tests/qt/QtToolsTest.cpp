#include "qt/QtTools.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QTemporaryDir>

namespace {

TEST(QtTools, SavesSharedFilesWithoutReplacingAny) {
    const QTemporaryDir home;
    qt::QtTools tools(home.filePath("Downloads"));
    const std::string bytes("%PDF\0\xff", 6);
    for (const char* name : {"Downloads/report.pdf", "Downloads/report (2).pdf"}) {
        EXPECT_EQ(tools.call("shareData", {bytes, "application/pdf", "report.pdf"}).toText(),
                  home.filePath(name).toStdString());
        QFile file(home.filePath(name));
        ASSERT_TRUE(file.open(QFile::ReadOnly));
        EXPECT_EQ(file.readAll().toStdString(), bytes);
    }
    qt::QtTools blocked(home.filePath("Downloads/report.pdf"));
    EXPECT_TRUE(blocked.call("shareData", {bytes, "application/pdf", "report.pdf"}) == base::Value(false));
}

}  // namespace
