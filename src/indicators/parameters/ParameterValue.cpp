/*
 * Creates, compares, parses and prints parameter values. The constructor puts the alternative that
 * belongs to the type into the variant, and the setters depend on that, because they write only
 * when this alternative is already held. `parse` cuts the numeric prefix off a text with the
 * helpers below and stores the result through the same setters. `compare` descends into nested
 * lists by calling itself for their values, while `assign` shares the other value's list.
 */
#include "indicators/parameters/ParameterValue.h"

#include <algorithm>
#include <limits>

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "indicators/parameters/ParameterValueCollection.h"

namespace indicators {

namespace {

constexpr std::string_view decimalDigits = "0123456789";

// The position after the run of `characters` that starts at `from`.
std::size_t endOfRun(std::string_view text, std::size_t from, std::string_view characters) {
    // The search gives `npos` when the run reaches the end of the text. The minimum turns that
    // into the size, so that the result can go straight to `substr`.
    return std::min(text.find_first_not_of(characters, from), text.size());
}

// Skips one sign at most: for "--5" from 0 the result is 1, and the run of digits that the callers
// look for there is empty.
std::size_t afterSign(std::string_view text, std::size_t at) {
    return at < text.size() && (text[at] == '+' || text[at] == '-') ? at + 1 : at;
}

// The decimal or hexadecimal integer at the start of the text, or 0.
double leadingInteger(std::string_view text) {
    text = base::StringUtils::trim(text);
    const double sign = text.starts_with('-') ? -1 : 1;
    // The sign goes first, so that "-0x1F" is still recognised as hexadecimal below.
    text.remove_prefix(afterSign(text, 0));
    const bool isHexadecimal = text.starts_with("0x") || text.starts_with("0X");
    // The hexadecimal run starts at 2, because the 'x' of the prefix would end it at once. The
    // prefix stays in the text that is converted: "0x1Fg" is cut to "0x1F".
    const auto end = isHexadecimal ? endOfRun(text, 2, "0123456789abcdefABCDEF") : endOfRun(text, 0, decimalDigits);
    return sign * base::lenientNumber(text.substr(0, end));
}

// The decimal number at the start of the text, or not-a-number.
double leadingDecimal(std::string_view text) {
    text = base::StringUtils::trim(text);
    const auto start = afterSign(text, 0);
    constexpr std::string_view infinity = "Infinity";
    if (text.substr(start).starts_with(infinity)) return base::toNumber(text.substr(0, start + infinity.size()));

    auto end = endOfRun(text, start, decimalDigits);
    // The digits before the point may be missing: for ".5" the first run is empty and this one
    // takes the 5.
    if (text.substr(end).starts_with('.')) end = endOfRun(text, end + 1, decimalDigits);
    // A lone sign or a lone point gets this far without a digit and is no number.
    if (text.substr(0, end).find_first_of(decimalDigits) == std::string_view::npos)
        return std::numeric_limits<double>::quiet_NaN();
    // An exponent counts only with at least one digit after its optional sign. "2e+3x" is cut to
    // "2e+3", but "2e+" is cut to "2", with `end` still before the 'e'.
    if (end < text.size() && (text[end] == 'e' || text[end] == 'E')) {
        const auto digits = afterSign(text, end + 1);
        if (const auto exponentEnd = endOfRun(text, digits, decimalDigits); exponentEnd > digits) end = exponentEnd;
    }
    return base::toNumber(text.substr(0, end));
}

// A missing list, another length or another type gives -1 on whichever side it occurs, so there
// the result says "unequal" and not "smaller". Otherwise the first pair of values that differs
// decides.
int compareNestedLists(const ParameterValueCollection* a, const ParameterValueCollection* b) {
    if (!a && !b) return 0;
    if (!a || !b || a->getLength() != b->getLength()) return -1;
    for (int index = 0; index < a->getLength(); ++index) {
        if (a->getValue(index).getType() != b->getValue(index).getType()) return -1;
        if (const int order = a->getValue(index).compare(b->getValue(index))) return order;
    }
    return 0;
}

}  // namespace

ParameterValue::ParameterValue(std::string_view id, ParameterType type) : mID(id), mType(type) {
    using enum ParameterType;
    switch (type) {
        // VOID keeps the `monostate` that the variant starts with, so the setters leave it
        // unchanged.
        case VOID:
            break;
        case INT:
            mValue.emplace<std::int32_t>();
            break;
        case NUMBER:
            mValue.emplace<double>();
            break;
        case BOOLEAN:
            mValue.emplace<bool>();
            break;
        case COLOR:
            mValue.emplace<base::Colour>();
            break;
        case STRING:
        case URL:
        case PASSWORD:
            mValue.emplace<std::string>();
            break;
    }
}

ParameterValue ParameterValue::ofInt(std::string_view id, std::int32_t value) {
    ParameterValue result(id, ParameterType::INT);
    result.setInt(value);
    return result;
}

ParameterValue ParameterValue::ofNumber(std::string_view id, double value) {
    ParameterValue result(id, ParameterType::NUMBER);
    result.setNumber(value);
    return result;
}

ParameterValue ParameterValue::ofBoolean(std::string_view id, bool value) {
    ParameterValue result(id, ParameterType::BOOLEAN);
    result.setBoolean(value);
    return result;
}

ParameterValue ParameterValue::ofColor(std::string_view id, base::Colour value) {
    ParameterValue result(id, ParameterType::COLOR);
    result.setColor(value);
    return result;
}

ParameterValue ParameterValue::ofString(std::string_view id, std::string_view value) {
    ParameterValue result(id, ParameterType::STRING);
    result.setString(value);
    return result;
}

// Puts a new list behind the pointer instead of changing the shared one, so copies made earlier
// keep the list they had.
void ParameterValue::setValues(ParameterValueCollection values) {
    mValues = std::make_shared<const ParameterValueCollection>(std::move(values));
}

int ParameterValue::compare(const ParameterValue& other) const {
    if (mType == ParameterType::VOID) return 0;
    if (const int order = compareNestedLists(values(), other.values())) return order;
    if (mType != other.mType) return -1;
    // The types are equal here, so both variants hold the same alternative and the plain values
    // are compared.
    if (mValue == other.mValue) return 0;
    return mValue < other.mValue ? -1 : 1;
}

bool ParameterValue::assign(const ParameterValue& other) {
    if (mType != other.mType || mType == ParameterType::VOID) return false;
    mValue = other.mValue;
    mValues = other.mValues;
    return true;
}

// Malformed numbers do not count as a failure: "abc" stores 0 in an INT or a COLOR and
// not-a-number in a NUMBER, and the result is still true.
bool ParameterValue::parse(std::string_view text) {
    using enum ParameterType;
    switch (mType) {
        case INT:
            setInt(base::toInt32(leadingInteger(text)));
            return true;
        case COLOR:
            setColor(base::toUint32(leadingInteger(text)));
            return true;
        case NUMBER:
            setNumber(leadingDecimal(text));
            return true;
        case BOOLEAN:
            // Only the exact text "false" gives false; "False", "0" and the empty text give true.
            setBoolean(text != "false");
            return true;
        case STRING:
            setString(text);
            return true;
        default:
            return false;
    }
}

std::string ParameterValue::toString() const {
    using enum ParameterType;
    switch (mType) {
        case INT:
            return base::toText(getInt());
        case COLOR:
            return base::toText(getColor());
        case NUMBER:
            return base::toText(getNumber());
        case BOOLEAN:
            return getBoolean() ? "true" : "false";
        case STRING:
            return getString();
        // URL, PASSWORD and VOID, the types that `parse` refuses, share this placeholder, so the
        // text does not reveal what they hold.
        default:
            return "[unsupported]";
    }
}

}  // namespace indicators
