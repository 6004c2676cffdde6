// Labels the bars of one history in the time zone that the trader has chosen.
#pragma once

#include <memory>

#include "base/IDateConverter.h"
#include "chart/labels/IHorzRuleLabelFormatter.h"

namespace prices {
class IHistory;
enum class PeriodUnit;
}  // namespace prices

namespace chart {

class ChartHorzRuleLabelFormatter : public IHorzRuleLabelFormatter {
public:
    using DateConverter = std::shared_ptr<const base::IDateConverter>;

    // Without a history all texts are empty; without a converter times are shown as they are.
    ChartHorzRuleLabelFormatter(std::shared_ptr<const prices::IHistory> history, DateConverter dateConverter)
        : mHistory(std::move(history)), mDateConverter(std::move(dateConverter)) {}

    // Labels a time the way the axis of a chart of that unit does.
    static TimeString formatTag(prices::PeriodUnit unit, base::CivilTime time, base::CivilTime previous, bool first,
                                const base::IDateConverter* dateConverter);

    bool isFirstLabelCustomized() const override { return true; }
    TimeString format(const IConverter& converter, double x, double previousX, bool first) const override;
    TimeString formatDate(base::CivilTime time, base::CivilTime previous, bool first) const override;
    std::string formatCursor(base::CivilTime time) const override;

    const DateConverter& getDateConverter() const { return mDateConverter; }
    void setDateConverter(DateConverter converter) { mDateConverter = std::move(converter); }

protected:
    void bindHistory(std::shared_ptr<const prices::IHistory> history) { mHistory = std::move(history); }

private:
    std::shared_ptr<const prices::IHistory> mHistory;
    DateConverter mDateConverter;
};

}  // namespace chart
