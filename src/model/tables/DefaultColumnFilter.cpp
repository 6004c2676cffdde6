/*
 * Collects hidden column names from the trading properties and answers visibility from that set.
 * Names are lowered on both storing and asking, and a column that was never hidden is visible.
 */
#include "model/tables/DefaultColumnFilter.h"

#include "base/AsciiCase.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"

namespace model {

std::shared_ptr<DefaultColumnFilter> DefaultColumnFilter::createFromProperties(
    std::string_view kindLetter, const Table& table, const TradingProperties& properties) {
    auto filter = std::make_shared<DefaultColumnFilter>();
    auto prefix = base::toLower("HC" + std::string(kindLetter) + table.transportName());
    for (auto& [key, value] : properties.values()) {
        auto name = base::toLower(key);
        // With letter "T" and a table called "ORD", the key "HCTOrdRate" with value "y" passes,
        // and "rate" is what gets mapped.
        if (name.starts_with(prefix) && base::toUpper(value) == "Y") {
            filter->setHidden(table.mapTransportColumnName(name.substr(prefix.size())));
        }
    }
    return filter;
}

bool DefaultColumnFilter::isVisible(std::string_view column) const {
    return !mHidden.contains(base::toLower(column));
}

void DefaultColumnFilter::setHidden(std::string_view column, bool hidden) {
    if (hidden)
        mHidden.insert(base::toLower(column));
    else
        mHidden.erase(base::toLower(column));
}

}  // namespace model
