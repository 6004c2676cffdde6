// One indicator running on one source with one set of parameter values.
//
// It does not listen to its source: the owner calls `update`, on a source instance before those that depend on it.
#pragma once

#include <memory>
#include <string>

#include "indicators/contracts/IIndicator.h"
#include "indicators/elements/IndicatorElementCollection.h"
#include "indicators/outputs/IIndicatorOutput.h"
#include "indicators/outputs/IIndicatorTextOutput.h"
#include "indicators/outputs/IndicatorOutputGroup.h"

namespace indicators {

using IndicatorInstanceRef = std::shared_ptr<IIndicatorInstance>;

class IIndicatorInstance : public std::enable_shared_from_this<IIndicatorInstance> {
public:
    virtual ~IIndicatorInstance() = default;

    virtual const IndicatorRef& getIndicator() const = 0;
    virtual const std::string& getName() const = 0;                     // such as "MVA(EUR/USD,7)"
    virtual const ParameterValueCollection& getParameters() const = 0;  // as given at creation

    // In the order of drawing. Null outside the lists.
    virtual int getOutputCount() const = 0;
    virtual IndicatorOutputRef getOutput(int index) const = 0;
    virtual int getTextOutputCount() const = 0;
    virtual IndicatorTextOutputRef getTextOutput(int index) const = 0;
    virtual const IndicatorOutputGroups& groups() const = 0;
    virtual const IndicatorElementCollection& elements() const = 0;  // lines and labels

    virtual const prices::HistoryRef& source() const = 0;
    // The instance whose output or group is the source. Null for prices, and once that instance is destroyed.
    virtual IndicatorInstanceRef sourceIndicator() const = 0;

    // Computes the periods that are new, and with `last` also the last known one again. Follows periods that the
    // source has gained or lost at its front. Never throws: a failure is shown in the status.
    virtual void update(bool last) = 0;
    virtual void recalc() = 0;  // computes every period again
    // Changes whenever periods before the last one were rewritten. Instances on its outputs then start again.
    virtual int revision() const = 0;

    // Stops its timers and removes the histories it has loaded; it computes nothing afterwards. Destruction does
    // the same.
    virtual void release() = 0;

    virtual bool isLoading() const = 0;             // it waits for an extra history or the calendar
    virtual const std::string& status() const = 0;  // the legend shows it in parentheses after the name
    virtual void setStatus(std::string status) = 0;

    // For an instance that another one owns and presents: the host is asked to repaint the owner instead.
    virtual void setWrapper(const IIndicatorInstance& wrapper) = 0;
};

}  // namespace indicators
