/*
 * Keeps values in a sorted map for lookup and the keys a second time in a vector for their order.
 * Every change must touch both, so that each key in one is in the other. The typed getters build
 * on getValue, and the AMF3 form stores the order and the values separately.
 */
#include "base/Map.h"

#include <algorithm>

#include "base/NumberText.h"
#include "base/Record.h"
#include "base/XmlNode.h"

namespace base {

std::vector<Value> Map::values() const {
    std::vector<Value> values;
    for (const auto& key : mKeys) values.push_back(getValue(key));
    return values;
}

bool Map::containsKey(std::string_view key) const { return mValues.contains(key); }

bool Map::setValue(std::string_view key, Value value) {
    if (key.empty()) return false;
    const auto [place, isNew] = mValues.insert_or_assign(std::string(key), std::move(value));
    // Replacing the value of a present key leaves mKeys alone; a new key goes to the end.
    if (isNew) mKeys.push_back(place->first);
    return true;
}

Value Map::getValue(std::string_view key) const {
    const auto found = mValues.find(key);
    return found == mValues.end() ? Value() : found->second;
}

bool Map::renameValue(std::string_view oldKey, std::string_view newKey) {
    if (newKey.empty() || !containsKey(oldKey) || containsKey(newKey)) return false;
    // The entry is taken out before the name in mKeys changes, because oldKey may be a view of
    // that very element.
    auto entry = mValues.extract(mValues.find(oldKey));
    *std::ranges::find(mKeys, oldKey) = newKey;
    entry.key() = newKey;
    mValues.insert(std::move(entry));
    return true;
}

bool Map::removeValue(std::string_view key) {
    // Looked up before mKeys is touched: key may be a view into it and must not be used after the
    // erase.
    const auto found = mValues.find(key);
    if (found == mValues.end()) return false;
    mKeys.erase(std::ranges::find(mKeys, key));
    mValues.erase(found);
    return true;
}

void Map::removeAllValues() {
    mKeys.clear();
    mValues.clear();
}

Value Map::getObject(std::string_view key, Value fallback) const {
    auto value = getValue(key);
    return value.isAbsent() ? std::move(fallback) : value;
}

bool Map::getBoolean(std::string_view key, bool fallback) const { return getObject(key, fallback).toBoolean(); }

std::int32_t Map::getInt(std::string_view key, std::int32_t fallback) const {
    return getObject(key, fallback).toInt();
}

std::uint32_t Map::getUint(std::string_view key, std::uint32_t fallback) const {
    // A double holds all 32-bit integers exactly, so the fallback passes unchanged. A number of -1
    // wraps to 4294967295.
    return toUint32(getObject(key, static_cast<double>(fallback)).toNumber());
}

double Map::getNumber(std::string_view key, double fallback) const { return getObject(key, fallback).toNumber(); }

std::optional<std::string> Map::getString(std::string_view key, std::optional<std::string> fallback) const {
    const auto value = getValue(key);
    if (value.isAbsent()) return fallback;
    return value.isText() ? std::optional(*value.text()) : std::nullopt;
}

std::shared_ptr<ValueList> Map::getArray(std::string_view key, std::shared_ptr<ValueList> fallback) const {
    return getObject(key, std::move(fallback)).object<ValueList>();
}

std::shared_ptr<XmlNode> Map::getXML(std::string_view key, std::shared_ptr<XmlNode> fallback) const {
    return getObject(key, std::move(fallback)).object<XmlNode>();
}

std::shared_ptr<Map> Map::getMap(std::string_view key, std::shared_ptr<Map> fallback) const {
    return getObject(key, std::move(fallback)).object<Map>();
}

std::shared_ptr<Map> Map::clone() const {
    auto copy = std::make_shared<Map>();
    // Copying follows nested maps through copyValue, so the nesting must be free of cycles.
    for (const auto& key : mKeys) copy->setValue(key, copyValue(getValue(key)));
    return copy;
}

// The keys in their order, then the values by key.
void Map::writeExternal(Amf3Writer& out) const {
    out.write(std::make_shared<ValueList>(std::vector<Value>(mKeys.begin(), mKeys.end())));
    // These fields come sorted by key, which is why the list above must carry the order.
    // readExternal reads the two in the same sequence.
    out.write(std::make_shared<Record>(std::vector<Record::Field>(mValues.begin(), mValues.end())));
}

void Map::readExternal(Amf3Reader& in) {
    removeAllValues();
    const auto keys = in.read().object<ValueList>();
    const auto record = in.read().object<Record>();
    // The old entries are already gone here, so a failed read leaves the map empty.
    if (!record) return in.fail();
    const std::map<std::string, Value> values(record->fields().begin(), record->fields().end());
    const auto take = [&](const std::string& key) {
        const auto found = values.find(key);
        // A key listed twice is taken once, and a listed key without a field gets an absent value
        // and so keeps its place.
        if (!containsKey(key)) setValue(key, found == values.end() ? Value() : found->second);
    };
    if (keys) {
        // Fields that the list does not name are dropped.
        for (const auto& key : keys->items) take(key.toText());
    } else {  // the values are worth more than their order
        for (const auto& [key, value] : record->fields()) take(key);
    }
}

Value copyValue(const Value& value) {
    if (const auto map = value.object<Map>()) return map->clone();
    // A map inside the list stays shared with the original.
    if (const auto list = value.object<ValueList>()) return std::make_shared<ValueList>(*list);
    return value;
}

}  // namespace base
