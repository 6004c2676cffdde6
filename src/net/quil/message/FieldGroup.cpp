/*
 * Stores fields in the order they were added and finds them by name. The setters go through
 * field(), which returns the existing field or appends a new one; the getters go through
 * getField() and fall back to an empty result. Small groups are searched one by one, larger ones
 * through mPlaces, which is either empty or knows every field.
 */
#include "net/quil/message/FieldGroup.h"

#include <algorithm>

namespace net::quil {
namespace {

// The number of fields at which the index is built.
constexpr std::size_t largeGroup = 16;

}  // namespace

const Field* FieldGroup::getField(std::string_view name) const {
    // An empty index means the group is still small, not that it has no fields.
    if (mPlaces.empty()) {
        const auto found = std::ranges::find(mFields, name, &Field::name);
        return found == mFields.end() ? nullptr : &*found;
    }
    const auto found = mPlaces.find(name);
    return found == mPlaces.end() ? nullptr : &mFields[found->second];
}

Field& FieldGroup::field(std::string_view name) {
    // The distance from the start of the vector is the position, which leads to the same field
    // without const.
    if (const auto* found = getField(name)) return mFields[static_cast<std::size_t>(found - mFields.data())];
    mFields.emplace_back(name);
    if (!mPlaces.empty()) {
        // Positions are stored, not pointers, since the vector may move its fields when it grows.
        mPlaces.emplace(name, mFields.size() - 1);
    } else if (mFields.size() == largeGroup) {
        // Runs once, when field 16 arrives: positions 0 to 15 are entered, and later fields are
        // added one at a time above.
        for (std::size_t i = 0; i < mFields.size(); ++i) mPlaces.emplace(mFields[i].name(), i);
    }
    return mFields.back();
}

void FieldGroup::setStringValue(std::string_view name, std::optional<std::string> text) {
    field(name).setStringValue(std::move(text));
}

void FieldGroup::setIntValue(std::string_view name, std::int32_t number) { field(name).setIntValue(number); }

void FieldGroup::setLongValue(std::string_view name, double number) { field(name).setLongValue(number); }

void FieldGroup::setDoubleValue(std::string_view name, double number) { field(name).setDoubleValue(number); }

void FieldGroup::setListValue(std::string_view name, std::shared_ptr<FieldGroupList> list) {
    field(name).setListValue(std::move(list));
}

void FieldGroup::setBytesValue(std::string_view name, std::shared_ptr<const ByteBuffer> bytes) {
    field(name).setBytesValue(std::move(bytes));
}

void FieldGroup::putField(const Field& other) {
    const Field copy = other;  // it may be one of ours
    // An unset field under a new name adds a field without a value; under a known name it changes
    // nothing.
    field(copy.name()).assign(copy);
}

std::optional<std::string> FieldGroup::getStringValue(std::string_view name) const {
    const auto* field = getField(name);
    // No text can mean a missing field or one without a text; getField() tells them apart.
    return field ? field->stringValue() : std::nullopt;
}

std::int32_t FieldGroup::getIntValue(std::string_view name) const {
    const auto* field = getField(name);
    return field ? field->intValue() : 0;
}

double FieldGroup::getLongValue(std::string_view name) const {
    const auto* field = getField(name);
    return field ? field->longValue() : 0;
}

std::shared_ptr<FieldGroupList> FieldGroup::getListValue(std::string_view name) const {
    const auto* field = getField(name);
    // The list is shared with the field, so changes to it change this group.
    return field ? field->listValue() : nullptr;
}

std::shared_ptr<const ByteBuffer> FieldGroup::getBytesValue(std::string_view name) const {
    const auto* field = getField(name);
    return field ? field->bytesValue() : nullptr;
}

std::string_view FieldGroup::text(std::string_view name) const {
    const auto* field = getField(name);
    // Nothing is converted here: a number gives an empty view, while getStringValue() returns it
    // as text.
    const auto* text = field ? field->text() : nullptr;
    return text ? std::string_view(*text) : std::string_view();
}

}  // namespace net::quil
