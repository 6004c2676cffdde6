// One tab of an element's properties dialog.
#pragma once

#include <string>

#include "stage/Group.h"

namespace chart {
class ChartElement;
class IChartElementSettings;
class IElementArea;
}  // namespace chart

namespace mobile {

// On a page, after each edit by the trader.
struct SettingsChangeEvent : base::Event {
    static constexpr base::EventType<SettingsChangeEvent> EVENT_SETTINGS_CHANGE{"eventSettingsChange"};

    explicit SettingsChangeEvent(bool isValid = true) : Event(EVENT_SETTINGS_CHANGE), isValid(isValid) {}

    bool isValid;  // all values of the page can be used
};

class IChartElementPropertyPage : public stage::Group {
public:
    virtual std::string label() const = 0;  // of its tab

    // Called first. The dialog keeps the element alive.
    virtual void assignElement(chart::ChartElement& element, chart::IElementArea& area) = 0;
    virtual void setSettings(const chart::IChartElementSettings& settings) = 0;  // shows them, without an event
    virtual void getSettings(chart::IChartElementSettings& settings) const = 0;  // writes what it shows
};

}  // namespace mobile
