// Keeps named sets of values between runs of the application.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Map.h"
#include "base/Result.h"

namespace base {

class FileStore;

// One set of values by non-empty key. Values are held as given, not copied: an object that changes later is written
// as it is at the next flush. Nothing reaches the file without a flush.
class StoredValues final {
public:
    // Reads the file. One that cannot be read is kept aside, with ".unreadable" behind its name, and the set starts
    // empty.
    StoredValues(FileStore& files, std::string file);

    const std::vector<std::string>& keys() const { return mValues->keys(); }  // in the order of their first setting
    bool has(std::string_view key) const { return mValues->containsKey(key); }
    Value get(std::string_view key) const { return mValues->getValue(key); }  // absent where there is none
    bool set(std::string_view key, Value value) { return mValues->setValue(key, std::move(value)); }
    bool remove(std::string_view key) { return mValues->removeValue(key); }
    void clear();  // the file goes too

    // Writes all values; an error leaves the file as it was.
    Result<void> flush();

private:
    void load();
    bool keepAside();

    FileStore& mFiles;
    std::string mFile;
    std::shared_ptr<Map> mValues = std::make_shared<Map>();
    bool mMayWrite = true;  // false while the file holds what could neither be read nor kept aside
};

class LocalStore final {
public:
    // The files must outlive the store and all that it opened.
    explicit LocalStore(FileStore& files) : mFiles(files) {}

    // Whoever opens the same name holds the same values.
    std::shared_ptr<StoredValues> open(std::string_view name);

private:
    FileStore& mFiles;
    std::map<std::string, std::shared_ptr<StoredValues>, std::less<>> mOpened;
};

}  // namespace base
