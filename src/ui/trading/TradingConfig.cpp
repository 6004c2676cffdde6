/*
 * Keeps properties as texts by name. Setting one again replaces its value, and one that was never
 * set reads as the caller's fallback.
 */
#include "ui/trading/TradingConfig.h"

namespace ui {

std::string TradingConfig::getProperty(ApplicationProperty::Key property, std::string_view fallback) const {
    const auto found = mProperties.find(property.name);
    return found == mProperties.end() ? std::string(fallback) : found->second;
}

void TradingConfig::setProperty(std::string_view name, std::string_view value) {
    mProperties.insert_or_assign(std::string(name), std::string(value));
}

}  // namespace ui
