// The base of elements that show orders and positions. They lie on the canvas's trading surface, and the trader
// cannot erase them.
#pragma once

#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "chart/elements/ChartElement.h"

namespace model {
class FXDataModel;
class TradingProperties;
}  // namespace model

namespace chart {

class TradingElement : public ChartElement {
public:
    static constexpr std::string_view DATE_FORMAT = "MM/DD JJ:NN";

    explicit TradingElement(model::FXDataModel& dataModel) : mDataModel(dataModel) {}  // must outlive the element

    // The date of a table row as the trader should see it.
    static base::CivilTime getDateView(const model::TradingProperties& properties, base::CivilTime date);

    bool removable() const override { return false; }
    virtual void update() {}
    virtual void onConnected() {}

protected:
    model::FXDataModel& dataModel() const { return mDataModel; }
    virtual void initialize() { mInitialized = true; }
    std::string formatDateView(base::CivilTime date, std::string_view pattern = DATE_FORMAT) const;

    bool mInitialized = false;

private:
    model::FXDataModel& mDataModel;
};

}  // namespace chart
