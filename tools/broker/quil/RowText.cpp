#include "broker/quil/RowText.h"

#include "base/CivilTime.h"

namespace broker::quil {

RowText& RowText::at(int index, std::string_view text) {
    for (; mNext <= index; ++mNext)
        if (mNext > 0) mText += ';';
    for (const char c : text) mText += c == ';' || c == '\n' ? ' ' : c;  // there is no way to write them
    return *this;
}

RowText& RowText::at(int index, base::Instant time) { return at(index, dasTime(time)); }

std::string dasTime(base::Instant time) {
    const auto fields = base::CivilTime(time.time_since_epoch().count()).fields();
    std::string text;
    for (const int value : {fields.month, fields.day, fields.year, fields.hour, fields.minute, fields.second}) {
        if (value < 10) text += '0';
        text += base::toText(value);
    }
    return text;
}

}  // namespace broker::quil
