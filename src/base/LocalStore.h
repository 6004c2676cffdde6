// Keeps named sets of values between runs of the application.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Result.h"
#include "base/Value.h"

namespace base {

class FileStore;

// One set of values by key. Values are held as given, not copied: an object that changes later is written as it is
// at the next flush. Nothing reaches the file without a flush.
class StoredValues final {
public:
    // Reads the file. One that cannot be read is kept aside under its name with ".unreadable" added, and the set
    // starts empty.
    StoredValues(FileStore& files, std::string file);

    std::vector<std::string> keys() const;  // in the order of their first setting
    bool has(std::string_view key) const;
    Value get(std::string_view key) const;  // absent where there is none
    void set(std::string_view key, Value value);
    bool remove(std::string_view key);
    void clear();  // the file goes too

    // Writes all values; an error leaves the file as it was.
    Result<void> flush();

private:
    using Entry = std::pair<std::string, Value>;

    const Entry* find(std::string_view key) const;
    void load();

    FileStore& mFiles;
    std::string mFile;
    std::vector<Entry> mEntries;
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
