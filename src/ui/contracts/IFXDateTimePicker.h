// A date field of a dialog: UTC for the controller, the trader's chosen time zone on the screen.
#pragma once

#include <memory>
#include <optional>

#include "base/CivilTime.h"
#include "ui/contracts/IFXControl.h"

namespace ui {

class DateViewFormatter;

class IFXDateTimePicker : public IFXControl {
public:
    // Both need the formatter.
    virtual std::optional<base::CivilTime> selectedDateUTC() const = 0;
    virtual void setSelectedDateUTC(std::optional<base::CivilTime> date) = 0;

    virtual std::shared_ptr<DateViewFormatter> dateFormatter() const = 0;
    virtual void setDateFormatter(std::shared_ptr<DateViewFormatter> formatter) = 0;
};

}  // namespace ui
