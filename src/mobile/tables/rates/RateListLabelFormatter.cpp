/*
 * Writes the texts of an instrument's row. cacheValues() turns both prices into whole numbers and
 * must run before format() for the same row, as the six rate cases cut their parts from those
 * numbers. What the session supplies is picked up at construction: its settings decide the
 * decimals of margin and pip cost, and its account currency goes into the pip cost's caption.
 */
#include "mobile/tables/rates/RateListLabelFormatter.h"

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/rates/RateDetails.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "ui/format/AmountMode.h"

namespace mobile {

using config::ViewResourceId;

namespace {

std::string pipCostLabel(const model::FXDataModel& model) {
    // Any mode other than lots takes the second text; both get the account currency filled in.
    const bool lots =
        config::Options::getInt(config::OptionId::AmountMode) == static_cast<int>(ui::AmountMode::Lot);
    return base::localizedText(lots ? ViewResourceId::LbPipCost : ViewResourceId::LbCurrencyPoint,
                               {model.properties().accountCurrency()});
}

}  // namespace

RateListLabelFormatter::RateListLabelFormatter(ListFormats chosen)
    : DefaultListRateLabelFormatter(std::move(chosen)), mLastUpdate(text(ViewResourceId::LbLastUpdate)) {
    const auto* session = formats().session;
    // Without a session the caption stays empty and mSettings null, which sends formatMargin() to
    // its branch without decimals.
    if (!session) return;
    // Only a pointer is kept, so the session must outlive the formatter. The unit size is asked
    // for at each use, while the caption below is fixed until a new formatter is made.
    mSettings = &session->calculationSettings();
    mPipCostCaption = pipCostLabel(*session);
}

void RateListLabelFormatter::cacheValues(const base::ItemRef& row) {
    DefaultListRateLabelFormatter::cacheValues(row);
    mSell = integerRate(rowOf(row).getNumber("sell"));
    mBuy = integerRate(rowOf(row).getNumber("buy"));
}

std::string RateListLabelFormatter::format(const base::ItemRef& row, const ui::ListItemDetail& detail) {
    switch (detail.fieldId) {
        case RateDetails::LastUpdate:
            return mLastUpdate;
        case RateDetails::SellSmallRate:
            return getSmallRate(mSell);
        case RateDetails::SellLargeRate:
            return getLargeRate(mSell);
        case RateDetails::SellHalfPipRate:
            return getHalfPipRate(mSell);
        case RateDetails::BuySmallRate:
            return getSmallRate(mBuy);
        case RateDetails::BuyLargeRate:
            return getLargeRate(mBuy);
        case RateDetails::BuyHalfPipRate:
            return getHalfPipRate(mBuy);
        case RateDetails::MMR:
        case RateDetails::PipCost:
            return formatMargin(row, detail);
        default:
            return DefaultListRateLabelFormatter::format(row, detail);
    }
}

// For units of a million the decimals are noise.
std::string RateListLabelFormatter::formatMargin(const base::ItemRef& row, const ui::ListItemDetail& detail) {
    // A unit of 10,000 keeps the usual format; exactly 1,000,000 already loses the decimals.
    if (mSettings && mSettings->baseUnitSize() < 1'000'000)
        return DefaultListRateLabelFormatter::format(row, detail);
    return base::Convertor::toPriceString(rowOf(row).getNumber(detail.dataField), 0);
}

std::string RateListLabelFormatter::formatCaption(const ui::ListItemDetail& detail, const std::string& text) const {
    // An empty caption is passed on as it is, so a detail shown without one does not gain it here.
    return detail.fieldId == RateDetails::PipCost && !text.empty()
               ? mPipCostCaption
               : DefaultListRateLabelFormatter::formatCaption(detail, text);
}

}  // namespace mobile
