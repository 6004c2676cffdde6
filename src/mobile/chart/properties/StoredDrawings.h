// The stored drawings of one symbol on one kind of chart screen, as the dialogs and the list change them.
#pragma once

#include <memory>
#include <string>

#include "mobile/chart/store/ChartViewElementsConfig.h"

namespace mobile {

class StoredDrawings {
public:
    using SettingsRef = std::shared_ptr<chart::IChartElementSettings>;

    // Without a configuration there are no records.
    StoredDrawings(std::shared_ptr<ChartViewElementsConfig> config, std::string symbol)
        : mConfig(std::move(config)), mSymbol(std::move(symbol)) {}

    ChartElementRecords records() const;

    // Both find the record by the identity of its settings, else by its live element, which may be null.
    void replace(const SettingsRef& settings, const chart::ElementRef& element, SettingsRef newSettings,
                 std::string newName) const;
    void remove(const SettingsRef& settings, const chart::ElementRef& element) const;  // also from its chart

private:
    void store(ChartElementRecords records) const;

    const std::shared_ptr<ChartViewElementsConfig> mConfig;
    const std::string mSymbol;
};

}  // namespace mobile
