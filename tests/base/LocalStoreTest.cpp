/*
 * Checks that stored values stay in memory until a flush writes them to a file, and that a later
 * store reads them back in order. An in-memory file store takes the place of the disk, so a test
 * can look at file contents, plant broken files or pretend that the disk is full.
 */
#include "base/LocalStore.h"

#include <gtest/gtest.h>

#include "base/fakes/MemoryFileStore.h"

namespace {

using base::Folder;
using base::Value;

struct LocalStoreTest : testing::Test {
    const std::string& content(const std::string& name) { return files.files.at({Folder::storage, name}).content; }

    base::MemoryFileStore files;
};

TEST_F(LocalStoreTest, KeepsValuesFromRunToRun) {
    const auto map = std::make_shared<base::Map>();
    {
        base::LocalStore store(files);
        const auto values = store.open("Profile");
        EXPECT_EQ(values, store.open("Profile"));
        EXPECT_NE(values, store.open("Other"));
        EXPECT_TRUE(values->set("b", 1.5));
        EXPECT_TRUE(values->set("a", map));
        EXPECT_FALSE(values->set("", 1));
        // The map was stored by reference and is written out only at the flush, so this late entry
        // is saved too.
        map->setValue("later", true);
        EXPECT_TRUE(files.files.empty()) << "nothing is written without a flush";
        EXPECT_TRUE(values->flush().ok());
        // Set after the flush and never flushed again, so it ends with this store.
        values->set("c", "lost");
    }
    base::LocalStore store(files);
    const auto values = store.open("Profile");
    EXPECT_EQ(values->keys(), (std::vector<std::string>{"b", "a"}));
    EXPECT_EQ(values->get("b"), Value(1.5));
    EXPECT_TRUE(values->get("a").object<base::Map>()->getBoolean("later"));
    EXPECT_TRUE(values->get("c").isAbsent());

    values->clear();
    // Clearing removes the file at once, without a flush.
    EXPECT_TRUE(files.files.empty());
    EXPECT_TRUE(values->keys().empty());
}

TEST_F(LocalStoreTest, AFailedFlushLeavesTheFileAsItWas) {
    base::LocalStore store(files);
    const auto values = store.open("Profile");
    values->set("a", 1);
    ASSERT_TRUE(values->flush().ok());
    const auto before = content("Profile.store");
    values->set("a", 2);
    files.full = true;
    EXPECT_FALSE(values->flush().ok());
    files.full = false;
    // A plain Object cannot be written. The flush must fail as a whole and keep the old file; once
    // the row is removed, the same values can be flushed again.
    values->set("row", std::make_shared<base::Object>());
    EXPECT_FALSE(values->flush().ok());
    EXPECT_EQ(content("Profile.store"), before);
    values->remove("row");
    EXPECT_TRUE(values->flush().ok());
}

TEST_F(LocalStoreTest, KeepsAsideWhatItCannotRead) {
    for (const std::string broken : {"", "no store", "\x04\x01"}) {
        ASSERT_TRUE(files.write(Folder::storage, "Profile.store", broken).ok());
        base::StoredValues values(files, "Profile.store");
        EXPECT_TRUE(values.keys().empty());
        values.set("a", 1);
        EXPECT_TRUE(values.flush().ok());
    }
    // Each round writes a broken file over the good one of the round before. The unreadable
    // contents move to a name that is still free, so a later one does not replace an earlier one.
    EXPECT_EQ(content("Profile.store.unreadable"), "");
    EXPECT_EQ(content("Profile.store.unreadable2"), "no store");
    EXPECT_EQ(content("Profile.store.unreadable3"), "\x04\x01");
}

}  // namespace
