// The named values of a request, in the order in which they are written. It knows the groups of fields that the
// vorn and vorn2 protocols have in common.
#pragma once

#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Value.h"
#include "net/session/ICommandFactory.h"

namespace net {

class RequestFields {
public:
    using Field = std::pair<std::string_view, base::Value>;

    RequestFields(std::initializer_list<Field> fields = {}) : mFields(fields) {}

    RequestFields& add(std::string_view name, base::Value value) { return addIf(true, name, std::move(value)); }
    RequestFields& addIf(bool condition, std::string_view name, base::Value value);

    RequestFields& addStopAndLimit(const CloseOrderTerms& stop, const CloseOrderTerms& limit);  // of a new order
    RequestFields& addPrice(double value, std::int32_t pegType);
    RequestFields& addMarketRange(double pips, model::ExecutionType execution);  // whole pips; only where it counts
    RequestFields& addChangedLots(const model::Row& order, std::int32_t amount);  // 0 keeps the order's

    auto begin() const { return mFields.begin(); }
    auto end() const { return mFields.end(); }

private:
    RequestFields& addPegged(double value, std::int32_t pegType, std::string_view plainName,
                             std::string_view peggedName, std::string_view typeName);

    std::vector<Field> mFields;
};

constexpr std::string_view sideLetter(model::MarketSide side) { return side == model::MarketSide::BUY ? "B" : "S"; }

}  // namespace net
