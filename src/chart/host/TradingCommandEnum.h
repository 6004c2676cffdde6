// The command ids of the host. The chart numbers its own upwards from `FIRST_EXTENSION_COMMAND`.
#pragma once

namespace chart {

struct TradingCommandEnum {
    static constexpr int SYSTEM = 100;
    static constexpr int VIEW = 101;
    static constexpr int TRADING = 102;
    static constexpr int SPACE = 103;
    static constexpr int HELP = 104;
    static constexpr int FIRST_EXTENSION_COMMAND = 400;
};

}  // namespace chart
