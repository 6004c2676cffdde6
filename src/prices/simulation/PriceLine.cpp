#include "prices/simulation/PriceLine.h"

#include "base/NumberText.h"
#include "base/StringUtils.h"
#include "prices/archive/ParserTools.h"

namespace prices {

std::optional<PriceRecord> readPriceLine(std::string_view line) {
    const auto fields = base::StringUtils::split(line, ';');
    if (fields.size() < 10 || fields[0] != "DAT") return std::nullopt;

    const auto sideAt = [&](std::size_t first) {
        const auto price = [&](std::size_t offset) { return base::toNumber(fields[first + offset]); };
        return Ohlc{price(0), price(1), price(2), price(3)};
    };
    const auto date = ParserTools::parseDate(fields[1]);
    const auto bid = sideAt(2), ask = sideAt(6);
    if (!date || !bid.isFinite() || !ask.isFinite()) return std::nullopt;
    return PriceRecord{*date, bid, ask};
}

}  // namespace prices
