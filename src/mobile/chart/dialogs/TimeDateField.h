// A date with its time of day, typed in the order of the trader's language or picked from a drop-down.
//
// A typed text is read at Enter and when the field loses the focus. One that does not match leaves the field
// without a date and shows an error. "change" is dispatched then, and after a pick.
#pragma once

#include <memory>
#include <optional>

#include "mobile/chart/dialogs/ExtendedDateFormatter.h"
#include "stage/Group.h"

namespace stage {
class Label;
class TextInput;
}  // namespace stage
namespace ui {
class DatePicker;
}

namespace mobile {

class TimeDateField final : public stage::Group {
public:
    TimeDateField();

    std::optional<base::CivilTime> selectedDate() const { return mDate; }
    void setSelectedDate(std::optional<base::CivilTime> date);

    stage::TextInput& textInput() const { return *mInput; }

private:
    void readText();
    void showError(std::string text);

    const ExtendedDateFormatter mFormatter;
    const std::shared_ptr<stage::TextInput> mInput;
    const std::shared_ptr<ui::DatePicker> mPicker;
    const std::shared_ptr<stage::Label> mError;
    std::optional<base::CivilTime> mDate;
};

}  // namespace mobile
