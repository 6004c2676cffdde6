#include "mobile/tables/rows/RateDetailsListSettings.h"

#include "base/DeviceClass.h"
#include "mobile/tables/rates/IRateListController.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateStyles.h"
#include "mobile/tables/rows/RateDetailsLabelFormatter.h"
#include "mobile/tables/trades/TradeStyles.h"

namespace mobile {

std::vector<ui::ListItemDetail> RateDetailsListSettings::priceDetails() {
    return {{RateDetails::Symbol, "currency"},     {RateDetails::LastUpdate, "lastUpdate"},
            {RateDetails::Time, "time"},           {RateDetails::SellSmallRate, "sell"},
            {RateDetails::SellLargeRate, "sell"},  {RateDetails::SellHalfPipRate, "sell"},
            {RateDetails::BuySmallRate, "buy"},    {RateDetails::BuyLargeRate, "buy"},
            {RateDetails::BuyHalfPipRate, "buy"},  {RateDetails::Low, "low"},
            {RateDetails::LowLabelShort, "low"},   {RateDetails::High, "high"},
            {RateDetails::HighLabelShort, "high"}, {RateDetails::Spread, "spread"}};
}

namespace {

std::vector<ui::ListItemDetail> allDetails(std::vector<ui::ListItemDetail> details) {
    details.insert(details.end(), {{RateDetails::RollSellLabel, "rollS"},
                                   {RateDetails::RollSell, "rollS"},
                                   {RateDetails::RollBuyLabel, "rollB"},
                                   {RateDetails::RollBuy, "rollB"}});
    if (base::DeviceClass::current().isPhone()) {
        details.insert(details.end(), {{RateDetails::MMRLabel, "mmr"},
                                       {RateDetails::MMR, "mmr"},
                                       {RateDetails::PipCostLabel, "pipCost"},
                                       {RateDetails::PipCost, "pipCost"}});
    } else {
        std::erase_if(details, [](auto& each) {
            return each.fieldId == RateDetails::LowLabelShort || each.fieldId == RateDetails::HighLabelShort;
        });
        details.insert(details.end(), {{RateDetails::LowLabel, "low"}, {RateDetails::HighLabel, "high"}});
    }
    return details;
}

}  // namespace

RateDetailsListSettings::RateDetailsListSettings(const stage::Component& view, IRateListController& controller,
                                                 std::shared_ptr<ui::IListItemLayout> layout)
    : RateDetailsListSettings(view, controller, std::move(layout), allDetails(priceDetails())) {}

RateDetailsListSettings::RateDetailsListSettings(const stage::Component& view, IRateListController& controller,
                                                 std::shared_ptr<ui::IListItemLayout> layout,
                                                 std::vector<ui::ListItemDetail> details)
    : DefaultDetailedListSettings(view) {
    setDetails(std::move(details));
    setItemLayout(std::move(layout));
    setLabelFormatter(std::make_shared<RateDetailsLabelFormatter>());
    setItemStyleFunction([&controller](const base::ItemRef& offer, int fieldId) {
        return getItemStyle(offer, fieldId, controller);
    });
    setController(&controller);
}

std::string_view RateDetailsListSettings::getItemStyle(const base::ItemRef& offer, int fieldId,
                                                       const IRateListController& controller) {
    if (const auto style = commonRateStyle(fieldId); !style.empty()) return style;
    switch (fieldId) {
        case RateDetails::Low:
        case RateDetails::High:
            if (base::DeviceClass::current().isPhone()) return "symbolHighLowValue";
            return TradeStyles::getUpDownValueStyle(offer, fieldId == RateDetails::Low ? "low" : "high",
                                                    controller.flashController(), "detailsRowValue",
                                                    "detailsRowValuePos", "detailsRowValueNeg");
        case RateDetails::LowLabelShort:
        case RateDetails::HighLabelShort:
            return "symbolHighLowLabel";
        case RateDetails::Spread:
            return TradeStyles::getUpDownValueStyle(offer, "spread", controller.flashController(),
                                                    "symbolSpreadNormal", "symbolSpreadUp", "symbolSpreadDown");
        case RateDetails::LowLabel:
        case RateDetails::HighLabel:
        case RateDetails::RollSellLabel:
        case RateDetails::RollBuyLabel:
        case RateDetails::MMRLabel:
        case RateDetails::PipCostLabel:
            return "detailsRowName";
        case RateDetails::RollSell:
            return getSignedValueStyle(offer, "rollS");
        case RateDetails::RollBuy:
            return getSignedValueStyle(offer, "rollB");
        default:
            return "detailsRowValue";
    }
}

}  // namespace mobile
