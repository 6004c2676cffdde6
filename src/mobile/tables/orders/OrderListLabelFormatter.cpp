/*
 * Turns an order's row into the strings and style names that its labels show. Captions and status
 * names are looked up once, in the constructor, and format() then picks by the detail's id. The
 * rate is kept between calls: cacheValues() must run for a row before its three rate parts are
 * asked for, as they are cut from the number it left behind. getItemStyle() shares none of this
 * state and reads the side from the order it is given.
 */
#include "mobile/tables/orders/OrderListLabelFormatter.h"

#include "config/ApplicationConfig.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/RowDescription.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "model/commands/ContingencyType.h"
#include "model/order/OrderStatus.h"

namespace mobile {

using config::ViewResourceId;
using model::ContingencyType;
using model::OrderStatus;

namespace {

// mStatusNames keeps these first views as its keys without copying the characters, so they must
// point to text that outlives the formatter. A status without an entry here is shown by its raw
// text.
constexpr std::pair<std::string_view, std::string_view> orderStatusTexts[] = {
    {OrderStatus::WAITING, ViewResourceId::LbStatusWaiting},
    {OrderStatus::INPROCESS, ViewResourceId::LbStatusInProcess},
    {OrderStatus::EXECUTING, ViewResourceId::LbStatusPending},
    {OrderStatus::CANCELED, ViewResourceId::LbStatusCanceled},
    {OrderStatus::REQUOTED, ViewResourceId::LbStatusRequoted},
    {OrderStatus::MARGINCALL, ViewResourceId::LbStatusMarginCall},
    {OrderStatus::EQUITYSTOP, ViewResourceId::LbStatusEquityStop},
};

}  // namespace

// Without the phone layout both short words stay empty, and formatSide() takes an empty one as the
// sign to use the long word.
OrderListLabelFormatter::OrderListLabelFormatter(ListFormats chosen)
    : DefaultListRateLabelFormatter(std::move(chosen)),
      mOrderId(text(ViewResourceId::FldOrderId)),
      mELS(text(ViewResourceId::LbGroupELS)),
      mOCO(text(ViewResourceId::LbGroupOCO)),
      mOTO(text(ViewResourceId::LbGroupOTO)),
      mShortSell(config::ApplicationConfig::usePhoneLayout() ? text(ViewResourceId::LbShortSell) : ""),
      mShortBuy(config::ApplicationConfig::usePhoneLayout() ? text(ViewResourceId::LbShortBuy) : "") {
    for (const auto& [status, id] : orderStatusTexts) mStatusNames[status] = text(id);
}

void OrderListLabelFormatter::cacheValues(const base::ItemRef& item) {
    DefaultListRateLabelFormatter::cacheValues(item);
    // One whole number serves all three rate cases of format(), so the parts on screen belong to
    // the same price.
    mRate = integerRate(rowOf(item).getNumber("rate"));
}

std::string OrderListLabelFormatter::format(const base::ItemRef& item, const ui::ListItemDetail& detail) {
    const auto& order = rowOf(item);
    switch (detail.fieldId) {
        case OrderDetails::Side:
            return formatSide(order);
        case OrderDetails::Amount:
            return formatAmountK(order, amountKOf(order));
        case OrderDetails::OrderId:
            return mOrderId + order.getString("orderId") + ", ";
        case OrderDetails::Time: {
            const auto force = order.getString("timeInForce");
            // The comma comes only with a time in force: "10:15" and "GTC" give "10:15, GTC", an
            // empty one leaves "10:15".
            return formatField(order, "time") + (force.empty() ? "" : ", " + force);
        }
        case OrderDetails::RateSmall:
            return getSmallRate(mRate);
        case OrderDetails::RateLarge:
            return getLargeRate(mRate);
        case OrderDetails::RateHalfPip:
            return getHalfPipRate(mRate);
        case OrderDetails::Status:
            return formatStatus(order);
        case OrderDetails::GroupType:
            return formatGroup(order.getInt("contingencyType"));
        default:
            return DefaultListRateLabelFormatter::format(item, detail);
    }
}

// The mark of a group takes the room of the long word.
std::string OrderListLabelFormatter::formatSide(const model::Row& order) const {
    const bool buy = order.getBoolean("isBuy");
    const auto& brief = buy ? mShortBuy : mShortSell;
    // The || binds tighter than the ?:, so the short word needs both: a text for it, and an order
    // whose group has a mark.
    return brief.empty() || formatGroup(order.getInt("contingencyType")).empty() ? getSellBuyText(buy) : brief;
}

std::string OrderListLabelFormatter::formatStatus(const model::Row& order) const {
    const auto status = order.getString("status");
    const auto name = mStatusNames.find(status);
    // The raw status stands in both for an unknown status and for one whose text is empty. An
    // unknown status "X" of type "LE" gives "X(LE)".
    return (name == mStatusNames.end() || name->second.empty() ? status : name->second) + "(" +
           order.getString("type") + ")";
}

std::string OrderListLabelFormatter::formatGroup(std::int32_t contingencyType) const {
    // Any other number gives an empty text, which formatSide() reads as "no mark in this row".
    return contingencyType == ContingencyType::OCO   ? mOCO
           : contingencyType == ContingencyType::ELS ? mELS
           : contingencyType == ContingencyType::OTO ? mOTO
                                                     : "";
}

std::string_view OrderListLabelFormatter::getItemStyle(const base::ItemRef& order, int fieldId) {
    const auto bySide = [&](std::string_view buy, std::string_view sell) {
        // Runs only in the cases that call bySide(), so the symbol and the default case never
        // touch the order; the others need one that is not null.
        return order->get("isBuy").toBoolean() ? buy : sell;
    };
    switch (fieldId) {
        case OrderDetails::Symbol:
            return "symbolName";
        case OrderDetails::Side:
            return bySide("labelBuy", "labelSell");
        case OrderDetails::RateSmall:
            return bySide("symbolSmallBuy", "symbolSmallSell");
        case OrderDetails::RateLarge:
            return bySide("symbolLargeBuy", "symbolLargeSell");
        case OrderDetails::RateHalfPip:
            return bySide("symbolPipBuy", "symbolPipSell");
        case OrderDetails::Amount:
            return bySide("labelAmountBuy", "labelAmountSell");
        default:
            return "symbolTime";
    }
}

}  // namespace mobile
