// A text at a date and a level.
#pragma once

#include <string>
#include <utility>

#include "indicators/elements/IIndicatorOutputElement.h"

namespace indicators {

// The id is fixed for life, while the setters replace the content in place, so whoever holds the
// element reads the new values from the same object.
class IndicatorLabel final : public IIndicatorLabel {
public:
    explicit IndicatorLabel(int id) : mId(id) {}

    int id() const override { return mId; }
    base::CivilTime date() const override { return mDate; }
    double level() const override { return mLevel; }
    // Returns the member itself, so a later setText changes what the reference shows.
    const std::string& text() const override { return mText; }

    void setDate(base::CivilTime date) { mDate = date; }
    void setLevel(double level) { mLevel = level; }
    void setText(std::string text) { mText = std::move(text); }

private:
    int mId;
    base::CivilTime mDate;
    double mLevel = 0;
    std::string mText;
};

}  // namespace indicators
