// Keeps named sets of values between runs of the application.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Map.h"
#include "base/Result.h"

namespace base {

class FileStore;

// Stored data that could not be read or written.
struct StoreFailure {
    enum class Kind { unreadable, unsaved };

    Kind kind;
    std::string file;  // in the storage folder; of an unreadable one, its new name
};
using StoreFailureHandler = std::function<void(const StoreFailure&)>;

// One set of values by non-empty key. Values are held as given, not copied: an object that changes later is written
// as it is at the next flush. Nothing reaches the file without a flush.
class StoredValues final {
public:
    // Reads the file. An unreadable file is renamed with the suffix ".unreadable", and the set starts empty.
    StoredValues(FileStore& files, std::string file, StoreFailureHandler onFailure = {});

    const std::vector<std::string>& keys() const { return mValues->keys(); }  // in the order of their first setting
    bool has(std::string_view key) const { return mValues->containsKey(key); }
    Value get(std::string_view key) const { return mValues->getValue(key); }  // absent where there is none
    bool set(std::string_view key, Value value) { return mValues->setValue(key, std::move(value)); }
    bool remove(std::string_view key) { return mValues->removeValue(key); }
    void clear();  // also deletes the file

    // Writes all values; an error leaves the file as it was.
    Result<void> flush();

private:
    void load();
    std::optional<std::string> keepAside() const;  // the file's new name
    Result<void> write();
    void report(StoreFailure::Kind kind, const std::string& file) const;

    FileStore& mFiles;
    const std::string mFile;
    const StoreFailureHandler mOnFailure;
    std::shared_ptr<Map> mValues = std::make_shared<Map>();
    bool mMayWrite = true;  // false while an unreadable file could not be renamed, so that it is not overwritten
};

class LocalStore final {
public:
    // The files must outlive the store and all that it opened.
    // The handler gets the failures of all sets, some of them inside `open`.
    explicit LocalStore(FileStore& files, StoreFailureHandler onFailure = {})
        : mFiles(files), mOnFailure(std::move(onFailure)) {}

    // All callers that open the same name share one object.
    std::shared_ptr<StoredValues> open(std::string_view name);

private:
    FileStore& mFiles;
    const StoreFailureHandler mOnFailure;
    std::map<std::string, std::shared_ptr<StoredValues>, std::less<>> mOpened;
};

}  // namespace base
