// Writes and reads the number of a number box in its own way: a rate with its half pips in brackets.
#pragma once

#include <string>
#include <string_view>

namespace ui {

class INumberValueFormatter {
public:
    virtual ~INumberValueFormatter() = default;

    virtual std::string formatNumber(double value, int precision) = 0;
    virtual double parseNumber(std::string_view text) = 0;
};

}  // namespace ui
