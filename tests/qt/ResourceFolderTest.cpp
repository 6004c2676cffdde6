#include "qt/ResourceFolder.h"

#include <gmock/gmock.h>

#include <QDir>

namespace {

TEST(ResourceFolder, IsFoundFromTheBuildFolderWhateverTheWorkingDirectory) {
    const auto found = qt::findResourceFolder({}, QDir("build/release/bin").absolutePath());
    ASSERT_TRUE(found);
    EXPECT_EQ(*found, QDir("resources").absolutePath());
}

TEST(ResourceFolder, TheErrorNamesThePlacesThatWereTried) {
    const auto installed = qt::findResourceFolder({}, "/nowhere/bin");
    ASSERT_FALSE(installed);
    EXPECT_THAT(installed.error().text, testing::HasSubstr("/nowhere/lib/trading-client/resources"));
    EXPECT_FALSE(qt::findResourceFolder("docs", QDir("build/release/bin").absolutePath()));
}

}  // namespace
