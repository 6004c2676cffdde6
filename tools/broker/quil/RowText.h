// One record of a table as quil servers write it: fields between semicolons, counted from 0. Those that nobody sets
// stay empty.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Instant.h"
#include "base/NumberText.h"
#include "broker/Records.h"

namespace broker::quil {

class RowText {
public:
    RowText& at(int index, std::string_view text);
    RowText& at(int index, int number) { return at(index, base::toText(number)); }
    RowText& at(int index, double number, int decimals) { return at(index, base::toFixed(number, decimals)); }
    RowText& money(int index, Cents cents) { return at(index, static_cast<double>(cents) / 100, 2); }
    RowText& at(int index, base::Instant time);

    std::string text() const;

private:
    std::vector<std::string> mFields;
};

// Month, day, year, hour, minute and second, in UTC.
std::string dasTime(base::Instant time);

}  // namespace broker::quil
