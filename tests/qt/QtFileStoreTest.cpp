#include "qt/QtFileStore.h"

#include <gmock/gmock.h>
#include <sys/resource.h>

#include <QDir>
#include <QFile>
#include <QTemporaryDir>
#include <csignal>

#include "qt/QtResources.h"

namespace {

using base::Folder;
using testing::ElementsAre;

// While it exists, no file of this process grows beyond the limit: writing more fails as on a full disk.
class FullDisk {
public:
    explicit FullDisk(rlim_t limit) : mSignal(std::signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &mBefore);
        const rlimit full{limit, mBefore.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &mBefore);
        std::signal(SIGXFSZ, mSignal);
    }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit mBefore{};
    void (*mSignal)(int);
};

class QtFileStoreTest : public testing::Test {
protected:
    QTemporaryDir place;
    qt::QtFileStore files{place.filePath("storage"), place.filePath("cache")};
};

TEST_F(QtFileStoreTest, KeepsFilesByName) {
    const std::string content("\0\xff\r\n", 4);
    EXPECT_TRUE(files.write(Folder::storage, "charts/b", "old"));
    EXPECT_TRUE(files.write(Folder::storage, "charts/b", content));
    EXPECT_TRUE(files.write(Folder::storage, "charts/a.txt", ""));
    EXPECT_TRUE(files.write(Folder::storage, "charts/deeper/c", ""));
    EXPECT_EQ(files.read(Folder::storage, "charts/b"), content);
    EXPECT_EQ(files.read(Folder::cache, "charts/b"), std::nullopt);
    EXPECT_EQ(files.read(Folder::storage, "charts"), std::nullopt);
    EXPECT_THAT(files.list(Folder::storage, "charts"), ElementsAre("a.txt", "b"));
    EXPECT_TRUE(files.modified(Folder::storage, "charts/b"));

    EXPECT_TRUE(files.rename(Folder::storage, "charts/b", "charts/a.txt"));
    EXPECT_FALSE(files.rename(Folder::storage, "charts/b", "charts/a.txt"));
    EXPECT_EQ(files.read(Folder::storage, "charts/a.txt"), content);
    EXPECT_TRUE(files.remove(Folder::storage, "charts/a.txt"));
    EXPECT_THAT(files.list(Folder::storage, "charts"), ElementsAre());
}

TEST_F(QtFileStoreTest, NeverLeavesItsFolders) {
    QFile outside(place.filePath("secret"));
    ASSERT_TRUE(outside.open(QFile::WriteOnly));
    for (const std::string name :
         {"../secret", "a/../../secret", "/etc/passwd", "", ".unfinished/x", "a//b", "..", "c:\\x"}) {
        EXPECT_FALSE(files.write(Folder::storage, name, "x")) << name;
        EXPECT_EQ(files.read(Folder::storage, name), std::nullopt) << name;
        EXPECT_FALSE(files.remove(Folder::storage, name)) << name;
    }
    EXPECT_TRUE(outside.exists());
}

TEST_F(QtFileStoreTest, KeepsTheOldFileOnAFullDisk) {
    EXPECT_TRUE(files.write(Folder::storage, "profile", "old"));
    const auto writeOnFullDisk = [this](std::size_t size, rlim_t room) {
        const FullDisk disk(room);
        return files.write(Folder::storage, "profile", std::string(size, 'n'));
    };
    for (const std::size_t size : {1, 6000, 100'000}) {
        for (const rlim_t room : {rlim_t{0}, rlim_t{size - 1}}) {
            EXPECT_FALSE(writeOnFullDisk(size, room)) << size << " bytes with room for " << room;
            EXPECT_TRUE(files.read(Folder::storage, "profile") == "old");
        }
    }
    EXPECT_TRUE(QDir(place.filePath("storage/.unfinished")).isEmpty());  // so that the disk has room again
    EXPECT_TRUE(files.write(Folder::storage, "profile", "new"));
    EXPECT_EQ(files.read(Folder::storage, "profile"), "new");
}

TEST_F(QtFileStoreTest, KeepsTheOldFileWhenNoneCanBeCreated) {
    EXPECT_TRUE(files.write(Folder::storage, "profile", "old"));
    QDir(place.filePath("storage/.unfinished")).removeRecursively();
    EXPECT_FALSE(files.write(Folder::storage, "profile", "new"));
    EXPECT_EQ(files.read(Folder::storage, "profile"), "old");
    EXPECT_THAT(files.list(Folder::storage, ""), ElementsAre("profile"));
}

TEST_F(QtFileStoreTest, ReadsResourcesAtAnyDepth) {
    for (const auto name : {"texts/en/b", "texts/a", "other"}) EXPECT_TRUE(files.write(Folder::cache, name, name));
    const qt::QtResources resources(place.filePath("cache"));
    EXPECT_THAT(resources.list("texts"), ElementsAre("texts/a", "texts/en/b"));
    EXPECT_EQ(resources.read("texts/en/b"), "texts/en/b");
    EXPECT_EQ(resources.read("texts"), std::nullopt);
    EXPECT_EQ(resources.read("../secret"), std::nullopt);
    const qt::QtResources relative(QDir::current().relativeFilePath(place.filePath("cache")));
    EXPECT_THAT(relative.list("texts"), ElementsAre("texts/a", "texts/en/b"));
}

}  // namespace
