/*
 * Looks up the name and the label pattern of a marker level in one table.
 */
#include "chart/axis/MarkerLevel.h"

namespace chart {
namespace {

struct MarkerLevelRow {
    std::string_view name, pattern;
};

MarkerLevelRow rowOf(MarkerLevel level) {
    constexpr MarkerLevelRow rows[] = {
        {"MINUTE", "J:NN"}, {"HOUR", "J:NN"}, {"DAY", "MM/DD"}, {"MONTH", "MMM"}, {"YEAR", "YYYY"}};
    // Levels count from 1 and rows from 0, so HOUR, 2, reads rows[1]; a value outside the enum
    // gives UNKNOWN and an empty pattern.
    return level >= MarkerLevel::MINUTE && level <= MarkerLevel::YEAR ? rows[static_cast<int>(level) - 1]
                                                                      : MarkerLevelRow{"UNKNOWN", ""};
}

}  // namespace

std::string_view toString(MarkerLevel level) { return rowOf(level).name; }

std::string_view dateFormat(MarkerLevel level) { return rowOf(level).pattern; }

}  // namespace chart
