// A profile in a named local store, with one key for each name.
//
// `close` writes the values to the store's file. Passwords are never written: the field "password" of any stored
// record is emptied.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "config/options/IExternalizableObject.h"
#include "config/options/IProfile.h"

namespace base {
class LocalStore;
class StoredValues;
}  // namespace base

namespace config {

class UserProfile : public IProfile, public IExternalizableObject {
public:
    UserProfile(base::LocalStore& stores, std::string_view storeName);

    std::vector<std::string> keys() const;
    std::vector<base::Value> values() const;  // in the order of the keys

    base::Value getValue(std::string_view name,
                         const base::Value& fallback = {}) const override;  // absent, not the fallback
    bool setValue(std::string_view name, base::Value value) override;
    bool removeValue(std::string_view name);
    void removeAllValues();                                                // in the file too
    bool renameValue(std::string_view oldName, std::string_view newName);  // replaces a value of the new name

    // Also writes all values into another store; other values of that store are kept.
    void copyTo(std::string_view storeName) const;
    // Writes the values to the file; false, with a line in the log, when that failed. They stay in memory then.
    bool close();

    void saveValueTo(base::Item& record, const OptionDescriptor& option) const override;
    void readValueFrom(const base::Item& record, const OptionDescriptor& option) override;

    // The whole store as two lists, "keys" and "values".
    std::shared_ptr<base::Record> writeToExternal() const override;
    bool readFromExternal(const base::Record& record) override;
    bool isExternalValid(const base::Record& record) const override;
    // Also: every key names an option of this profile, and its value has the type of that option.
    bool areExternalOptionsValid(const base::Record& record) const;

private:
    base::LocalStore& mStores;
    std::string mStoreName;
    std::shared_ptr<base::StoredValues> mStore;
};

}  // namespace config
