/*
 * Checks that the named objects of a host survive a restart through ExternalizationManager, and
 * that a descriptor survives the way into bytes and back. The manager asks the host for a value on
 * saving and hands it back on opening; the host here holds a single text. A type needs a
 * registered repository before its objects can be saved.
 */
#include "config/options/ExternalizationManager.h"

#include <gmock/gmock.h>

#include "base/Context.h"
#include "base/LocalStore.h"
#include "base/fakes/MemoryFileStore.h"

namespace config {
namespace {

using Type = ExternalObjectType;

ExternalObjectDescriptor named(Type type, std::string name) { return {type, std::move(name), {}, false, {}}; }

// A host with one text of its own.
class NoteKeeper final : public IExternalizableApplication {
public:
    base::Value writeObjectToExternal(const ExternalObjectDescriptor&) override { return note; }
    bool readObjectFromExternal(const ExternalObjectDescriptor&, const base::Value& value) override {
        note = value;
        return true;
    }
    bool isExternalValid(const ExternalObjectDescriptor&, const base::Value& value) const override {
        return value.isText();
    }

    base::Value note;
};

TEST(ExternalizationManagerTest, KeepsObjectsOfEachTypeFromRunToRun) {
    const base::Context context;
    base::MemoryFileStore files;
    NoteKeeper host;
    {
        base::LocalStore stores(files);
        ExternalizationManager manager(host, stores);
        EXPECT_FALSE(manager.saveObject(named(Type::LAYOUT, "alpha")));
        EXPECT_TRUE(manager.registerRepository(Type::LAYOUT, "Layouts"));
        // A type has one repository and a store name serves one type, so both of these attempts
        // are refused.
        EXPECT_FALSE(manager.registerRepository(Type::LAYOUT, "Others"));
        EXPECT_FALSE(manager.registerRepository(Type::TEMPLATE, "Layouts"));
        EXPECT_FALSE(manager.saveObject(named(Type::LAYOUT, "alpha"))) << "the host has nothing to store";
        for (const char* name : {"alpha", "Zeta", "beta"}) {
            host.note = name;
            EXPECT_TRUE(manager.saveObject(named(Type::LAYOUT, name)));
        }
        EXPECT_TRUE(manager.renameObject(named(Type::LAYOUT, "beta"), named(Type::LAYOUT, "gamma")));
        EXPECT_TRUE(manager.removeObject(named(Type::LAYOUT, "alpha")));
        manager.finilize();
    }
    base::LocalStore stores(files);
    ExternalizationManager manager(host, stores);
    manager.registerRepository(Type::LAYOUT, "Layouts");
    EXPECT_THAT(manager.getObjectNames(Type::LAYOUT), testing::ElementsAre("Zeta", "gamma"));
    // The note is emptied first, so the text can only come from the store. It reads "beta" because
    // that was the text saved with the object before it was renamed to "gamma".
    host.note = {};
    EXPECT_TRUE(manager.openObject(named(Type::LAYOUT, "gamma")));
    EXPECT_EQ(host.note, base::Value("beta"));
}

TEST(ExternalObjectDescriptorTest, TravelsAsBytes) {
    const base::Context context;
    const ExternalObjectDescriptor object{Type::PROFILE, "Daily", "Main", true, "x"};
    const auto bytes = object.toByteArray();
    // The key has 5 + 1 + 4 + 1 + 4 = 15 characters, hence 0x0F in the four-byte length before it;
    // the last three bytes carry the value. The explicit 4 is needed because the literal starts
    // with a zero byte and would otherwise give an empty string.
    EXPECT_EQ(bytes, std::string("\0\0\0\x0F", 4) + "Daily;Main;true\x06\x03x");

    const auto read = ExternalObjectDescriptor::fromByteArray(Type::PROFILE, *bytes);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->toKey(), "Daily;Main;true");
    EXPECT_EQ(read->value, base::Value("x"));
    // Of 22 bytes these cuts leave nothing, part of the length, part of the key, and the whole key
    // without its value (4 + 15 = 19).
    for (std::size_t length : {0u, 3u, 10u, 19u}) {
        EXPECT_FALSE(ExternalObjectDescriptor::fromByteArray(Type::PROFILE, bytes->substr(0, length))) << length;
    }
}

}  // namespace
}  // namespace config
