#include "mobile/publicRates/XmlRatesReader.h"

#include <algorithm>
#include <cmath>

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"
#include "base/Utf8.h"
#include "base/XmlNode.h"
#include "model/FXDataModel.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"

namespace mobile {

namespace {

using model::Offer;

constexpr std::string_view cfdSymbols[] = {"US30",  "SPX500", "NAS100", "UK100",   "GER30", "ITA40", "ESP35",
                                           "FRA40", "HKG33",  "JPN225", "AUS200",  "USOil", "UKOil", "USDOLLAR",
                                           "SUI30", "NGAS",   "Copper", "EUSTX50", "Bund"};

constexpr std::pair<std::string_view, void (Offer::*)(double)> feedPrices[] = {
    {"Bid", &Offer::setSell}, {"Ask", &Offer::setBuy}, {"Low", &Offer::setLow}, {"High", &Offer::setHigh}};

constexpr double pipByDecimals[] = {1, 0.1, 0.01, 0.01, 0.0001, 0.0001};  // 1 for any more
constexpr std::size_t maxFeedDecimals = 10;

std::string feedText(const base::XmlNode& rate, std::string_view name) {
    return std::string(base::StringUtils::trim(rate.childText(name)));
}

// "EURUSD" is "EUR/USD".
std::string withSlash(std::string symbol) {
    const bool isPair = base::characterCount(symbol) == 6 && symbol.find('/') == std::string::npos &&
                        std::ranges::count(cfdSymbols, symbol) == 0;
    if (isPair) symbol.insert(base::characters(symbol, 0, 3).size(), "/");
    return symbol;
}

// The feed names no precision: the price with the most decimals sets it.
void readFeedPrices(const base::XmlNode& rate, Offer& offer) {
    std::size_t decimals = 0;
    for (const auto& [name, set] : feedPrices) {
        const auto text = feedText(rate, name);
        const double price = base::toNumber(text);
        if (!std::isfinite(price)) {
            decimals = std::max<std::size_t>(decimals, std::max(offer.fractionDigits(), 0));
            continue;
        }
        (offer.*set)(price);
        if (const auto point = text.find('.'); point != std::string::npos)
            decimals = std::max(decimals, std::min(text.size() - point - 1, maxFeedDecimals));
    }
    offer.setFractionDigits(static_cast<std::int32_t>(decimals));
    offer.setPip(decimals < std::size(pipByDecimals) ? pipByDecimals[decimals] : 1);
}

// The feed has only the time of day, which is shown as it is.
void readFeedTime(const base::XmlNode& rate, Offer& offer) {
    const auto text = feedText(rate, "Last");
    const auto parts = base::StringUtils::split(text, ':');
    if (parts.size() != 3) return;
    auto time = base::TimeZoneManager::instance().deviceTime().fields();
    time.hour = base::lenientInt(parts[0]);
    time.minute = base::lenientInt(parts[1]);
    time.second = base::lenientInt(parts[2]);
    if (const auto valid = base::CivilTime::ofValid(time)) offer.setTime(valid);
}

void readFeedRate(const base::XmlNode& rate, model::Table& offers) {
    const auto symbol = withSlash(feedText(rate, "Symbol"));
    const auto known = offers.findRow("currency", symbol);
    if (symbol.empty() || (!known && offers.rowCount() >= XmlRatesReader::MAX_OFFERS)) return;
    const auto row = known ? known : offers.createRow();
    auto& offer = static_cast<Offer&>(*row);
    readFeedPrices(rate, offer);
    readFeedTime(rate, offer);
    if (known) return offers.finishRowUpdate(row);
    offer.setCurrency(symbol);
    offer.setOfferId(static_cast<std::int32_t>(offers.rowCount()) + 1);  // the table's key; the feed has none
    offers.addRow(row);
}

}  // namespace

bool XmlRatesReader::apply(std::string_view reply, model::FXDataModel& model) {
    const auto document = base::XmlNode::parse(reply);
    if (!document) return false;
    model.onBeforeServerUpdate();
    for (const auto& rate : (*document)->elements("Rate")) readFeedRate(*rate, *model.offers());
    model.onAfterServerUpdate();
    return true;
}

}  // namespace mobile
