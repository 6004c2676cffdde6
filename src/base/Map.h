// The ordered dictionary: values by non-empty text keys, in the order in which the keys were first added.
#pragma once

#include <cstdint>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Amf3.h"

namespace base {

class XmlNode;

class Map final : public Amf3Externalizable {
public:
    int length() const { return static_cast<int>(mKeys.size()); }
    // Reflects later changes of the map: iterate over a copy if the loop adds or removes keys.
    const std::vector<std::string>& keys() const { return mKeys; }
    std::vector<Value> values() const;

    // The empty key is never stored: reads return absent, changes return false.
    bool containsKey(std::string_view key) const;
    bool setValue(std::string_view key, Value value);  // a present key keeps its place
    Value getValue(std::string_view key) const;        // absent where there is none
    bool renameValue(std::string_view oldKey,
                     std::string_view newKey);  // keeps the position; false if the new key exists
    bool removeValue(std::string_view key);
    void removeAllValues();

    // These getters convert the value. The fallback is used for an absent value only, not for null.
    Value getObject(std::string_view key, Value fallback = nullptr) const;
    bool getBoolean(std::string_view key, bool fallback = false) const;
    std::int32_t getInt(std::string_view key, std::int32_t fallback = 0) const;
    std::uint32_t getUint(std::string_view key, std::uint32_t fallback = 0) const;
    double getNumber(std::string_view key, double fallback = std::numeric_limits<double>::quiet_NaN()) const;
    // These getters do not convert: a value of another kind gives nullopt.
    std::optional<std::string> getString(std::string_view key, std::optional<std::string> fallback = {}) const;
    std::shared_ptr<ValueList> getArray(std::string_view key, std::shared_ptr<ValueList> fallback = {}) const;
    std::shared_ptr<XmlNode> getXML(std::string_view key, std::shared_ptr<XmlNode> fallback = {}) const;
    std::shared_ptr<Map> getMap(std::string_view key, std::shared_ptr<Map> fallback = {}) const;

    // The same keys with a copyValue of each value.
    std::shared_ptr<Map> clone() const;

    std::string_view amf3Alias() const override { return "Map"; }
    void writeExternal(Amf3Writer& out) const override;
    void readExternal(Amf3Reader& in) override;

private:
    std::vector<std::string> mKeys;
    std::map<std::string, Value, std::less<>> mValues;  // one for each key
};

// The copy that options and maps use: maps are copied deeply, lists shallowly, and all other objects are shared.
Value copyValue(const Value& value);

}  // namespace base
