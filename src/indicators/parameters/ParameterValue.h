// The typed value of one parameter. Copies are deep. The id and the type never change, except by `operator=`.
//
// `toString` and `parse` are a stored format: saved charts and templates hold these texts.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "base/drawing/Colour.h"
#include "indicators/parameters/ParameterType.h"

namespace indicators {

class ParameterValueCollection;

class ParameterValue {
public:
    ParameterValue(std::string_view id, ParameterType type);  // holds 0, false or the empty text
    static ParameterValue ofInt(std::string_view id, std::int32_t value);
    static ParameterValue ofNumber(std::string_view id, double value);
    static ParameterValue ofBoolean(std::string_view id, bool value);
    static ParameterValue ofColor(std::string_view id, base::Colour value);
    static ParameterValue ofString(std::string_view id, std::string_view value);

    const std::string& getID() const { return mID; }
    ParameterType getType() const { return mType; }

    // Reading as another type is a programming error and throws. STRING, URL and PASSWORD hold a string.
    std::int32_t getInt() const { return std::get<std::int32_t>(mValue); }
    double getNumber() const { return std::get<double>(mValue); }
    bool getBoolean() const { return std::get<bool>(mValue); }
    base::Colour getColor() const { return std::get<base::Colour>(mValue); }
    const std::string& getString() const { return std::get<std::string>(mValue); }

    // A setter for another type changes nothing.
    void setInt(std::int32_t value) { set(value); }
    void setNumber(double value) { set(value); }
    void setBoolean(bool value) { set(value); }
    void setColor(base::Colour value) { set(value); }
    void setString(std::string_view value) { set(std::string(value)); }

    // The parameters of the indicator that this value names, or null. The shift indicators use them.
    const ParameterValueCollection* values() const { return mValues.get(); }
    void setValues(ParameterValueCollection values);

    // 0 when the values and the nested lists are equal, otherwise -1 or 1. Ids are not compared. A VOID value
    // equals every other; apart from that, values of different types are unequal.
    int compare(const ParameterValue& other) const;
    // Takes the value and the nested list and keeps the id. Returns false, without a change, for another type.
    bool assign(const ParameterValue& other);

    // Returns false, without a change, for URL, PASSWORD and VOID: they are never written as text.
    bool parse(std::string_view text);
    std::string toString() const;

private:
    template <class T>
    void set(T value) {
        if (std::holds_alternative<T>(mValue)) mValue = std::move(value);
    }

    std::string mID;
    ParameterType mType;
    std::variant<std::monostate, std::int32_t, double, bool, base::Colour, std::string> mValue;
    std::shared_ptr<const ParameterValueCollection> mValues;  // immutable, so copies may share it
};

}  // namespace indicators
