// The page with the rate and the date of the two corners of a rectangle or an ellipse.
#pragma once

#include <memory>

#include "mobile/chart/dialogs/IChartElementPropertyPage.h"

namespace base {
class IDateConverter;
}

namespace mobile {

class RateInput;
class TimeDateField;

class ShapePositionPage final : public IChartElementPropertyPage {
public:
    ShapePositionPage();

    std::string label() const override;
    void assignElement(chart::ChartElement& element, chart::IElementArea& area) override;
    void setSettings(const chart::IChartElementSettings& settings) override;
    void getSettings(chart::IChartElementSettings& settings) const override;

private:
    struct PointFields {
        std::shared_ptr<RateInput> rate;
        std::shared_ptr<TimeDateField> date;  // on the trader's clock

        bool isValid() const;
    };

    PointFields addPoint(std::string_view headingId, const std::string& idPrefix);

    PointFields mStart, mEnd;
    std::shared_ptr<const base::IDateConverter> mDateConverter;
};

}  // namespace mobile
