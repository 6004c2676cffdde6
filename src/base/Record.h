// An item with arbitrary fields, kept in the order in which they were first set.
#pragma once

#include <initializer_list>
#include <string>
#include <utility>
#include <vector>

#include "base/Item.h"

namespace base {

class Record final : public Item {
public:
    using Field = std::pair<std::string, Value>;

    Record() = default;
    Record(std::initializer_list<Field> fields) : mFields(fields) {}
    // Sets many fields at once. If a name occurs twice, the last value wins.
    explicit Record(std::vector<Field> fields);

    bool has(std::string_view name) const override { return find(name) != nullptr; }
    Value get(std::string_view name) const override {
        auto field = find(name);
        return field ? field->second : Value();
    }
    void set(std::string_view name, Value value) override {
        if (auto field = find(name))
            const_cast<Field*>(field)->second = std::move(value);
        else
            mFields.emplace_back(name, std::move(value));
    }
    void remove(std::string_view name) {
        std::erase_if(mFields, [name](auto& field) { return field.first == name; });
    }

    const std::vector<Field>& fields() const { return mFields; }

private:
    const Field* find(std::string_view name) const {
        for (auto& field : mFields)
            if (field.first == name) return &field;
        return nullptr;
    }

    std::vector<Field> mFields;
};

}  // namespace base
