#include "config/options/UserProfile.h"

#include <set>

#include "base/LocalStore.h"
#include "base/Log.h"
#include "base/Map.h"
#include "config/options/Options.h"

namespace config {

namespace {

constexpr int deepestSecret = 16;

// In all records inside the value, to a depth that no profile of ours reaches.
void emptyPasswords(const base::Value& value, int depth = 0) {
    if (depth > deepestSecret) return;
    if (const auto map = value.object<base::Map>()) {
        for (const auto& inner : map->values()) emptyPasswords(inner, depth + 1);
    } else if (const auto list = value.object<base::ValueList>()) {
        for (const auto& inner : list->items) emptyPasswords(inner, depth + 1);
    } else if (const auto record = value.object<base::Record>()) {
        if (record->has("password")) record->set("password", "");
        for (const auto& [name, inner] : record->fields()) emptyPasswords(inner, depth + 1);
    }
}

bool flushProfile(base::StoredValues& store, const std::string& name) {
    for (const auto& key : store.keys()) emptyPasswords(store.get(key));
    const auto written = store.flush();
    if (!written) base::Log::error("Failed to write the profile " + name + ": " + written.error().text);
    return written.ok();
}

}  // namespace

UserProfile::UserProfile(base::LocalStore& stores, std::string_view storeName)
    : mStores(stores), mStoreName(storeName), mStore(stores.open(storeName)) {
    for (const auto& key : mStore->keys()) emptyPasswords(mStore->get(key));
}

std::vector<std::string> UserProfile::keys() const { return mStore->keys(); }

std::vector<base::Value> UserProfile::values() const {
    std::vector<base::Value> values;
    for (const auto& key : mStore->keys()) values.push_back(mStore->get(key));
    return values;
}

base::Value UserProfile::getValue(std::string_view name, const base::Value&) const { return mStore->get(name); }

bool UserProfile::setValue(std::string_view name, base::Value value) { return mStore->set(name, std::move(value)); }

bool UserProfile::removeValue(std::string_view name) { return mStore->remove(name); }

void UserProfile::removeAllValues() { mStore->clear(); }

bool UserProfile::renameValue(std::string_view oldName, std::string_view newName) {
    if (newName.empty() || !mStore->has(oldName)) return false;
    auto value = mStore->get(oldName);
    mStore->remove(oldName);
    return mStore->set(newName, std::move(value));
}

void UserProfile::copyTo(std::string_view storeName) const {
    const auto target = mStores.open(storeName);
    for (const auto& key : keys()) target->set(key, mStore->get(key));
    flushProfile(*target, std::string(storeName));
}

bool UserProfile::close() { return flushProfile(*mStore, mStoreName); }

void UserProfile::saveValueTo(base::Item& record, const OptionDescriptor& option) const {
    record.set(option.name(), base::copyValue(option.value()));
}

void UserProfile::readValueFrom(const base::Item& record, const OptionDescriptor& option) {
    const auto value = base::copyValue(record.get(option.name()));
    if (!isOptionValueDataTypeValid(value, option.dataType())) return;
    setValue(option.name(), value);
    Options::setValue(option.name(), value);
}

std::shared_ptr<base::Record> UserProfile::writeToExternal() const {
    auto names = std::make_shared<base::ValueList>();
    auto copies = std::make_shared<base::ValueList>();
    for (const auto& key : keys()) {
        names->items.emplace_back(key);
        copies->items.push_back(base::copyValue(mStore->get(key)));
    }
    return std::make_shared<base::Record>(
        std::initializer_list<base::Record::Field>{{"keys", names}, {"values", copies}});
}

bool UserProfile::readFromExternal(const base::Record& record) {
    if (!isExternalValid(record)) return false;
    const auto names = record.get("keys").object<base::ValueList>();
    const auto copies = record.get("values").object<base::ValueList>();
    for (std::size_t i = 0; i < names->items.size(); ++i) {
        mStore->set(*names->items[i].text(), base::copyValue(copies->items[i]));
    }
    return true;
}

bool UserProfile::isExternalValid(const base::Record& record) const {
    const auto names = record.get("keys").object<base::ValueList>();
    const auto copies = record.get("values").object<base::ValueList>();
    if (!names || !copies || names->items.size() != copies->items.size()) return false;
    std::set<std::string> seen;
    for (const auto& name : names->items) {
        if (!name.isText() || name.text()->empty() || !seen.insert(*name.text()).second) return false;
    }
    return true;
}

bool UserProfile::areExternalOptionsValid(const base::Record& record) const {
    if (!isExternalValid(record)) return false;
    const auto names = record.get("keys").object<base::ValueList>();
    const auto copies = record.get("values").object<base::ValueList>();
    for (std::size_t i = 0; i < names->items.size(); ++i) {
        const auto* option = Options::getOptionDescriptor(*names->items[i].text());
        if (!option || option->profile().get() != this) return false;
        if (!isOptionValueDataTypeValid(copies->items[i], option->dataType())) return false;
    }
    return true;
}

}  // namespace config
