/*
 * Collects the fields of a record by index, in whatever order they are set, and joins them with
 * semicolons. Numbers and times become text first and end in the one `at` that stores them.
 */
#include "broker/quil/RowText.h"

#include "base/CivilTime.h"

namespace broker::quil {

RowText& RowText::at(int index, std::string_view text) {
    const auto field = static_cast<std::size_t>(index);
    if (field >= mFields.size()) mFields.resize(field + 1);
    mFields[field] = text;
    for (char& c : mFields[field])
        if (c == ';' || c == '\n') c = ' ';  // there is no way to write them
    return *this;
}

std::string RowText::text() const {
    std::string text;
    // Fields 0 and 2 set to a and b give "a;;b".
    for (const auto& field : mFields) text += (&field == mFields.data() ? "" : ";") + field;
    return text;
}

RowText& RowText::at(int index, base::Instant time) { return at(index, dasTime(time)); }

std::string dasTime(base::Instant time) {
    const auto fields = base::CivilTime(time.time_since_epoch().count()).fields();
    std::string text;
    for (const int value : {fields.month, fields.day, fields.year, fields.hour, fields.minute, fields.second}) {
        // Two digits keep the parts apart without separators.
        if (value < 10) text += '0';
        text += base::toText(value);
    }
    return text;
}

}  // namespace broker::quil
