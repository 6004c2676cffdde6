#include "net/session/remote/RequestFields.h"

#include "base/NumberText.h"

namespace net {

RequestFields& RequestFields::addIf(bool condition, std::string_view name, base::Value value) {
    if (condition) mFields.emplace_back(name, std::move(value));
    return *this;
}

RequestFields& RequestFields::addPegged(double value, std::int32_t pegType, std::string_view plainName,
                                        std::string_view peggedName, std::string_view typeName) {
    return pegType == model::PegBaseType::Undefined ? add(plainName, value)
                                                    : add(peggedName, value).add(typeName, pegType);
}

RequestFields& RequestFields::addStopAndLimit(const CloseOrderTerms& stop, const CloseOrderTerms& limit) {
    addPegged(stop.value, stop.pegType, "StopRate", "PeggedStopRate", "PeggedStopType");
    return addPegged(limit.value, limit.pegType, "LimitRate", "PeggedLimitRate", "PeggedLimitType");
}

RequestFields& RequestFields::addPrice(double value, std::int32_t pegType) {
    return addPegged(value, pegType, "Price", "PeggedPrice", "PeggedPriceType");
}

RequestFields& RequestFields::addMarketRange(double pips, model::ExecutionType execution) {
    const bool hasRange =
        execution == model::ExecutionType::MARKETRANGE || execution == model::ExecutionType::LIMIT;
    return addIf(hasRange, "AtMarket", base::toInt32(pips));
}

RequestFields& RequestFields::addChangedLots(const model::Row& order, std::int32_t amount) {
    const bool hasAmount = !order.getBoolean("isNetQuantity") && order.getString("stage") == "O";
    return addIf(hasAmount, "Lots", amount != 0 ? amount : order.getInt("lot"));
}

}  // namespace net
