#include "chart/elements/TradingElement.h"

#include "base/Convertor.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "prices/Period.h"

namespace chart {

base::CivilTime TradingElement::getDateView(const model::TradingProperties& properties, base::CivilTime date) {
    if (!properties.isServerTimeUTC()) return date;
    const auto& converter = prices::Period::dateConverter();
    return converter.convertFromServer(converter.convertUTCToServer(date));
}

std::string TradingElement::formatDateView(base::CivilTime date, std::string_view pattern) const {
    return base::Convertor::toDateTimeString(getDateView(mDataModel.properties(), date), pattern);
}

}  // namespace chart
