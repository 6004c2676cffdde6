#include "base/Json.h"

#include <limits>
#include <nlohmann/json.hpp>

#include "base/Record.h"

namespace base {

namespace {

// Takes the parser's notices and builds the values as they come.
class JsonBuilder final : public nlohmann::json_sax<nlohmann::json> {
public:
    static constexpr std::size_t deepest = 100;

    Value root;
    std::string problem;

    bool null() override { return put(nullptr); }
    bool boolean(bool value) override { return put(value); }
    bool number_integer(number_integer_t value) override { return putNumber(static_cast<double>(value)); }
    bool number_unsigned(number_unsigned_t value) override { return putNumber(static_cast<double>(value)); }
    bool number_float(number_float_t value, const string_t&) override { return put(value); }
    bool string(string_t& value) override { return put(std::move(value)); }
    bool binary(binary_t&) override { return false; }

    bool start_object(std::size_t) override { return open(std::make_shared<Record>()); }
    bool end_object() override { return close(); }
    bool start_array(std::size_t) override { return open(std::make_shared<ValueList>()); }
    bool end_array() override { return close(); }
    bool key(string_t& name) override {
        mKeys.back() = std::move(name);
        return true;
    }

    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& error) override {
        problem = error.what();
        return false;
    }

private:
    bool putNumber(double value) {
        const bool fits =
            value >= std::numeric_limits<std::int32_t>::min() && value <= std::numeric_limits<std::int32_t>::max();
        return put(fits ? Value(static_cast<std::int32_t>(value)) : Value(value));
    }

    bool put(Value value) {
        if (mOpen.empty()) {
            root = std::move(value);
        } else if (auto* list = dynamic_cast<ValueList*>(mOpen.back().get())) {
            list->items.push_back(std::move(value));
        } else {
            static_cast<Record&>(*mOpen.back()).set(mKeys.back(), std::move(value));
        }
        return true;
    }

    template <class Container>
    bool open(std::shared_ptr<Container> container) {
        if (mOpen.size() == deepest) {
            problem = "nested too deeply";
            return false;
        }
        put(container);
        mOpen.push_back(std::move(container));
        mKeys.emplace_back();
        return true;
    }

    bool close() {
        mOpen.pop_back();
        mKeys.pop_back();
        return true;
    }

    std::vector<std::shared_ptr<Object>> mOpen;  // outermost first
    std::vector<std::string> mKeys;              // the one that waits for its value, for each of them
};

}  // namespace

Result<Value> parseJson(std::string_view document) {
    JsonBuilder builder;
    if (!nlohmann::json::sax_parse(document.begin(), document.end(), &builder)) return Error{1, builder.problem};
    return builder.root;
}

}  // namespace base
